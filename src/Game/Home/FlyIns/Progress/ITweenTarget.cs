namespace LiveOps.UI;

/// <summary>A button or bar that points fly into. It shows a value of its own, which the flights bring up to the saved one.</summary>
public interface ITweenTarget
{
    /// <summary>The value that a running flight is heading for; 0 or less when there is none.</summary>
    int ProcessingValue { get; set; }
    /// <summary>The value that it shows. Keep it across scene loads, so that what was earned in a level flies in.</summary>
    int CurrentValue { get; }
    /// <summary>Where icons start; null for the middle of the screen.</summary>
    UiRect? TweenVFXMoveFrom { get; }
    /// <summary>Where icons land.</summary>
    UiRect TweenVFXMoveTo { get; }

    Sprite? GetTweenItemIcon();
    /// <summary>Shows exactly this value.</summary>
    void SetValue(int value);
    void AddValue(int value);
}
