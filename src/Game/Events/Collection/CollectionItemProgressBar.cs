namespace LiveOps.UI;

/// <summary>The collection's bar at home. Golden items fly into it; a full bar claims its reward and starts the next milestone.</summary>
public sealed partial class CollectionItemProgressBar : Component, INeedsRect, ITweenTarget
{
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
}
