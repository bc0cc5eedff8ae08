namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and above a banner.</summary>
public sealed class ScreenSafeArea : Component, INeedsRect
{
    private static event Action? s_bannerChanged;
    private static float s_bannerHeight;

    static ScreenSafeArea() => App.Stopped += static () => (s_bannerHeight, s_bannerChanged) = (0, null);

    /// <summary>Other pixels are free than before.</summary>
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
        s_bannerHeight = pBannerHeight;
        s_bannerChanged?.Invoke();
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
        (Rect.AnchorMin, Rect.AnchorMax) = (free.Min / Screen.Size, free.Max / Screen.Size);
    }
}
