using System.Collections;

namespace LiveOps.UI;

/// <summary>One step of the endless sale as a card: its rewards or its chest, its price, and whether it can be taken.</summary>
public sealed partial class EndlessSaleStepItem : Component, INeedsRect
{
    private const float m_completedPopDuration = .2f;
    private const float m_completedPopOvershoot = 2.5f;
    private const float m_unlockShakeDuration = .6f;
    private const float m_unlockShakeAngle = 30;
    private const float m_unlockShakeScale = .15f;
    private const int m_unlockShakeVibrato = 22;
    private const float m_unlockVanishDuration = .2f;

    private Routine? m_unlockRoutine;
    private bool m_unlocking;
    /// <summary>Null until the first look has been applied, which is never animated.</summary>
    private bool? m_claimedShown;
    private Tween? btnTween;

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

    // The pulse of the current step, the tick of a taken one, and the lock that bursts.

    public static float CompletedPopDuration => m_completedPopDuration;
    public bool IsPlayingUnlockFx => m_unlocking;

    /// <summary>Shakes the lock and lets it burst, after so many seconds. A card without a lock only takes the open look.</summary>
    public void PlayUnlockFx(float delay)
    {
        if (!m_lockIcon.ActiveSelf)
        {
            if (!m_unlocking) ApplyLockLook(locked: false);
            return;
        }

        StopUnlockFx();
        m_lockImgBG.TweenFade(0, .5f).SetTag(m_lockImgBG);
        m_fxCurrent.SetActive(true);
        m_unlocking = true;
        m_unlockRoutine = StartRoutine(IEUnlock(delay));
    }

    private IEnumerator IEUnlock(float delay)
    {
        if (delay > 0) yield return Pause.Seconds(delay);
        ResetLockIcon();
        m_unlockFx.SetActive(true);
        m_unlockFx.Owner.PlayEffects();
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_unlock_ordered_stove);
        var icon = m_lockIcon.Transform;
        icon.TweenShakeAngle(m_unlockShakeAngle, m_unlockShakeDuration, m_unlockShakeVibrato, fadeOut: false);
        icon.TweenShakeScale(m_unlockShakeScale, m_unlockShakeDuration, m_unlockShakeVibrato, fadeOut: false);
        yield return Pause.Seconds(m_unlockShakeDuration);

        ResetLockIcon();
        icon.TweenScale(0, m_unlockVanishDuration).SetEase(Ease.InBack);
        yield return Pause.Seconds(m_unlockVanishDuration);

