using LiveOps.Config;
using LiveOps.Data;
using Pexa;

namespace LiveOps.UI;

// A banner may still be there from the level. Home keeps it only where remote values want one here too.
public sealed partial class HomeUIRoot
{
    private const float BannerHeight = 168;

    protected override void OnEnabled() => EventDispatcher.AddListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);
    protected override void OnDisabled() => EventDispatcher.RemoveListener<ClaimRewardsEvent>(OnRewardsClaimedEvent);

    /// <summary>Whoever has paid for it gets rid of the banner at once.</summary>
    private void OnRewardsClaimedEvent(ClaimRewardsEvent e)
    {
        if (e.rewards.Any(static r => r.type == IDs.RwType.r_NoAds)) FitBanner(wanted: false);
    }

    private void FitBanner(bool wanted)
    {
        if (!ServiceLocator.Global.TryGet<IAdService>(out var ads) || !ads.IsBannerShowing) return;
        if (!wanted) ads.HideBanner();
        _menu.FillHeight(wanted ? BannerHeight : 0, 0);
    }
}
