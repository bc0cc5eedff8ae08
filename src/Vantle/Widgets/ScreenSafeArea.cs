namespace Vantle.UI;

/// <summary>Keeps its rectangle where nothing covers the screen: inside the safe area, and above a banner.</summary>
public sealed class ScreenSafeArea : Component, INeedsRect
{
    private static event Action? s_changed;
    private static float s_bannerHeight;

    static ScreenSafeArea() => App.Stopped += static () => s_bannerHeight = 0;

    /// <summary>Screen pixels that a banner at the foot of the screen covers.</summary>
    public static void SetBottomOffsetForBannerAd(float pBannerHeight)
    {
        s_bannerHeight = pBannerHeight;
        s_changed?.Invoke();
    }

    protected override void OnEnabled()
    {
        Screen.Resized += Fit;
        s_changed += Fit;
        Fit();
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= Fit;
        s_changed -= Fit;
    }

    private void Fit()
    {
        var safe = Screen.SafeArea;
        var foot = new Vector2(0, s_bannerHeight);
        Rect.Fill();
        (Rect.AnchorMin, Rect.AnchorMax) = ((safe.Min + foot) / Screen.Size, safe.Max / Screen.Size);
    }
}
