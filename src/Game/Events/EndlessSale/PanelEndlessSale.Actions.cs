using System.Collections;
using Analytics;
using Runtime.UI;
using Vantle.Service;
using State = LiveOps.UI.EndlessSaleStepItem.State_;

namespace LiveOps.UI;

// Claiming and buying steps, and showing what they gave.
public sealed partial class PanelEndlessSale
{
    private const bool m_floatUpOnClaim = true;
    private const bool m_floatUpOnPurchase = false;
    private const float m_floatUpStagger = .08f;
    /// <summary>The second click of a double click would close the bubble.</summary>
    private const float DoubleClickTime = .35f;
    private const float RoomBesidePanda = 374;

    private readonly List<RewardView> m_rewardIcons = [];
    private bool m_processingPurchase;
    /// <summary>The model's next change is the player's own claim or purchase: its rewards show before the belt moves.</summary>
    private bool m_deferAdvance;
    private bool m_rewardsFloatedUp;
    private int m_boughtStep;
    private bool m_showsCoins;

    public bool IsStepActionBusy => m_processingPurchase || m_advanceRoutine != null;

    public void DoCurrentStepAction()
    {
        if (IsStepActionBusy || !Model.IsActivated) return;
        if (Model.IsCurrentStepPaid) BuyStep(Model.data.stepIndex);
        else ClaimCurrentStep();
    }

    public void BuyStep(int stepIndex)
    {
        if (IsStepActionBusy || !Model.CanBuyStep(stepIndex)) return;
        if (FindPurchasableItem(stepIndex) is not { } item) return;
        m_processingPurchase = true;
        m_deferAdvance = true;
        m_rewardsFloatedUp = false;
        m_boughtStep = stepIndex;
        RefreshActionButton();
        ShopReports.BuyPressed(Feature_IAP_TRACK.PLACEMENT._endless_sale, item.PackId);
        var order = PendingIapOrder.For(item, IapGrantKind.EndlessSale, Constant.PLACEMENT_ENDLESS_SALE);
        IapDeliveryService.Instance.BeginPurchase(order, OnStepGranted);
    }

    /// <summary>A purchase can also end without a failure or a grant: deferred, unanswered, or kept for the next start.</summary>
    protected override void OnFrame()
    {
        if (m_processingPurchase && !IAPManager.Instance.processing) StopWaitingForStore();
        ShowCoins(ParentPanel?.TopPanel is null or PanelEndlessSale); // also while this one fades
    }

    /// <summary>Lifts home's coin counter above the panel, because bought coins fly there. A popup above the panel covers both.</summary>
    private void ShowCoins(bool isShown)
    {
        if (m_showsCoins == isShown) return;
        m_showsCoins = isShown;
        this.PopupRoot()?.ToggleCoinView(isShown);
    }

    private void BtnAction_Pressed() => DoCurrentStepAction();

    private void OnStepActionClicked(EndlessSaleStepItem view)
    {
        if (view.State == State.Available) BuyStep(view.StepIndex);
        else if (view.State == State.Current) DoCurrentStepAction();
        else view.ShowRewardsInfoBox();
    }

    private void ClaimCurrentStep()
    {
        var view = GetView(Model.data.stepIndex);
        m_deferAdvance = true;
        m_rewardsFloatedUp = false;
        var rewards = Model.ClaimFreeStep();
        if (m_advanceRoutine == null) m_deferAdvance = false;
        ShowRewards(rewards, view, m_floatUpOnClaim);
    }

