namespace LiveOps.UI;

public sealed partial class PanelHome
{
    /// <summary>Shows goods that the ledger granted while no screen was waiting for them.</summary>
    public void TryShowDelayedIapRewards()
    {
        if (!IapDeliveryService.Instance.HasDelayedDelivery) return;
        var rewards = IapDeliveryService.Instance.ConsumeDelayedDelivery();
        MessagesManager.Instance.ShowToast(LocalizationCommon.msg_purchase_pending_success);
        if (rewards.Length > 0) ShowPopupReward(rewards);
        EventDispatcher.Raise(new RefreshCurrencyViewEvent([IDs.Currency.c_Live])); // no flight brings those of the pass
    }
}
