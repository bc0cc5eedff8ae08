using Pexa;

namespace LiveOps.UI;

/// <summary>Home shows a banner only where remote values want one here; the screen makes room for it by itself.</summary>
public sealed partial class HomeUIRoot
{
    protected override void OnEnabled() => EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);

    /// <summary>Hides the banner as soon as no-ads is granted.</summary>
    private static void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (e.rewards.Any(static r => r.type == IDs.RwType.r_NoAds)) HideBanner();
    }

    private static void HideBanner()
    {
        if (ServiceLocator.Global.TryGet<IAdService>(out var ads) && ads.IsBannerShowing) ads.HideBanner();
    }
}
