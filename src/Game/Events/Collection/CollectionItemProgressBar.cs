using Analytics;

namespace LiveOps.UI;

/// <summary>The collection's bar at home. Golden items fly into it; a full bar claims its reward and starts the next milestone.</summary>
public sealed partial class CollectionItemProgressBar : Component, INeedsRect, ITweenTarget
{
    private const int WeekSeconds = Constant.TIME_OF_A_WEEK_IN_SECONDS, WeekMinutes = WeekSeconds / 60;

    private int m_waitingClaims;

    public enum State { None, FillingBar, CollectingReward, Finished }

    private CollectionMilestoneConfig? m_collectionMilestone;
    private bool m_transiting;
    private State m_curState;
    /// <summary>The record that the bar shows; a new week brings a new one.</summary>
    private CollectionQuestData? m_shownWeek;

    public static PlayerModel PlayerModel => DataManager.Instance.PlayerModel;
    public static QuestsModel QuestsModel => DataManager.Instance.QuestsModel;

    /// <summary>True while the bar fills, pays or rolls over, or is about to.</summary>
    public bool Processing => m_curState is State.FillingBar or State.CollectingReward || m_transiting || m_waitingClaims > 0;

    public int ProcessingValue { get; set; }
    public int CurrentValue { get; private set; }
    public UiRect? TweenVFXMoveFrom => null;
    public UiRect TweenVFXMoveTo => ImgArchivedItem.Rect;

    private static CollectionQuestData Week => QuestsModel.data.collection;

    public Sprite? GetTweenItemIcon() => AssetsCollection.Instance.GetCollectionItemIcon(Week.itemIdx);

    /// <summary>Hides the bar of a collection that is switched off, and shows the lock of one whose level is still to come.</summary>
    public void CheckUnlock()
    {
        var unlocked = DataManager.Instance.IsCollectionUnlocked;
        m_main.SetActive(unlocked);
        m_txtLock.Owner.Parent!.SetActive(!unlocked);
        m_btnSelect.Enabled = unlocked;
        if (!unlocked) UpdateLockText();
        Owner.SetActive(HomeFeatures.Get(LiveOpsFeature.Collection).IsOffered);
    }

    public void UpdateLockText() => m_txtLock.Localize(LocalizationCommon.Unlock_at_level_x, QuestsModel.CollectionUnlockLevel);

    /// <summary>After a won level the bar leaves out that level's items, so that they can fly in.</summary>
    public void RefreshNow()
    {
        var run = DataManager.Transitioned;
        var progress = QuestsModel.GetFakeCollectionProgress(run.HasWonLastLevel ? run.GoldenItemsEarnedInCurrentLevel : 0);
        Tween.KillAll(InstanceId);
        m_curState = State.None;
        m_shownWeek = Week;
        m_collectionMilestone = QuestsModel.GetCurCollectionMilestone();
        CurrentValue = progress.Have;
        ProcessingValue = 0;
        m_main.Show(progress);
        if (progress.Have >= progress.Need) StartClaim();
    }

    /// <summary>A growing bar runs up, a whole bar in one second; a shrinking one is set at once. A full one claims its reward.</summary>
    public void SetValue(int pValue)
    {
        if (m_collectionMilestone is not { requiredNumber: var required }) return;
        var value = Math.Min(pValue, required);
        var shown = m_progressBar.FillAmount * required;
        CurrentValue = value;
        Tween.KillAll(InstanceId);
        if (value <= shown)
        {
            OnFilled();
            return;
        }
        m_curState = State.FillingBar;
        Tween.To(() => shown, count => m_main.ShowCount(count, required), value, MathF.Max((value - shown) / required, .1f))
            .SetEase(Ease.OutSine).SetTag(InstanceId).SetTarget(Owner).OnComplete(OnFilled);

        void OnFilled()
        {
            m_main.ShowCount(value, required);
            if (m_curState == State.FillingBar) m_curState = State.Finished;
            if (value >= required) StartClaim();
        }
    }

    public void AddValue(int pValue) => SetValue(pValue + CurrentValue);

    public void BtnSelect_Pressed() => HomeUIRoot.PanelHome?.ShowPanelCollection(queue: false);

    protected override void OnStart()
    {
        m_btnSelect.Clicked += BtnSelect_Pressed;
        EventDispatcher.AddListener<CollectionUpdatedEvent>(OnCollectionUpdated);
        CheckUnlock();
        RefreshNow();
    }

