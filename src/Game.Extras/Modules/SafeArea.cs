/*
 * Turns the height of the safe area into anchors for the rectangle that carries the component.
 * OnCreated looks the rectangle up, OnStart applies the area once, and each later DoUpdate
 * compares the screen and banner with the values kept from the last layout, returning early when
 * nothing has changed.
 */
namespace Orlexia.Shared;

/// <summary>Fits its rectangle to the height of the screen's safe area, above the host's banner if asked.</summary>
public sealed class SafeArea : UpdateOptimizeComponent
{
    // An ignored edge keeps its anchor.
    public bool _IsIgnoreLeft;
    public bool _IsIgnoreRight;
    public bool _IsIgnoreTop;
    public bool _IsIgnoreBot;
    public bool includeBanner;
    private UiRect? Panel;
    private Area LastSafeArea;
    private float lastBannerHeight;
    private Vector2 LastScreenSize;

    protected override void OnCreated()
    {
        Panel = Transform as UiRect;
        if (Panel != null) return;
        Log.Error($"The safe area cannot be applied: {Name} has no layout rectangle");
        Owner.Destroy();
    }

    protected override void OnStart() => DoUpdate();

    protected override void DoUpdate()
    {
        var banner = IOptionalService<IAdsService>.Service?.GetBannerHeight() ?? 0;
        var isSame = Screen.SafeArea == LastSafeArea && Screen.Size == LastScreenSize && Near.Equal(banner, lastBannerHeight);
        if (Panel == null || isSame) return;
        LastSafeArea = Screen.SafeArea;
        LastScreenSize = Screen.Size;
        lastBannerHeight = banner;

        // Anchors are fractions of the screen's height: with Y 60, a banner of 140 and a height of
        // 2000, bottom is 200 / 2000 = 0.1.
        var bottom = (LastSafeArea.Y + (includeBanner ? banner : 0)) / Screen.Height;
        var top = LastSafeArea.Max.Y / Screen.Height;
        // With both at zero, the rectangle's edges lie exactly on its anchors.
        Panel.AnchoredPosition = Vector2.Zero;
        Panel.SizeDelta = Vector2.Zero;
        Panel.AnchorMin = new(_IsIgnoreLeft ? Panel.AnchorMin.X : 0, _IsIgnoreBot ? Panel.AnchorMin.Y : bottom);
        Panel.AnchorMax = new(_IsIgnoreRight ? Panel.AnchorMax.X : 1, _IsIgnoreTop ? Panel.AnchorMax.Y : top);
    }
}
