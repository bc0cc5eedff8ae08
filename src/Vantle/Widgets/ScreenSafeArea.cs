namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and above a banner.</summary>
public sealed class ScreenSafeArea : Component, INeedsRect
{
    private static event Action? s_bannerChanged;
    private static float s_bannerHeight;
    private static bool s_isBannerShown, s_keepsRoom;

    static ScreenSafeArea() => App.Stopped += static () =>
    {
        s_bannerHeight = 0;
        s_isBannerShown = false;
        s_keepsRoom = false;
        s_bannerChanged = null;
    };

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
            var safe = Screen.SafeArea;
            return new(safe.X, safe.Y + s_bannerHeight, safe.Width, safe.Height - s_bannerHeight);
        }
    }

    /// <summary>Screen pixels that a banner at the foot of the screen covers.</summary>
    public static void SetBottomOffsetForBannerAd(float pBannerHeight)
    {
        s_isBannerShown = pBannerHeight > 0;
        if (!s_isBannerShown && s_keepsRoom) return;
        s_bannerHeight = pBannerHeight;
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
        Rect.Fill();
        Rect.AnchorMin = free.Min / Screen.Size;
        Rect.AnchorMax = free.Max / Screen.Size;
    }
}