    protected override void OnDestroyed() => EventDispatcher.RemoveListener<CollectionUpdatedEvent>(OnCollectionUpdated);

    private void OnCollectionUpdated(CollectionUpdatedEvent e)
    {
        if (m_shownWeek != Week) ShowNewWeekAsync().Forget(ToString());
    }

    private async Task ShowNewWeekAsync()
    {
        await Frames.Until(() => !Processing, Owner.DestroyToken);
        CheckUnlock();
        RefreshNow();
    }

    // A full bar pays: the reward is granted and saved, then shown, and then the next milestone takes its place.

    /// <summary>Does nothing unless the saved milestone is complete. A reward waits for the one before it.</summary>
    public async Task ClaimCollectionRewardAsync()
    {
        m_waitingClaims++;
        await Frames.Until(() => m_curState != State.CollectingReward && !m_transiting, Owner.DestroyToken);
        m_waitingClaims--;
        if (DataManager.Instance.Transact(QuestsModel.ClaimCollectionReward) is not { Length: > 0 } rewards) return;

        m_curState = State.CollectingReward;
        try
        {
            m_collectionMilestone = QuestsModel.GetCurCollectionMilestone();
            if (m_collectionMilestone == null) Week.end = true;
            else
            {
                ReportMilestone(rewards, m_collectionMilestone);
                await PresentAsync(rewards);
            }
            if (Week.end) Owner.SetActive(false);
            else await RollOverAsync();
        }
        finally
        {
            m_transiting = false;
            if (m_curState == State.CollectingReward) m_curState = State.Finished;
        }
    }

    private void StartClaim() => ClaimCollectionRewardAsync().Forget(ToString());

    /// <summary>Waits until nothing hides it, neither the loading cover nor a popup, and until all that flies has landed.</summary>
    private async Task PresentAsync(RewardConfig[] rewards)
    {
        var home = HomeUIRoot.Instance!;
        await Frames.Until(
            () => home.HaveFlyInsBegun && !HomeTurns.IsAnythingFlying && !HomeUIRoot.PanelHome!.IsBusy(queueInvolved: true),
            Owner.DestroyToken);
        var block = m_futureRwGroup;
        var hasLanded = false;
        block.Init(rewards[0]); // a random booster shows what was drawn
        if (PlayerModel.Level < DataManager.Instance.UserSegmentConfig.reward_liveops)
            home.TweenFXManager.CloneAndTweenRewardOnWayPoint(block.Owner, block.Transform, rewards[0], () => hasLanded = true);
        else
        {
            var picture = rewards.Length > 1 ? BuildRow(rewards, block) : block.Owner;
            home.TweenFXManager.ShowPopupTweenReward(
                rewards[0], picture, () => hasLanded = true, pCanX2: true, "collection", rewards[1..]);
            if (picture != block.Owner) picture.Destroy();
        }
        block.SetActive(false);
        await Frames.Until(() => hasLanded, Owner.DestroyToken);
        if (rewards.Length > 1) home.TweenRewards(rewards[1..], block.Transform); // those that have not landed yet
    }

    /// <summary>Random boosters may be of several kinds: they stand side by side where the reward stood.</summary>
    private static SceneObject BuildRow(RewardConfig[] rewards, RewardView place)
    {
        var side = place.Rect.Width;
        var step = side * 1.2f;
        var row = place.Owner.Parent!.Add(Ui.Box("Drawn", step * rewards.Length, side));
        for (var i = 0; i < rewards.Length; i++)
            row.Add(RewardView.Build(side).At(step * (i - (rewards.Length - 1) / 2f), 0)).Init(rewards[i]);
        return row;
    }

