namespace LiveOps.UI;

/// <summary>One step of the endless sale as a card: its rewards or its chest, its price, and whether it can be taken.</summary>
public sealed partial class EndlessSaleStepItem : Component, INeedsRect
{
    public enum State_
    {
        Consumed,
        Current,
        /// <summary>A paid step further ahead, which can be bought together with all steps before it.</summary>
        Available,
        Locked,
    }

    /// <summary>Called after a press of the card's button, whatever the state.</summary>
    public Action<EndlessSaleStepItem>? onActionClicked;

    private EndlessSaleConfig? m_config;
    [NotCopied] private bool m_listenerBound;

    public int StepIndex { get; private set; }
    public State_ State { get; private set; }
    public EndlessSaleConfig? Config => m_config;
    public bool IsPaid => EndlessSaleModel.IsPaidStep(m_config);
    public bool HasChest => m_config?.chest > 0;

    /// <summary>Null while no chest is shown.</summary>
    public Transform? ChestVisual => chestIcon.Owner.ActiveSelf ? chestIcon.Transform : null;

    private static EndlessSaleModel Model => DataManager.Instance.EndlessSaleModel;

    public void Init(EndlessSaleConfig? config, int stepIndex)
    {
        m_config = config;
        StepIndex = stepIndex;
        StopAnimations();
        m_fxCurrent.SetActive(false);
        m_claimedShown = null;
        if (!m_listenerBound)
        {
            m_listenerBound = true;
            m_btnAction.Clicked += OnActionPressed;
            m_btnChest.Clicked += ShowRewardsInfoBox;
        }
        RefreshRewards();
        Refresh();
    }

    protected override void OnDisabled() => StopAnimations();

    public void Refresh()
    {
        if (m_config == null) return;
        StopPulse();
        State = FindState();
        PaintCard();
        if (m_unlocking) m_fxCurrent.SetActive(true);
        else ApplyLockLook(State == State_.Locked);
        m_txtPrice.Text = GetPriceText() ?? LocalizationCommon.Get(LocalizationCommon.Free);
        ApplyConsumedLook(State == State_.Consumed);
        if (State == State_.Current && !m_unlocking) StartPulse();
    }

    /// <summary>Null for a free step, and for a product that the shop's sheet lacks.</summary>
    public ShopItemConfig? GetShopItem() => DataConfigCollection.Instance.GetShopItem(m_config?.iap_id ?? "");

    /// <summary>The product's id at the store; null for a free step.</summary>
    public string? GetPackId() => IsPaid ? GetShopItem()?.PackId ?? m_config!.iap_id : null;

    /// <summary>Null for a free step, and empty for a paid one without a shop item.</summary>
    public string? GetPriceText()
    {
        if (!IsPaid) return null;
        return GetShopItem() is { } item ? PriceLabel.TextOf(item) : "";
    }

    private State_ FindState()
    {
        if (Model.IsStepConsumed(StepIndex)) return State_.Consumed;
        if (StepIndex == Model.data.stepIndex && Model.IsActivated) return State_.Current;
        return Model.CanBuyStep(StepIndex) ? State_.Available : State_.Locked;
    }

    private void OnActionPressed()
    {
        if (State == State_.Locked) MessagesManager.Instance.ShowToast(LocalizationLiveOps.Get(LocalizationLiveOps.endless_sale_locked));
        StopPulse();
        onActionClicked?.Invoke(this);
    }
}
