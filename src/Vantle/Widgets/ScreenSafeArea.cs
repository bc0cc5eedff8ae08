namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and clear of banners.</summary>
public sealed partial class ScreenSafeArea : Component, INeedsRect
{
    private static readonly PerRun<Action?> s_bannerChanged = new();
    private static readonly PerRun<float> s_bannerHeight = new();
    private static readonly PerRun<float> s_topBannerHeight = new();
    private static readonly PerRun<bool> s_isBannerShown = new();
    private static readonly PerRun<bool> s_keepsRoom = new();

    /// <summary>The rectangles whose anchors are fitted. Without any, the area's own rectangle fills the free space.</summary>
    public UiRect[]? safeRects { get; set; }
    /// <summary>Reaches the top of the screen, also under a banner.</summary>
    public bool fullTop { get; set; }
    /// <summary>Reaches the foot of the screen, or the banner there.</summary>
    public bool fullBottom { get; set; }

    /// <summary>Raised when the free area has changed.</summary>
    public static event Action? Changed
    {
        add
        {
            Screen.Resized += value;
            s_bannerChanged.Value += value;
        }
        remove
        {
            Screen.Resized -= value;
            s_bannerChanged.Value -= value;
        }
    }

    /// <summary>The pixels that nothing covers.</summary>
    public static Area Free
    {
        get
        {
            var safe = Safe;
            return new(safe.X, safe.Y + s_bannerHeight.Value, safe.Width, safe.Height - s_bannerHeight.Value - s_topBannerHeight.Value);
        }
    }

    /// <summary>Screen pixels that a banner at the foot of the screen covers.</summary>
    public static void SetBottomOffsetForBannerAd(float pBannerHeight, bool pPlaceInSafeArea = true)
    {
        s_isBannerShown.Value = pBannerHeight > 0;
        if (!s_isBannerShown.Value && s_keepsRoom.Value) return;
        s_bannerHeight.Value = RoomFor(pBannerHeight, pPlaceInSafeArea);
        s_bannerChanged.Value?.Invoke();
    }

    /// <summary>While true, a banner that is hidden leaves its space empty, so that nothing on the screen jumps.</summary>
    public static void KeepBannerRoom(bool keep)
    {
        s_keepsRoom.Value = keep;
        if (!s_isBannerShown.Value && s_bannerHeight.Value > 0) SetBottomOffsetForBannerAd(0);
    }

    protected override void OnEnabled()
    {
        Changed += Fit;
        Fit();
    }

    protected override void OnDisabled() => Changed -= Fit;

    private void Fit()
    {
        var free = Free;
        var min = new Vector2(free.Min.X, fullBottom ? s_bannerHeight.Value : free.Min.Y) / Screen.Size;
        var max = new Vector2(free.Max.X, fullTop ? Screen.Height : free.Max.Y) / Screen.Size;
        foreach (var rect in safeRects is { Length: > 0 } ? safeRects : [Rect.Fill()])
        {
            rect.AnchorMin = min;
            rect.AnchorMax = max;
        }
    }
}