    /// <summary>The bar starts again with the items that are left over, while the next item and reward fly to their plates.</summary>
    private async Task RollOverAsync()
    {
        m_collectionMilestone = QuestsModel.GetCurCollectionMilestone();
        if (m_collectionMilestone is not { } next) return;
        var itemIcon = GetTweenItemIcon();
        var rewardIcon = next.GetRewardIcon();
        if (itemIcon == null) Log.Error($"Could not find collection item icon for itemId: {Week.itemIdx}. Transition may look incorrect.");
        if (rewardIcon == null) Log.Error($"Could not find reward icon for milestone: {next.id}. Transition may look incorrect.");

        m_transiting = true;
        ProcessingValue = 0;
        m_main.ShowCount(0, next.requiredNumber);
        SetValue(QuestsModel.GetCollectionProgress().Have);
        if (itemIcon != null && itemIcon != ImgArchivedItem.Sprite)
        {
            await FlyAsync(landed => Flights.TweenCollectionItem(itemIcon, ImgArchivedItem.Rect, landed));
            ImgArchivedItem.Sprite = itemIcon;
        }
        m_futureRwGroup.Init(next);
        var amount = next.GetRewardStrValue();
        await FlyAsync(landed => Flights.TweenCollectionReward(rewardIcon, m_futureRwGroup.ImgIcon.Rect, landed, amount));
        m_futureRwGroup.SetActive(true);
    }

    /// <summary>Also ends when the flight fails and never lands.</summary>
    private Task FlyAsync(Action<Action> start)
    {
        var hasLanded = false;
        start(() => hasLanded = true);
        return Frames.Until(() => hasLanded || TweenFXManager.Instance is not { Processing: true }, Owner.DestroyToken);
    }

    private static void ReportMilestone(RewardConfig[] rewards, CollectionMilestoneConfig current)
    {
        var id = $"{current.milestone}_{current.requiredNumber}";
        var attempt = PlayerModel.data.GetLiveOpsAttemptNumber(LiveOpsFeature.Collection);
        var progress = (TimeHelper.GetNowTimestamp(utcTime: false) - Week.endTime + WeekSeconds) / WeekSeconds;
        Tracker.LogEventLiveOpsRewards(rewards, "Collection", "_milestone", id, attempt, WeekMinutes, progress);
        Tracker.LogEventLiveOps(new()
        {
            action_name = Feature_EVENTS_TRACK.ACTION_NAME._completed_milestone,
            event_liveops_name = "Collection",
            attempt_number = $"{attempt}",
            placement = "_milestone",
            placement_id = id,
            event_duration = $"{WeekMinutes}",
            progress_time = $"{progress}",
        });
    }
}

/// <summary>Flies golden items, and the rewards for them, into the collection bar.</summary>
public sealed class CollectionTweenComponent : TweenComponentBase
{
    private readonly TweenItem m_collectionRewardTemplate = TweenItem.Build(new() { startYOffset = 40, moveSpeed = 1300 });

    public CollectionTweenComponent() => m_tweenTemplate = TweenItem.Build(new()
    {
        startYOffset = 40,
        scaleUpDuration = .12f,
        fadeInDuration = .12f,
        leavesAtOnce = true,
        moveSpeed = 1700,
    });

    /// <summary>One icon flies from the middle of the screen at once. Home waits until it has landed and the condition holds.</summary>
    public void TweenCollectionItem(Sprite? pIcon, UiRect pMoveTo, Action? pOnFinished, Func<bool>? endCondition = null) =>
        Fly(m_tweenTemplate, pIcon, pMoveTo, pOnFinished, "", endCondition);

    /// <summary>Like <see cref="TweenCollectionItem"/>, with the reward's amount above it.</summary>
    public void TweenCollectionReward(Sprite? pIcon, UiRect pMoveTo, Action? pOnFinished, string displayValue,
        Func<bool>? endCondition = null) =>
        Fly(m_collectionRewardTemplate, pIcon, pMoveTo, pOnFinished, displayValue, endCondition);

    /// <summary>All new items fly as one icon.</summary>
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var gathered = DataManager.Instance.QuestsModel.GetCollectionProgress().Have;
        return PlayProgressTweenTemplate(gathered, gathered);
    }

    private static void Fly(TweenItem template, Sprite? icon, UiRect to, Action? onFinished, string text, Func<bool>? endCondition)
    {
        if (m_manager is not { } manager) return;
        var way = new TweenItem.MoveInfo(manager.GetDefaultStartPoint(), to)
        {
            icon = icon,
            sizeIcon = to.Owner.Get<Image>() == null ? Vector2.Zero : to.Size,
            displayValue = text,
            onFinished = _ =>
            {
                onFinished?.Invoke();
                manager.ReachTarget(to, SfxIDs.Sfx.sfx_tap_item);
            },
        };
        manager.QueueTweenItem(template, way, endCondition, queued: false);
    }
}
