using Vantle.Service;

namespace LiveOps.UI;

/// <summary>
/// Sells the paid track, as the market pass or as the ultimate pass, which also skips levels and is offered while there are enough of them.
/// </summary>
public sealed partial class PopupBattlePassSale : CoinCoveringPanel
{
    private const int UltimateBonusLevels = 2;

    /// <summary>Set by whoever shows the popup. It gets the granted rewards, and is not called when there are none.</summary>
    public Action<RewardConfig[]>? onPurchased;

    /// <summary>Null when the shop's sheet lacks the row; the pass's button is hidden then.</summary>
    public static ShopItemConfig? MarketPassCfg => DataConfigCollection.Instance.GetShopItem(BattlePassModel.MarketPassId);
    /// <inheritdoc cref="MarketPassCfg"/>
    public static ShopItemConfig? UltimatePassCfg => DataConfigCollection.Instance.GetShopItem(BattlePassModel.UltimatePassId);

    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnBuyBattlePass.Clicked += BtnBuyMarketPass_Pressed;
        m_btnBuyUltiPass.Clicked += BtnBuyUltiPass_Pressed;
        this.CloseWhen(static () => !Model.IsOnSale);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        Refresh();
        m_txtCountdown.CountDown(static () => Model.data.timer.GetSecondsLeft());
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        base.OnDisabled();
    }

    public void Refresh()
    {
        ShowCards(withUltimatePass: Model.StepsLeft >= UltimateBonusLevels);
        BattlePassParts.ShowPerks(m_battlePassAvatar, m_txtBattlePassBonusMaxLive);
        BattlePassParts.ShowPerks(m_ultiPassAvatar, m_txtUltiPassBonusMaxLive);
        ShowPrice(m_btnBuyBattlePass, MarketPassCfg);
        ShowPrice(m_btnBuyUltiPass, UltimatePassCfg);
        m_txtUltiPassPreSalePrice.Text = UltimatePassCfg is { bonusValue: >= 1 and <= 99 } row
            ? $"<s>{PriceLabel.BeforeDiscount(PriceLabel.TextOf(row), row.bonusValue)}</s>"
            : "";
        m_txtDiscount.Localize(BattlePassTexts.Discount, UltimatePassCfg?.bonusValue ?? 0);
    }

    public void BtnBuyMarketPass_Pressed() => BuyPass(MarketPassCfg, 0);
    public void BtnBuyUltiPass_Pressed() => BuyPass(UltimatePassCfg, UltimateBonusLevels);

    /// <summary>
    /// Does nothing while the store is busy or once the pass is owned, so that nobody pays twice, nor for more levels than are left.
    /// </summary>
    public void BuyPass(ShopItemConfig? pConfig, int pBonusLevel)
    {
        if (pConfig == null || !Model.IsOnSale || pBonusLevel > Model.StepsLeft || IAPManager.Instance.processing) return;
        var order = PendingIapOrder.For(pConfig, IapGrantKind.BattlePass, BattlePassModel.Placement, pBonusLevel);
        IapDeliveryService.Instance.BeginPurchase(order, OnRewardsGranted);
    }

    /// <summary>The purchase itself skips levels too: the popup then closes as it is.</summary>
    private void OnBattlePassUpdated(BattlePassUpdatedEvent e)
    {
        if (Model.IsOnSale) Refresh();
    }

    private void OnRewardsGranted(RewardConfig[] rewards)
    {
        if (rewards.Length > 0) onPurchased?.Invoke(rewards);
    }

    private static void ShowPrice(SimpleTextButton button, ShopItemConfig? row)
    {
        button.SetActive(row != null);
        if (row != null) PriceLabel.On(button).Show(row);
    }
}
