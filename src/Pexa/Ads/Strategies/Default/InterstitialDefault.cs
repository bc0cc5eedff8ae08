namespace Pexa.Advertisement.Max;

/// <summary>The one interstitial of the default strategy.</summary>
public sealed class InterstitialDefault(string id) : SingleUnitProvider<AdUnitInterstitial>(id), IInterstitialProvider
{
    public bool Show(Action? onClose)
    {
        if (IsReady) return ShowUnit(_ => onClose?.Invoke());
        onClose?.Invoke();
        return false;
    }

    /// <summary>Shows the interstitial in a video's place. It rewards when it is closed, provided that it was displayed.</summary>
    public bool ShowForReward(Action? onReceive) => IsReady && ShowUnit(wasDisplayed =>
    {
        if (wasDisplayed) onReceive?.Invoke();
    });
}
