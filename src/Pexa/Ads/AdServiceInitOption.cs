namespace Pexa;

/// <summary>What a game may ask for when it starts its ads. The present strategies always load by themselves.</summary>
public sealed class AdServiceInitOption
{
    private Action? OnInitialized;
    private Action? _triggerLoadInterstitial, _triggerLoadRewardedVideo, _triggerLoadBanner;

    public bool AutoLoadInterstitial { get; private set; } = true;
    public bool AutoLoadRewardedVideo { get; private set; } = true;
    public bool AutoLoadBanner { get; private set; } = true;

    /// <summary>The callback runs once, when the mediation has started.</summary>
    public void SetOnInitialized(Action? callback) => OnInitialized = callback;

    public void InvokeInitialized() => Once.Take(ref OnInitialized)?.Invoke();

    public void SetManualLoadInterstitial() => AutoLoadInterstitial = false;
    public void SetManualLoadRewardedVideo() => AutoLoadRewardedVideo = false;
    public void SetManualLoadBanner() => AutoLoadBanner = false;

    // A strategy that waits to be asked stores its trigger here; the game fires it, once for each time it was stored.
    public void ListenLoadInterstitial(Action? callback) => _triggerLoadInterstitial = callback;
    public void ListenLoadRewardedVideo(Action? callback) => _triggerLoadRewardedVideo = callback;
    public void ListenLoadBanner(Action? callback) => _triggerLoadBanner = callback;
    public void TriggerLoadInterstitial() => Once.Take(ref _triggerLoadInterstitial)?.Invoke();
    public void TriggerLoadRewardedVideo() => Once.Take(ref _triggerLoadRewardedVideo)?.Invoke();
    public void TriggerLoadBanner() => Once.Take(ref _triggerLoadBanner)?.Invoke();
}