        m_unlockRoutine = null;
        m_unlocking = false;
        m_unlockFx.Stop();
        Refresh();
    }

    private void ApplyLockLook(bool locked)
    {
        Tween.KillAll(m_lockImgBG);
        m_lockImgBG.SetAlpha(locked ? ShadeAlpha : 0);
        m_fxCurrent.SetActive(State == State_.Current);
        m_btnAction.img!.Sprite = locked ? Art.Get("btn-violet") : ButtonSprite(IsPaid);
        m_txtPrice.Owner.Parent!.FillWidth(locked ? 72 : 18, 18);
        ResetLockIcon();
        m_lockIcon.SetActive(locked);
    }

    private void ApplyConsumedLook(bool claimed)
    {
        if (m_claimedShown == claimed) return;
        var animates = m_claimedShown != null && Owner.ActiveInHierarchy;
        m_claimedShown = claimed;
        StopPop();

        var outgoing = claimed ? m_buttonPlace : completedCheck;
        var incoming = claimed ? completedCheck : m_buttonPlace;
        incoming.SetActive(true);
        if (!animates)
        {
            outgoing.SetActive(false);
            return;
        }

        const float half = m_completedPopDuration / 2;
        outgoing.Transform.TweenScale(0, half).SetEase(Ease.InBack).OnComplete(() => outgoing.Scale(1).SetActive(false));
        incoming.Scale(0).Transform.TweenScale(1, half).SetDelay(half).SetEase(Ease.OutBack, m_completedPopOvershoot);
    }

    private void StartPulse() => btnTween = m_pulse.Transform.TweenScale(.95f, 1).SetEase(Ease.InOutSine).SetLoops(-1, backAndForth: true);

    private void StopPulse()
    {
        btnTween?.Kill();
        btnTween = null;
        m_pulse.Scale(1);
    }

    private void StopPop()
    {
        Tween.KillAll(m_buttonPlace);
        Tween.KillAll(completedCheck);
        m_buttonPlace.Scale(1);
        completedCheck.Scale(1);
    }

    private void StopUnlockFx()
    {
        m_unlockRoutine?.Stop();
        m_unlockRoutine = null;
        m_unlocking = false;
        m_unlockFx.Clear();
        m_unlockFx.Owner.SetActive(false); // home itself may be ending
    }

    private void ResetLockIcon()
    {
        Tween.KillAll(m_lockIcon);
        m_lockIcon.Angle(0).Scale(1);
    }

    private void StopAnimations()
    {
        StopUnlockFx();
        StopPulse();
        StopPop();
        ResetLockIcon();
    }

    // What the card shows of the step's rewards.

    /// <summary>The rows of the step's shop item, then its own; null when both are empty.</summary>
    public RewardConfig[]? GetDisplayRewards()
    {
        RewardConfig[] rewards = [.. GetShopItem()?.GetRewards() ?? [], .. m_config?.GetRewards() ?? []];
        return rewards.Length > 0 ? rewards : null;
    }

    public void RefreshRewards()
    {
        if (m_config == null) return;
        ShowChest(m_config);
        var rewards = HasChest ? [] : GetDisplayRewards() ?? [];
        var chosen = rewards.Length switch
        {
            0 => null,
            1 => m_singleSet,
            2 => m_rewardViewsDuo,
            _ => m_rewardViewsTriple,
        };
        if (chosen?.Count < rewards.Length)
            Log.Warning($"[EndlessSale] Step {m_config.order} has {rewards.Length} rewards but its layout only shows {chosen.Count}.");

        foreach (var layout in Layouts)
        {
            layout[0].Owner.Parent!.SetActive(layout == chosen);
            for (var i = 0; i < layout.Count; i++)
            {
                var isShown = layout == chosen && i < rewards.Length;
                layout[i].SetActive(isShown);
                if (isShown) layout[i].Init(rewards[i]);
            }
        }
        if (chosen == m_singleSet) ShowHeapOfCoins(m_singleSet[0]);
    }

    /// <summary>Appends the reward views that are on screen.</summary>
    public void CollectRewardIcons(List<RewardView> icons) => icons.AddRange(
        Layouts.SelectMany(static layout => layout).Where(static view => view.reward != null && view.Owner.ActiveInHierarchy));

    /// <summary>Tells what a chest holds. Nothing happens for a step without one.</summary>
    public void ShowRewardsInfoBox()
    {
        if (!HasChest) return;
        if (GetDisplayRewards() is not { } rewards)
        {
            Log.Warning($"[EndlessSale] Chest step {m_config!.order} ('{m_config.iap_id}') has nothing to preview.");
            return;
        }

        var target = ChestVisual != null ? chestIcon.Rect : Rect;
        var isInLowerHalf = WorldPoint.ToScreen(target).Y < Screen.Height / 2f;
        MessagesManager.Instance.ShowRewardsInfoBox(rewards, target, isInLowerHalf, pRowCount: 1, pColCount: 4);
    }

    private void ShowChest(EndlessSaleConfig step)
    {
        var picture = HasChest ? chestIcons.ElementAtOrDefault(step.chest - 1) : null;
        if (HasChest && picture == null)
            Log.Warning($"[EndlessSale] Step {step.order} asks for chest {step.chest} but no icon is wired for it.");
        chestIcon.Sprite = picture;
        chestIcon.SetActive(picture != null);
        m_btnChest.SetEnable(picture != null);
    }
}
