namespace Pexa.Advertisement.Max;

/// <summary>Follows whether any ad covers the game; an expanded banner does, too.</summary>
public sealed class AdFullscreenShowingState : IAdFullScreenShowingState
{
    public AdFullscreenShowingState()
    {
        AdCallback.RegisterOnAdDisplayedEvent(AdCallback.ANY_ID, static (_, _) => AdStatic.IsFullscreenAdsShowing = true);
        AdCallback.RegisterOnAdHiddenEvent(AdCallback.ANY_ID, static (_, _) => AdStatic.IsFullscreenAdsShowing = false);
    }

    public bool IsShowing => AdStatic.IsFullscreenAdsShowing;
}
