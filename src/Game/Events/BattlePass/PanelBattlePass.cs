/*
 * Runs the battle pass panel: it turns the saved pass into rows, a filled track and a bank, and
 * handles claims. Enabling builds the rows the first time and later redraws the last displayed
 * level; once the panel is shown, and on update events, CatchUp runs the track to the model's
 * level. During that run m_progressBarDisplayedLevel, shared with the track code, trails the
 * model, and rows and claim checks go by it, so a rung opens only when the gold arrives. Disabling
 * stops the run. After a purchase, m_locksWillBurst keeps the locks on until AfterShowing breaks
 * them.
 */
using System.Collections;
using Analytics;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>The battle pass's panel: a long list of rungs along a track, with the bonus bank at its end.</summary>
public sealed partial class PanelBattlePass : AnimatedPanelController
{
    private const float SecondsBetweenLocks = .06f;
    /// <summary>About as many rows as the list shows on either side of the player's.</summary>
    private const int RowsInSight = 5;

    private readonly List<BattlePassLevelView> m_BpLevelViews = [];
    private bool m_initialized;
    /// <summary>
    /// Set by BurstLocksWhenShown, and cleared when the burst ends or the panel is disabled.
    /// </summary>
    private bool m_locksWillBurst;

    public ScrollView ScrollRect => m_scrollRect;
    public SceneObject BonusBank => m_bonusBank;
    public PopupIntroduction PopupIntroduction => m_popupIntroduction;
    /// <summary>
    /// Stays true for a paid pass while the burst is pending, so that a refresh in between does not
    /// take the locks away early.
    /// </summary>
    public bool ShowsLocks => !IsPremiumUnlocked() || m_locksWillBurst;

