using System.Globalization;
using Pexa;
using Vantle.Service;

namespace LiveOps.Data;

// What the SDK asks about the player's ads, and what it tells.
public sealed partial class DataManager : IRemoveAdsStatus
{
    private void MeetAds()
    {
        ServiceLocator.Global.Register<IRemoveAdsStatus>(this);
        EventBus<AdPaidEvent>.Register(new(OnAdPaid));
    }

    /// <summary>What somebody's first ads earn tells what kind of player came.</summary>
    private void OnAdPaid(AdPaidEvent paid)
    {
        var revenue = (float)paid.Revenue;
        if (paid.Format == EAdFormat.RewardedVideo && MiscModel.SetRewardValue(revenue)) Report("reward");
        if (paid.Format == EAdFormat.Interstitial && MiscModel.SetInterValue(revenue)) Report("inter");

        void Report(string name) => RFirebaseAnalytics.SetUserProperty(name, paid.Revenue.ToString(CultureInfo.InvariantCulture));
    }
}
