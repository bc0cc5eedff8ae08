namespace LiveOps.UI;

/// <summary>A card in the shop that sells several things at once: coins, helpers and unlimited lives.</summary>
public partial class ShopItemBundle : ShopItemBase
{
    private const int SecondsInHour = 3600;

    protected override void OnEnabled()
    {
        EventDispatcher.AddListener<SpecialOfferUpdatedEvent>(OnOfferUpdated);
        base.OnEnabled();
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<SpecialOfferUpdatedEvent>(OnOfferUpdated);

    /// <summary>An earlier payment for the same may have come while the card stands here.</summary>
    private void OnOfferUpdated(SpecialOfferUpdatedEvent e) => RefreshOrHide();

    public override void Refresh()
    {
        base.Refresh();
        if (m_shopItemConfig is not { } item) return;
        OnLanguageChanged();
        ShowStock(item.limit, StoreModel.data.GetNumberOfIAPBought(item.id));

        m_txtCoinValue.Text = "";
        m_infLiveGroup.SetActive(false);
        m_iwtBoosters.Free();
        foreach (var reward in item.GetRewards()) ShowReward(reward);
        ArrangeWell(sellsNoAds: item.RemovesAds());

        m_btnBuy.SetEnable(IsAvailable());
        ShopParts.ShowBonus(m_txtBonusValue, m_sticker, item.bonusValue);
    }

    /// <summary>Writes the title. It follows later changes of the language by itself.</summary>
    public void OnLanguageChanged() => ShopParts.ShowName(m_txtName, m_shopItemConfig?.name ?? "");

    /// <summary>Tells how many are left; a limit below 1 hides the label.</summary>
    protected void ShowStock(int limit, int bought)
    {
        m_txtStock.Localize(ShopTexts.Stock, Math.Max(0, limit - bought), limit);
        m_txtStock.SetActive(limit > 0);
    }

    private void ShowReward(RewardConfig reward)
    {
        switch (reward)
        {
            case { type: IDs.RwType.r_NoAds }:
                break;
            case { type: IDs.RwType.r_Currency, id: IDs.c_Coin }:
                m_txtCoinValue.Text = $"{reward.value}";
                break;
            case { type: IDs.RwType.r_InfDuration, id: IDs.inf_Live, value: var seconds }:
                m_infLiveGroup.SetActive(true);
                m_infiniteLiveTimeText.Text = seconds >= SecondsInHour ? HoursOnlyFromSeconds(seconds) : MinutesOnlyFromSeconds(seconds);
                break;
            default:
                var cell = m_iwtBoosters.Obtain(m_boostersGridLayout.Owner);
                cell.sprite = AssetsCollection.Instance.GetRewardIcon(reward);
                cell.label.Text = reward.GetRewardStrValue();
                cell.SetActive(true);
                break;
        }
    }
}
