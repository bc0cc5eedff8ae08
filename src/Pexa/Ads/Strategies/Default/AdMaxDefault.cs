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
        if (_compare.CanCompare && IsInterstitialReady && _interstitial!.Ecpm > toBeat) _interstitial.ShowForReward(onReceive);
        else base.ShowRewardedVideo(onReceive);
    }
}
