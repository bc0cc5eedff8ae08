using LiveOps.UI;

namespace LiveOps.Data;

public sealed partial class RewardModel
{
    private static DataConfigCollection DataConfig => DataConfigCollection.Instance;

    /// <summary>The shop items that do not make somebody a buyer.</summary>
    private static readonly int[] s_smallItems = [7, 8];

    /// <summary>Grants a purchase. Call it only through the purchase ledger, which does so once for each payment.</summary>
    public RewardConfig[] ClaimIAPRewards(int id, string placement, string group_placement, bool pShowToast)
    {
        var item = DataConfig.GetShopItem(id)
            ?? throw new ArgumentException($"[IAP] không tìm thấy ShopItemConfig id={id}");
        var given = ClaimRewards(placement, group_placement, item.GetRewards());
        m_storeModel.IapIdsBought.Add(id);
        CountAsBuyer();
        if (pShowToast) Thank();
        return given;
    }

    public RewardConfig[] ClaimSpecialOffer(IDs.Offer offerId, int shopItemId, bool pShowToast) =>
        ClaimOffer(offerId, shopItemId, "shop", pShowToast);

    public RewardConfig[] ClaimWeekendOfferRewards(IDs.Offer offerId, int shopItemId, bool pShowToast) =>
        ClaimOffer(offerId, shopItemId, "weekend_offer", pShowToast);

    /// <summary>The bought item's rows, then those of the ladder's steps up to it. Null when neither has any.</summary>
    public RewardConfig[]? ClaimEndlessSaleRewards(string iapId, bool pShowToast)
    {
        var packId = m_endlessSaleModel.ResolveStepIapId(iapId);
        var item = DataConfig.GetShopItem(packId);
        var ofItem = item == null ? null : ClaimIAPRewards(item.id, "endless_sale", Constant.PLACEMENT_GROUP_IAP, pShowToast);
        var ofLadder = m_endlessSaleModel.OnStepPurchased(packId);
        return ofItem == null || ofLadder == null ? ofItem ?? ofLadder : [.. ofItem, .. ofLadder];
    }

    private RewardConfig[] ClaimOffer(IDs.Offer offerId, int shopItemId, string placement, bool showToast)
    {
        var given = ClaimIAPRewards(shopItemId, placement, Constant.PLACEMENT_GROUP_IAP, showToast);
        m_storeModel.OnOfferPurchased(offerId, shopItemId);
        EventDispatcher.Raise(new SpecialOfferUpdatedEvent(m_storeModel.GetOffer(offerId)));
        return given;
    }

    /// <summary>An error here must not look like a failed grant, which would be tried again.</summary>
    private static void Thank() =>
        Guard.Run(static () => MessagesManager.Instance.ShowToast(LocalizationCommon.Purchase_Successful), nameof(RewardModel));

    private void CountAsBuyer()
    {
        if (m_playerProgress.UserSegmentation <= 0) return;
        var bought = m_storeModel.IapIdsBought.Count(static i => !s_smallItems.Contains(i));
        var switches = Remote.user_segment_config.value;
        var isBuyer = m_playerProgress.UserSegmentation switch
        {
            IDs.UserSegment.us_GGHybrid => bought >= 2 && switches.enableUserSegmentSwitchLogicNumber1,
            IDs.UserSegment.us_BlendedAds => bought == 1 && switches.enableUserSegmentSwitchLogicNumber4,
            _ => bought >= 1,
        };
        if (isBuyer) m_playerProgress.SetUserSegmentation(IDs.UserSegment.us_BldPurchaser, start: false);
        m_playerProgress.LastIAPTimestamp = TimeHelper.GetNowTimestamp(true);
    }
}
