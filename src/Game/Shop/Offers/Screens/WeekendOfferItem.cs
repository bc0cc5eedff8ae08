/*
 * Sells one tier of the weekend offer and slides its card in and out from the left. The tier
 * number picks the shop item, and stock is counted from the pack ids that StoreModel adds to the
 * offer at each purchase and clears at each activation. Cards sort by what can still be bought,
 * and MoveIn and MoveOut share one remembered resting place.
 */
namespace LiveOps.UI;

/// <summary>One tier of the weekend offer. A tier that is sold out stays visible, with a grey button.</summary>
public sealed class WeekendOfferItem : ShopItemBundle, IComparable<WeekendOfferItem>
{
    private const float SlideSeconds = .6f;

    private IDs.Offer m_offer;
    private int m_shopItemIdx;
    private UiRect m_content = null!;
    private CanvasGroup m_canvasGroup = null!;
    private Vector2 m_originPos;
    private bool m_isAnimInitialized;

    public OfferData? OfferData => StoreModel.GetOffer(m_offer);
    public OfferConfig? OfferConfig => DataManager.Instance.RemoteConfig.GetOffer(m_offer);

    private int TimesBought => OfferData?.boughtItemsInSession.Count(id => id == m_shopItemConfig?.id) ?? 0;
    private Vector2 OutsidePos => m_originPos with { X = -Screen.Width };

    /// <param name="tier">Its place among the offer's shop items.</param>
    /// <param name="color">Of its card.</param>
    public static WeekendOfferItem Build(int tier, CardColor color)
    {
        var item = new WeekendOfferItem { m_offer = IDs.Offer.offer_Weekend, m_shopItemIdx = tier };
        item.m_content = item.Lay("Tier " + tier, color, "pile-1").Rect;
        return item;
    }

    public override ShopItemConfig? GetShopItemConfig() => OfferTemplates.GetShopItem(m_offer, m_shopItemIdx);

    /// <summary>
    /// Fetches the item config on first use, so sorting need not wait for a Refresh. With a limit
    /// of 3 the tier sells after 0, 1 or 2 purchases, not after 3.
    /// </summary>
    public override bool IsAvailable() =>
        (m_shopItemConfig ??= GetShopItemConfig()) is { } item && StoreModel.IsSpecialPopupAvailable(OfferData) && TimesBought < item.limit;

    public override PendingIapOrder? BuildIapOrder() => Order(IapGrantKind.WeekendOffer, Constant.PLACEMENT_WEEKEND_OFFER, m_offer);

    protected override void RefreshOrHide() => Refresh();

    public override void Refresh()
    {
        base.Refresh();
        ShowStock(m_shopItemConfig?.limit ?? 0, TimesBought);
        var coins = m_shopItemConfig?.GetRewards().FirstOrDefault(static row => row is { type: IDs.RwType.r_Currency, id: IDs.c_Coin });
        if (coins != null) m_goods.Sprite = ShopItemCurrency.HeapOf(coins.value);
    }

    public override void OnRewardsGranted(RewardConfig[] rewards)
    {
        // Panels are popped first, since popping later would also take the reward popup away.
        HomeUIRoot.PanelHome?.PopAllPanels();
        HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
        Refresh();
        onClaimed?.Invoke();
    }

    /// <summary>Tiers that can be bought come first, and among equals the larger one.</summary>
    public int CompareTo(WeekendOfferItem? other)
    {
        if (other == null) return -1;
        // The operands are swapped to sort descending: if only this tier is available,
        // false.CompareTo(true) gives -1 and puts it first. Likewise tier 2 precedes tier 1.
        var byAvailability = other.IsAvailable().CompareTo(IsAvailable());
        return byAvailability != 0 ? byAvailability : other.m_shopItemIdx.CompareTo(m_shopItemIdx);
    }

    public void InitializeAnim()
    {
        // The resting place is read once, while the card still stands there. Reading it again
        // after a MoveOut would make the outside position the new origin.
        if (m_isAnimInitialized) return;
        m_isAnimInitialized = true;
        m_canvasGroup = m_content.Owner.GetOrAdd<CanvasGroup>();
        m_originPos = m_content.AnchoredPosition;
    }

    public void MoveIn(bool now)
    {
        InitializeAnim();
        // Jumps outside first, so the slide starts at the edge wherever an earlier one stopped.
        if (!now) MoveOut(now: true);
        Move(m_originPos, alpha: 1, Ease.OutBack, now);
    }

    public void MoveOut(bool now)
    {
        InitializeAnim();
        Move(OutsidePos, alpha: 0, Ease.InBack, now);
    }

    private void Move(Vector2 position, float alpha, Ease ease, bool now)
    {
        // Ends a slide still under way, which would otherwise go on pulling the card away from the
        // new position.
        Tween.KillAll(this);
        if (now)
        {
            m_content.AnchoredPosition = position;
            m_canvasGroup.Alpha = alpha;
            return;
        }
        m_content.TweenAnchored(position, SlideSeconds).SetEase(ease).SetUnscaled().SetTag(this);
        m_canvasGroup.TweenAlpha(alpha, SlideSeconds).SetUnscaled().SetTag(this);
    }
}
