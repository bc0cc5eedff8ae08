namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and clear of banners.</summary>
public sealed partial class ScreenSafeArea : Component, INeedsRect
{
    private static event Action? s_bannerChanged;
    private static float s_bannerHeight, s_topBannerHeight;
    private static bool s_isBannerShown, s_keepsRoom;

    static ScreenSafeArea() => App.Stopped += static () =>
    {
        s_bannerHeight = 0;
        s_topBannerHeight = 0;
        s_isBannerShown = false;
        s_keepsRoom = false;
        s_bannerChanged = null;
    };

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
            s_bannerChanged += value;
        }
        remove
        {
            Screen.Resized -= value;
            s_bannerChanged -= value;
        }
    }

    /// <summary>The pixels that nothing covers.</summary>
    public static Area Free
    {
        get
        {
            var safe = Safe;
            return new(safe.X, safe.Y + s_bannerHeight, safe.Width, safe.Height - s_bannerHeight - s_topBannerHeight);
        }
    }

    /// <summary>Screen pixels that a banner at the foot of the screen covers.</summary>
    public static void SetBottomOffsetForBannerAd(float pBannerHeight, bool pPlaceInSafeArea = true)
    {
        s_isBannerShown = pBannerHeight > 0;
        if (!s_isBannerShown && s_keepsRoom) return;
        s_bannerHeight = RoomFor(pBannerHeight, pPlaceInSafeArea);
        s_bannerChanged?.Invoke();
    }

    /// <summary>While true, a banner that is hidden leaves its space empty, so that nothing on the screen jumps.</summary>
    public static void KeepBannerRoom(bool keep)
    {
        s_keepsRoom = keep;
        if (!s_isBannerShown && s_bannerHeight > 0) SetBottomOffsetForBannerAd(0);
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
        var min = new Vector2(free.Min.X, fullBottom ? s_bannerHeight : free.Min.Y) / Screen.Size;
        var max = new Vector2(free.Max.X, fullTop ? Screen.Height : free.Max.Y) / Screen.Size;
        foreach (var rect in safeRects is { Length: > 0 } ? safeRects : [Rect.Fill()])
        {
            rect.AnchorMin = min;
            rect.AnchorMax = max;
        }
    }
}