    /// <summary>Null, with a warning, when the sheet or the store does not know the step's product.</summary>
    private static ShopItemConfig? FindPurchasableItem(int stepIndex)
    {
        var item = Model.GetStepShopItem(stepIndex);
        var productId = item?.PackId ?? Model.GetStep(stepIndex)?.iap_id;
        if (string.IsNullOrEmpty(productId))
        {
            Log.Warning($"[EndlessSale] Step {stepIndex + 1} has no pack id — nothing to purchase.");
            return null;
        }

        if (IAPManager.Instance.GetProduct(productId) == null)
        {
            Log.Warning("[EndlessSale] Pack '" + productId + "' is not registered with the store.");
            MessagesManager.Instance.ShowToast(ShopTexts.StoreNotReady.Get());
            return null;
        }

        if (item == null) Log.Warning("[EndlessSale] Pack '" + productId + "' has no ShopItems row — refusing the purchase.");
        return item;
    }

    private void OnStepGranted(RewardConfig[] rewards)
    {
        m_processingPurchase = false;
        ShowRewards(rewards, GetView(m_boughtStep), m_floatUpOnPurchase);
        RefreshActionButton();
    }

    private void OnIapFailed(StoreProduct product, string reason)
    {
        if (m_processingPurchase) StopWaitingForStore();
    }

    private void StopWaitingForStore()
    {
        m_processingPurchase = false;
        m_deferAdvance = false;
        Refresh();
    }

    private void ShowRewards(RewardConfig[]? rewards, EndlessSaleStepItem? view, bool floatUp)
    {
        if (rewards is not { Length: > 0 }) return;
        m_rewardsFloatedUp = floatUp && FloatUpRewards(rewards, view);
        if (m_rewardsFloatedUp) return;
        if (rewards.IsSpecialRewards()) HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
        else HomeUIRoot.Instance?.TweenFXManager.TweenRewards(rewards, view?.Transform ?? Transform);
    }

    /// <summary>
    /// Lets each reward rise from the card, or all of them from the chest. What has risen leaves its place empty, and is back there for a
    /// card that stays. False when there is nothing to rise.
    /// </summary>
    private bool FloatUpRewards(RewardConfig[] rewards, EndlessSaleStepItem? view)
    {
        if (HomeUIRoot.Instance?.TweenFXManager is not { } flights || view is not { Owner.ActiveInHierarchy: true }) return false;
        m_rewardIcons.Clear();
        view.CollectRewardIcons(m_rewardIcons);
        var shown = m_rewardIcons.Select(static icon => (icon.reward!.type, icon.reward.id));
        if (shown.SequenceEqual(rewards.Select(static row => (row.type, row.id))))
            flights.StartRoutine(IEFloatUp(flights, [.. m_rewardIcons], rewards, ShowAgain));
        else if ((view.ChestVisual ?? m_rewardIcons.FirstOrDefault()?.Transform) is { } source)
            FloatUp(flights, source, rewards, ShowAgain);
        else
            return false;

        if (view.HasChest) StartRoutine(IETellContents(rewards));
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_hf_collect);
        return true;

        void ShowAgain()
        {
            if (view.IsAlive()) view.RefreshRewards();
        }
    }

    /// <summary>Tells what a chest held, where the bubble covers no card that the belt brings.</summary>
    private IEnumerator IETellContents(RewardConfig[] rewards)
    {
        yield return Pause.Seconds(DoubleClickTime);
        if (!IsOnTop) yield break; // it is closing
        MessagesManager.Instance.ShowRewardsInfoBox(rewards, m_placeInSky, upOrDown: true, pRowCount: 1, pColCount: 4, RoomBesidePanda);
    }

    private static void FloatUp(TweenFXManager flights, Transform picture, RewardConfig[] rewards, Action? onCompleted)
    {
        flights.CloneAndTweenItemFloatUp(picture.Owner, picture, rewards, onCompleted);
        picture.Owner.SetActive(false);
    }

    private static IEnumerator IEFloatUp(TweenFXManager flights, RewardView[] icons, RewardConfig[] rewards, Action onCompleted)
    {
        for (var i = 0; i < icons.Length; i++)
        {
            FloatUp(flights, icons[i].Transform, [rewards[i]], i == icons.Length - 1 ? onCompleted : null);
            yield return Pause.Seconds(m_floatUpStagger);
        }
    }
}
