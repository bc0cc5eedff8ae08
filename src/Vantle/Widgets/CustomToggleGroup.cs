namespace Vantle.UI;

/// <summary>Tabs with a background that slides to the one that is on.</summary>
public class CustomToggleGroup : ToggleGroup
{
    /// <summary>A target that was just switched on finds its place only in the next layouts, so a jump follows it for this long.</summary>
    private const float FollowTime = .2f;

    [NotCopied] private readonly List<Toggle> _waiting = [];
    private Tween? _switch;

    /// <summary>The tabs in their order.</summary>
    public List<JustToggle> toggles { get; set; } = [];
    public UiRect? dynamicBackground { get; set; }
    public bool resizeX { get; set; } = true;
    public bool resizeY { get; set; } = true;

    /// <summary>Slides the background to a target in real seconds, and follows the target if it moves meanwhile.</summary>
    public void SetTarget(UiRect pTarget, float pTweenDuration)
    {
        if (dynamicBackground is not { } ground) return;
        var place = ground.AnchoredPosition;
        var size = ground.SizeDelta;
        var jumps = pTweenDuration <= 0;
        Tween.KillAll(InstanceId);
        if (jumps) Move(1);
        Tween.Share(jumps ? FollowTime : pTweenDuration, share => Move(jumps ? 1 : share))
            .SetEase(Ease.OutCubic).SetUnscaled().SetTag(InstanceId).SetTarget(ground.Owner);

        void Move(float share)
        {
            var wanted = new Vector2(resizeX ? pTarget.Size.X : size.X, resizeY ? pTarget.Size.Y : size.Y);
            ground.AnchoredPosition = Vector2.Lerp(place, pTarget.AnchoredPosition, share);
            ground.SizeDelta = Vector2.Lerp(size, wanted, share);
        }
    }

    /// <summary>Sets whether the active toggles of the group take taps.</summary>
    public void SetToggleInteractable(bool value)
    {
        _waiting.RemoveAll(Members.Contains);
        foreach (var toggle in Members) toggle.Interactable = value;
    }

    /// <summary>Makes the tabs wait for a transition. Those that took no taps before it take none after it either.</summary>
    internal void RefuseTapsDuring(Tween transition)
    {
        _waiting.AddRange(Members.Where(static toggle => toggle.Interactable));
        foreach (var toggle in _waiting) toggle.Interactable = false;
        _switch = transition;
        AllowTapsAfter(transition).Forget(ToString());
    }

    /// <summary>Whether a tab takes no taps just because another one is still growing.</summary>
    internal bool MakesWait(Toggle toggle) => _waiting.Contains(toggle);

    private async Task AllowTapsAfter(Tween transition)
    {
        await transition; // also ends when the tween is killed
        if (_switch != transition) return;
        foreach (var toggle in _waiting) toggle.Interactable = true;
        _waiting.Clear();
    }
}