    /// <summary>
    /// Looked up on each use and not kept, so the panel follows the save data's current pass.
    /// </summary>
    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += BtnInfo_Pressed;
        m_btnActive.Clicked += BtnActive_Pressed;
        m_btnFreeBonusBank.Clicked += ShowPopupBattlePassSale;
        m_btnOpenBonusBank.Clicked += ClaimBonusBank;
        this.CloseWhen(static () => Model.EndCountdown <= 1);
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.AddListener<BattlePassPurchasedEvent>(OnBattlePassPurchased);
        m_txtTimeRemaining.CountDown(static () => Model.data.timer.GetSecondsLeft());
        if (!m_initialized)
        {
            InitLevels();
            return;
        }
        // Disabling may have stopped a run between two rungs. Equal levels and no duration put
        // strip, track and rows back on one whole level; AfterShowing then animates what is still
        // missing.
        FillProgress(m_progressBarDisplayedXP, m_progressBarDisplayedLevel, m_progressBarDisplayedLevel, 0, 0);
        UpdatePurchaseUI();
    }

    protected override void OnDisabled()
    {
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        EventDispatcher.RemoveListener<BattlePassPurchasedEvent>(OnBattlePassPurchased);
        StopFilling();
        // A panel hidden before or during the burst would otherwise come back with locks on a paid
        // pass.
        m_locksWillBurst = false;
        base.OnDisabled();
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        // The track holds still during the pass's own tutorial. Without a tutorials manager the
        // comparison is with null, so the track does catch up.
        if (m_initialized && TutorialsManager.Instance?.CurTutorialId != TutorialId.TutBattlePass) CatchUp();
        TrackVisit(Feature_EVENTS_TRACK.ACTION_NAME._impression);
        if (m_locksWillBurst) StartRoutine(IEBurstLocks());
    }

    protected override void OnClosedByPlayer() => TrackVisit(Feature_EVENTS_TRACK.ACTION_NAME._close);

    /// <summary>Builds a row for each rung, and draws the track at the player's level.</summary>
    public void InitLevels()
    {
        m_initialized = true;
        foreach (var view in m_BpLevelViews) view.Owner.Destroy();
        m_BpLevelViews.Clear();
        foreach (var rung in Model.BPConfig.levels)
        {
            var view = BattlePassLevelView.Build($"Rung {rung.level}");
            m_bpLevelViewsContainer.With([view]);
            m_BpLevelViews.Add(view);
            view.Init(rung, Model.data.currentLevel);
        }
        FillProgress(Model.data.totalXP, m_progressBarDisplayedLevel, Model.data.currentLevel, 0, 0);
        UpdatePurchaseUI();
    }

    /// <summary>Null outside the list.</summary>
    public BattlePassLevelView? GetLevelView(int level) => level >= 1 && level <= m_BpLevelViews.Count ? m_BpLevelViews[level - 1] : null;

    /// <summary>After a purchase: the paid cells keep their locks until the panel has opened, and then lose them one by one.</summary>
    public void BurstLocksWhenShown()
    {
        // A panel still queued or opening waits for AfterShowing. One already standing open gets
        // false, and the refresh removes its locks at once.
        m_locksWillBurst = !Displayed || Transiting;
        RefreshRows();
    }

    public void BtnInfo_Pressed() => ShowPopupBattlePassIntro();
    public PopupIntroduction? ShowPopupBattlePassIntro() => PushPanelToTop(m_popupIntroduction);

    public void BtnActive_Pressed() => ShowPopupBattlePassSale();
    /// <summary>
    /// Not queued, so the popup opens over this panel. A purchase there leads to
    /// ShowPopupBattlePassActive, which closes all panels and later shows this one again.
    /// </summary>
    public void ShowPopupBattlePassSale() => HomeUIRoot.PanelHome?.ShowPopupBattlePassSale(addToQueue: false, null).Forget(ToString());

    private void OnBattlePassUpdated(BattlePassUpdatedEvent e)
    {
        if (m_initialized) CatchUp();
    }

    private void OnBattlePassPurchased(BattlePassPurchasedEvent e) => RefreshRows();

    /// <summary>Lets the track run from where it stands to the player's level: a second for each level, four at most.</summary>
    private void CatchUp()
    {
        var level = Model.data.currentLevel;
        // From 3 to 5 takes 2 seconds, from 3 to 10 takes 4. With no level gained this gives 1,
        // but FillProgress then draws at once, which still brings the XP bar up to date. A run cut
        // short restarts from the last whole level reached.
        var seconds = Math.Clamp(Math.Abs(level - m_progressBarDisplayedLevel), 1, 4);
        FillProgress(Model.data.totalXP, m_progressBarDisplayedLevel, level, seconds, delay: .5f);
        UpdatePurchaseUI();
    }

    private void RefreshRows()
    {
        // Passes the displayed level and not the model's, so cells change as the gold passes them.
        foreach (var view in m_BpLevelViews) view.Refresh(m_progressBarDisplayedLevel);
    }

    private IEnumerator IEBurstLocks()
    {
        // Only rows near the player's are animated: at level 12 the indexes 6 to 16, which are
        // levels 7 to 17; at level 3 the first eleven.
        var first = Math.Max(0, m_progressBarDisplayedLevel - 1 - RowsInSight);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_chain_snap);
        // The copy keeps the loop valid if InitLevels rebuilds the list during a pause. Rows
        // without a lock to burst cost no pause.
        foreach (var view in m_BpLevelViews.Skip(first).Take(2 * RowsInSight + 1).ToArray())
            if (view.BurstLock()) yield return Pause.Seconds(SecondsBetweenLocks);
        // Cleared before the refresh, because ShowsLocks reads it; the refresh then unlocks the
        // rows outside the range.
        m_locksWillBurst = false;
        RefreshRows();
    }

    private void TrackVisit(Feature_EVENTS_TRACK.ACTION_NAME action) => Guard.Run(() => Tracker.LogEventLiveOps(new()
    {
        action_name = action,
        event_liveops_name = BattlePassModel.EventName,
        event_duration = $"{Model.GetDuration()}",
        progress_time = $"{(int)MathF.Round(Model.GetDurationProgress() * 100)}",
    }), this);

    // Claiming cells and the bank. A rung can be claimed once the gold on the track has reached it.

    public bool IsPremiumUnlocked() => Model.IsPremiumUnlocked;
    public bool IsClaimFree(BattlePassLevelConfig row) => Model.data.claimedFreeLevels.Contains(row.level);
    public bool IsClaimPremium(BattlePassLevelConfig row) => Model.data.claimedPremiumLevels.Contains(row.level);
    /// <summary>
    /// A rung without free rewards is never claimable, even when the model would allow it. With the
    /// model at 8 and the gold at 6, rung 7 has to wait.
    /// </summary>
    public bool CanClaimFree(BattlePassLevelConfig row) =>
        m_progressBarDisplayedLevel >= row.level && Model.CanClaimFree(row.level) && row.GetFreeRewards().Length > 0;
    public bool CanClaimPremium(BattlePassLevelConfig row) =>
        m_progressBarDisplayedLevel >= row.level && Model.CanClaimPremium(row.level) && row.GetPremiumRewards().Length > 0;

    /// <summary>False when the model refuses.</summary>
    public bool ClaimFreeReward(BattlePassLevelConfig row, BattlePassLevelView view) => Claim(row, premium: false, view.FreeReward);

    /// <inheritdoc cref="ClaimFreeReward"/>
    public bool ClaimPremiumReward(BattlePassLevelConfig row, BattlePassLevelView view) => Claim(row, premium: true, view.PremiumReward);

    public void PreviewRewards(BattlePassLevelConfig row, bool isPremium, UiRect target) =>
        MessagesManager.Instance.ShowRewardsInfoBox(isPremium ? row.GetPremiumRewards() : row.GetFreeRewards(), target, upOrDown: true);

    /// <summary>
    /// Filling and full are switched inside the bought state, so they show only there. The bar
    /// stays up until the bank has been claimed.
    /// </summary>
    public void UpdateBonusBankUI()
    {
        var data = Model.data;
        m_bonusBankFree.SetActive(!data.premiumUnlocked);
        m_bonusBankPremium.SetActive(data.premiumUnlocked && !data.bonusClaimed);
        m_bonusBankClaimed.SetActive(data.bonusClaimed);
        m_txtBankFilling.SetActive(!Model.IsBonusBankFull());
        m_txtBankFull.SetActive(Model.IsBonusBankFull());
        m_btnOpenBonusBank.SetEnable(Model.CanClaimBonusBank());
        m_bonusBankProgressBar.Max = BattlePassModel.BankCapacity;
        m_bonusBankProgressBar.Value = data.bonusBankValue;
        m_bonusBankProgressBar.SetActive(!data.bonusClaimed);
    }

    private void UpdatePurchaseUI()
    {
        m_btnActive.SetActive(!IsPremiumUnlocked());
        m_activated.SetActive(IsPremiumUnlocked());
        UpdateBonusBankUI();
    }

    private bool Claim(BattlePassLevelConfig row, bool premium, RewardIcon icon)
    {
        // Null or an empty array means nothing was granted, and the caller gets false. The gold's
        // position is not tested here; CanClaimFree and CanClaimPremium hold that rule.
        if (Model.ClaimLevel(row.level, premium) is not { Length: > 0 } rewards) return false;
        // Several rewards get a popup, while a single one floats up from its own cell.
        if (rewards.Length > 1)
        {
            HomeUIRoot.PanelHome?.ShowPopupReward(rewards);
        }
        else
        {
            icon.Init(rewards[0]); // a random booster has been drawn by now
            TweenFXManager.Instance?.CloneAndTweenItemFloatUp(icon.Owner, icon.Transform, rewards);
        }

        Guard.Run(() => Tracker.LogEventLiveOpsRewards(rewards, BattlePassModel.EventName, premium ? "premium" : "free", $"{row.level}",
            attemptNumber: 0, Model.GetDuration(), Model.GetDurationProgress()), this);
        return true;
    }

    private void ClaimBonusBank()
    {
        // The popup opens only for a positive amount, but the bank is redrawn either way.
        if (Model.ClaimBonusBank() is > 0 and var coins) HomeUIRoot.PanelHome?.Open<PopupBattleBonusBankReward>()?.Init(coins);
        UpdateBonusBankUI();
    }
}
