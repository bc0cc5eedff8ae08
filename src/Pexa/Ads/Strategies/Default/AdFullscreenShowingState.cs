/*
 * Listens to the displayed and hidden events of all ad ids from construction on, and keeps the
 * answer in one static flag, which instances share and the latest event of either kind decides.
 */
namespace Pexa.Advertisement.Max;

/// <summary>Follows whether any ad covers the game; an expanded banner does, too.</summary>
public sealed class AdFullscreenShowingState : IAdFullScreenShowingState
{
    public AdFullscreenShowingState()
    {
        AdCallback.RegisterOnAdDisplayedEvent(AdCallback.ANY_ID, OnAdDisplayed);
        AdCallback.RegisterOnAdHiddenEvent(AdCallback.ANY_ID, OnAdClosed);
    }

    public bool IsShowing => AdStatic.IsFullscreenAdsShowing;

    private static void OnAdDisplayed(EAdFormat format, AdInfo info) => AdStatic.IsFullscreenAdsShowing = true;
    private static void OnAdClosed(EAdFormat format, AdInfo info) => AdStatic.IsFullscreenAdsShowing = false;
}
