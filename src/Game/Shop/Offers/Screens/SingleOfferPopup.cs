/*
 * Runs the sale of a single product from showing to reward. Each showing calls Refresh, which
 * reads the shop row into m_shopItemConfig, and the buy button sells that same row. The delivery
 * service calls OnRewardsGranted once the purchase has brought its rewards, and the popup then
 * closes and presents them. Enabling and hiding frame the time that is reported.
 */
using Analytics;

namespace LiveOps.UI;

/// <summary>An offer's popup that sells one product, with one large price button.</summary>
public abstract partial class SingleOfferPopup : PopupSpecialOfferBase
{
    private const Feature_IAP_TRACK.PLACEMENT ReportPlacement = Feature_IAP_TRACK.PLACEMENT._home;

    protected const string Placement = "popup";

    protected ShopItemConfig? m_shopItemConfig;
    private double m_startTime;

    /// <summary>The offer whose product is sold.</summary>
    protected virtual IDs.Offer SoldOffer => m_offerType;

    /// <summary>Null when the offer has no row; the popup then sells nothing.</summary>
    public virtual ShopItemConfig? GetShopItemConfig() => OfferTemplates.GetShopItem(SoldOffer);

    protected override void OnCreated()
    {
        base.OnCreated();
        // Needs the button that LayCard makes, so a subclass must lay its card before the popup is
        // created.
        m_btnBuy.Clicked += BtnBuy_Pressed;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        m_startTime = Time.UnscaledNow;
        ShopReports.Shown(ReportPlacement);
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        Refresh();
    }

    protected override void AfterHiding()
    {
        base.AfterHiding();
        ShopReports.Closed(ReportPlacement, m_startTime);
    }

    /// <summary>
    /// Subclasses that show more call this first, since it sets m_shopItemConfig. Without a row it
    /// leaves the old texts, and the buy button does nothing.
    /// </summary>
    public virtual void Refresh()
    {
        m_shopItemConfig = GetShopItemConfig();
        if (m_shopItemConfig is not { } item) return;
        ShopParts.ShowName(m_txtName, item.name);
        ShopParts.ShowBonus(m_txtBonusValue, m_sticker, item.bonusValue);
        m_txtPrice.Show(item);
    }

    public void BtnBuy_Pressed()
    {
        // The offer may run out while the popup is open, so it is checked again at the press. An
        // offer that was never activated does not count as over.
        if (m_shopItemConfig is not { } item || IsOver) return;
        ShopReports.BuyPressed(ReportPlacement);
        IapDeliveryService.Instance.BeginPurchase(BuildIapOrder(item), OnRewardsGranted);
    }

    /// <summary>
    /// The order carries the number of SoldOffer, which a subclass may set apart from m_offerType.
    /// </summary>
    protected virtual PendingIapOrder BuildIapOrder(ShopItemConfig item) =>
        PendingIapOrder.For(item, IapGrantKind.SpecialOffer, Placement, (int)SoldOffer);

    private void OnRewardsGranted(RewardConfig[] rewards)
    {
        Close();
        // Away from the home screen there is nothing to fly rewards to, so only a sound plays. At
        // home, special rewards get their own popup and the others fly from this one.
        if (HomeUIRoot.Instance is not { } home) AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_booster_unlock_show);
        else if (rewards.IsSpecialRewards()) HomeUIRoot.PanelHome!.ShowPopupReward(rewards);
        else home.TweenFXManager.TweenRewards(rewards, Transform);
    }
}
