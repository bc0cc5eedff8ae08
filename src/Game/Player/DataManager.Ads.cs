using System.Globalization;
using Pexa;
using Vantle.Service;

namespace LiveOps.Data;

// The SDK's questions about the player's ads, and its ad events.
public sealed partial class DataManager : IRemoveAdsStatus
{
    private void SubscribeToAds()
    {
        ServiceLocator.Global.Register<IRemoveAdsStatus>(this);
        EventBus<AdPaidEvent>.Register(new(OnAdPaid));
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
