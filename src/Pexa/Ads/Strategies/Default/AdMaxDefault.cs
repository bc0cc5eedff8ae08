namespace Pexa.Advertisement.Max;

/// <summary>The plain way to have ads: one interstitial, one rewarded video and one banner, always kept loaded.</summary>
public sealed class AdMaxDefault : AdStrategyBase
{
    private readonly CompareWithInterWhenShowRewardedPermission _compare = new();
    private InterstitialDefault? _interstitial;
    private RewardVideoDefault? _rewardedVideo;

    public AdUnitData ADUnitData { get; private set; } = new();
    public override string BannerId => ADUnitData.bannerId;

    /// <summary>Sets the ad units. Call it before the strategy starts.</summary>
    public AdMaxDefault Configure(AdUnitData data)
    {
        ADUnitData = data;
        return this;
    }

    public override void Init()
    {
        Introduce(EAdProvider.MaxDefault);
        IGlobalService<IAdFullScreenShowingState>.Register(new AdFullscreenShowingState());
        _compare.Init();
        StartMediation(hasUserConsent: true, doNotSell: false);
    }

    protected override IInterstitialProvider CreateInterstitial() => _interstitial = new(ADUnitData.interstitialId);
    protected override IRewardedVideoProvider CreateRewardedVideo() => _rewardedVideo = new(ADUnitData.rewardedVideoId);

    public override void ShowRewardedVideo(Action? onReceive)
    {
        var toBeat = IsRewardedVideoReady ? _rewardedVideo!.Ecpm : double.MinValue;
        if (_compare.CanCompare && IsInterstitialReady && _interstitial!.Ecpm > toBeat && _interstitial.ShowForReward(onReceive)) return;
        base.ShowRewardedVideo(onReceive);
    }
}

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

/// <summary>Whether an interstitial that earns more may take a video's place. Remote values say so, once for the run.</summary>
public sealed class CompareWithInterWhenShowRewardedPermission
{
    public const string RemoteConfigKey = "compare_with_inter_when_show_rewarded_permission";

    public bool CanCompare { get; private set; }

    public void Init() => PexaGo.SStartRoutine(Ask());

    private IEnumerator Ask()
    {
        yield return RemoteConfigUtility.WaitForRemoteConfig();
        CanCompare = RemoteConfigUtility.GetRemoteConfigData(RemoteConfigKey, "0") == "1";
    }
}

/// <summary>The one interstitial of the default strategy.</summary>
public sealed class InterstitialDefault(string id) : SingleUnitProvider<AdUnitInterstitial>(id), IInterstitialProvider
{
    public bool Show(Action? onClose)
    {
        if (IsReady && ShowUnit(_ => onClose?.Invoke())) return true;
        onClose?.Invoke();
        return false;
    }

    /// <summary>Shows the interstitial in a video's place. It rewards when it is closed, provided that it was displayed.</summary>
    public bool ShowForReward(Action? onReceive) => IsReady && ShowUnit(wasDisplayed =>
    {
        new AdFullscreenClosedEvent(Format).Raise(); // the service does it only where it was asked for an interstitial
        if (wasDisplayed) onReceive?.Invoke();
    });
}

/// <summary>The one rewarded video of the default strategy.</summary>
public sealed class RewardVideoDefault(string id) : SingleUnitProvider<AdUnitRewarded>(id), IRewardedVideoProvider
{
    private Action? _onClose;

    // Videos take long to load: a request that is on its way is not repeated.
    protected override bool NeedsLoad => base.NeedsLoad && !Unit.IsLoading;

    /// <summary>The callback runs once, when the next video has closed or could not be displayed.</summary>
    public void SetOnClose(Action? onClose) => _onClose = onClose;

    public bool Show(Action? onReceive)
    {
        if (!IsReady) return false;
        var onClose = Once.Take(ref _onClose); // a last video whose close was never reported ends now, and must not call it
        var isShowing = ShowUnit(_ => Once.Take(ref _onClose)?.Invoke());
        if (isShowing) Unit.SetOnReceived(onReceive);
        _onClose = onClose;
        return isShowing;
    }
}
