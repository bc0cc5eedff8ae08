using Analytics;

namespace LiveOps.UI;

/// <summary>An entry that sells one row of the shop's sheet for money. It hides itself while that row cannot be bought.</summary>
public abstract class ShopItemBase : ShopOfferBase
{
    /// <summary>Called after a purchase of this entry was granted and shown.</summary>
    public Action? onClaimed;

    protected int m_Id;
    protected ShopItemConfig? m_shopItemConfig;
    protected SimpleTextButton m_btnBuy = null!;
    private PriceLabel m_txtPrice = null!;

    /// <summary>Where the purchase is made, for reports.</summary>
    public virtual string Placement => HomeUIRoot.Instance != null ? Constant.PLACEMENT_SHOP : Constant.PLACEMENT_MINI_SHOP;

    protected static StoreModel StoreModel => SaveDataCollection.Instance.store;

    public static string HoursOnlyFromSeconds(float seconds) => $"{(int)(seconds / 3600)}h";

    public static string MinutesOnlyFromSeconds(float seconds) => $"{(int)(seconds / 60)}m";

    /// <summary>Null when the sheet has no such row.</summary>
    public virtual ShopItemConfig? GetShopItemConfig() => DataConfigCollection.Instance.GetShopItem(m_Id);

    /// <summary>False once the row's limit is reached, and for no-ads when the player has it from another product.</summary>
    public override bool IsAvailable() => (m_shopItemConfig ??= GetShopItemConfig()) is { } item
        && StoreModel.IsShopItemAvailable(item)
        && !(DataManager.Instance.IsRemoveAds && item.RemovesAds());

    protected override void OnCreated() => m_btnBuy.Clicked += BtnBuy_Pressed;

    protected override void OnEnabled() => RefreshOrHide();

    protected virtual void RefreshOrHide()
    {
        if (IsAvailable()) Refresh();
        else Owner.SetActive(false);
    }

    /// <summary>Reads the row again and shows it.</summary>
    public virtual void Refresh()
    {
        m_shopItemConfig = GetShopItemConfig();
        if (m_shopItemConfig != null) m_txtPrice.Show(m_shopItemConfig);
    }

    /// <summary>Sells nothing when the last piece was paid for elsewhere while the entry stood here.</summary>
    public virtual void BtnBuy_Pressed()
    {
        if (!IsAvailable())
        {
            RefreshOrHide();
            return;
        }
        IapDeliveryService.Instance.BeginPurchase(BuildIapOrder(), OnRewardsGranted);
        TrackIAPClick();
    }

    /// <summary>Null when the sheet has no row for this entry.</summary>
    public virtual PendingIapOrder? BuildIapOrder() => Order(IapGrantKind.ShopItem, Placement);

    public virtual void OnRewardsGranted(RewardConfig[] rewards)
    {
        ShowRewards(rewards);
        RefreshOrHide();
        onClaimed?.Invoke();
    }

    /// <summary>At home, a popup or a flight into the counters. In a level the counters follow by themselves.</summary>
    public void ShowRewards(RewardConfig[] rewards)
    {
        if (rewards.IsSpecialRewards()) HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
        else HomeUIRoot.Instance?.TweenRewards(rewards, Transform);
    }

    public static void TrackIAPClick() => ShopReports.BuyPressed(Feature_IAP_TRACK.PLACEMENT._shop);

    protected PendingIapOrder? Order(IapGrantKind kind, string placement, IDs.Offer offer = 0) =>
        (m_shopItemConfig ??= GetShopItemConfig()) is { } item ? PendingIapOrder.For(item, kind, placement, (int)offer) : null;

    /// <summary>Makes the entry's button, for its layout to place.</summary>
    protected SimpleTextButton BuildBuyButton(float width, float height)
    {
        m_btnBuy = ShopParts.BuyButton(width, height);
        m_txtPrice = PriceLabel.On(m_btnBuy);
        return m_btnBuy;
    }
}
