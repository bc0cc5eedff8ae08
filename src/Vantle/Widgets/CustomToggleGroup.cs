namespace Vantle.UI;

/// <summary>Tabs with a background that slides to the one that is on.</summary>
public class CustomToggleGroup : ToggleGroup
{
    /// <summary>The tabs in their order.</summary>
    public List<JustToggle> toggles { get; set; } = [];
    public UiRect? dynamicBackground { get; set; }
    public bool resizeX { get; set; } = true;
    public bool resizeY { get; set; } = true;

    /// <summary>Slides the background to a target, and follows it if it moves meanwhile.</summary>
    public void SetTarget(UiRect pTarget, float pTweenDuration)
    {
        if (dynamicBackground is not { } ground) return;
        var place = ground.AnchoredPosition;
        var size = ground.SizeDelta;
        Tween.KillAll(InstanceId);
        // A target that was just switched on finds its place only in this frame's layout: the shortest way is a few frames.
        Tween.Share(MathF.Max(pTweenDuration, .1f), share =>
        {
            if (pTweenDuration <= 0) share = 1;
            var wanted = new Vector2(resizeX ? pTarget.Size.X : size.X, resizeY ? pTarget.Size.Y : size.Y);
            ground.AnchoredPosition = Vector2.Lerp(place, pTarget.AnchoredPosition, share);
            ground.SizeDelta = Vector2.Lerp(size, wanted, share);
        }).SetEase(Ease.OutCubic).SetUnscaled().SetTag(InstanceId).SetTarget(ground.Owner);
    }
}
