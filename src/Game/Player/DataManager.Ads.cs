using System.Globalization;
using Analytics;
using Pexa;
using Pexa.Advertisement.Max;
using Vantle.Service;

namespace LiveOps.Data;

// The SDK's questions about the player's ads, and its ad events.
public sealed partial class DataManager : IRemoveAdsStatus
{
    private const double BuyersAdRevenue = .55;

    /// <summary>The segment that the revenue of the player's first ads suggests; 0 when it suggests no other.</summary>
    public IDs.UserSegment DetermineUserSegmentByAdValues()
    {
        var isValuable = Math.Max(MiscModel.data.firstInterValue, MiscModel.data.firstRewardValue) > BuyersAdRevenue;
        return isValuable && PlayerModel.UserSegmentation == IDs.UserSegment.us_Blended ? IDs.UserSegment.us_IAP : 0;
    }

    /// <summary>Tells the ad service which strategy the segment asks for. The service waits for this before it loads any ad.</summary>
    private async Task RaiseSegmentAdProviderEventAsync()
    {
        await Frames.UntilOrTimeout(static () => FirebaseManager.IsStartFinished, RemoteValuesWait);
        new OverrideAdProviderEvent(UserSegmentConfig.overrideAdProviderKey).Raise();
    }

    private void LoadAdValues() => EventBus<AdPaidEvent>.Register(new(OnAdPaid));

    /// <summary>Registers the remove-ads status, and moves a blended player who has not bought for too long to the ads.</summary>
    private void PartialInitPlayerData()
    {
        ServiceLocator.Global.Register<IRemoveAdsStatus>(this);
        if (m_dataCollection.session.SessionsTotal < 2) return;
        var now = TimeHelper.GetNowTimestamp(true);
        if (PlayerModel.LastIAPTimestamp == 0) PlayerModel.LastIAPTimestamp = now;

        var allowedDays = UserSegmentConfig.day_active;
        if (PlayerModel.UserSegmentation != IDs.UserSegment.us_Blended || allowedDays <= 0) return;
        if (!RemoteConfig.user_segment_config.value.enableUserSegmentSwitchLogicNumber2) return;
        var idleDays = ((long)now - PlayerModel.LastIAPTimestamp) / Constant.TIME_OF_A_DAY_IN_SECONDS;
        if (idleDays > allowedDays) PlayerModel.SetUserSegmentation(IDs.UserSegment.us_BlendedAds, start: false);
    }

    /// <summary>Records the revenue of the player's first ads, which helps to choose a segment.</summary>
    private void OnAdPaid(AdPaidEvent paid)
    {
        var revenue = (float)paid.Revenue;
        if (paid.Format == EAdFormat.RewardedVideo && MiscModel.SetRewardValue(revenue)) Report("reward");
        if (paid.Format == EAdFormat.Interstitial && MiscModel.SetInterValue(revenue)) Report("inter");

        void Report(string name) => RFirebaseAnalytics.SetUserProperty(name, paid.Revenue.ToString(CultureInfo.InvariantCulture));
    }
}
