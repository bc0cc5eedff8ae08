namespace Runtime.UI;

/// <summary>The pause, by its button or the Escape key.</summary>
public sealed partial class MainScreen
{
    private bool IsPauseButtonInReach =>
        Input.AllAt(WorldPoint.ScreenArea(_pauseButton.Rect).Center) is [var top, ..] && top.GetInParents<JustButton>() == _pauseButton;

    /// <summary>A level that is decided cannot be quit any more.</summary>
    private static void OnPauseButtonPressed()
    {
        if (GameDirector.Instance is { MayPlayerAct: true, CacheHoles.IsFullHoleOccupied: false }) Show<PopupPause>();
    }

    /// <summary>Escape presses the pause button, unless a lesson, an advertisement or anything else lies over it.</summary>
    protected override void OnBackKey()
    {
        if (IsPauseButtonInReach) _pauseButton.Click();
    }
}
