/*
 * Shows the battle pass on the main page and animates XP into its bar. Refresh runs on start, on
 * enabling and after pass events: it checks the unlock state, brings the shown XP into line with
 * the save, and draws bar, badge and timer. Gains enter through SetValue, AddValue or AddXP into a
 * queue, which ProcessXPQueue plays one at a time as a sequence of fills, one for each level
 * touched. The shown total is static, so a newly built button continues from the last one's value.
 * BattlePassTweenComponent starts the flight that brings the missing XP.
 */
namespace LiveOps.UI;

/// <summary>The battle pass's button on the main page: the time left, how many rewards wait, and the level with its XP.</summary>
public sealed class BattlePassButton : TeaseableFeatureButton, IMainMenuButton
{
    /// <summary>
    /// Below 0 because 0 is a real total; Refresh replaces it with the saved XP.
    /// </summary>
    private const int NotShown = -1;
    /// <summary>
    /// In seconds. A fill that grows the bar by only 0.03 still takes 0.1, so that small gains can
    /// be seen.
    /// </summary>
    private const float ShortestFill = .1f;

    private static readonly PerRun<Shown> s_shown = new(static () => new());

    private readonly ProgressBar m_xpProgressBar = BattlePassParts.XpBar(124, 34);
    private readonly Queue<int> m_xpQueue = new();
    /// <summary>The gain that is being animated; 0 when there is none.</summary>
    private int m_runningGain;

    private static BattlePassModel Model => SaveDataCollection.Instance.battlePass;

    public static SceneObject Build()
    {
        var button = new BattlePassButton();
        // The bar shows its level through Rank, so its value text stays off.
        button.m_xpProgressBar.txtValue!.SetActive(false);
        var face = FeatureFace.Build("feature-pass", plate: null, iconSide: 140, button.m_xpProgressBar.Bottom(58).Shift(14, 0).Off());
        face.Hopper.Owner.With([Theme.Aura(230)]);
        face.Icon.Owner.SetAsLastSibling();
        face.Icon.Shift(0, 22);
        return button.Lay(face, new BattlePassTweenComponent());
    }

    protected override void OnCreated()
    {
        m_btnShowPopup.Clicked += BtnOpen_Pressed;
        EventDispatcher.AddListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        EventDispatcher.AddListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        HomeUIRoot.PanelHome?.onAnyPanelHide += OnPanelHomeOnAnyPanelHide;
    }

    protected override void OnDestroyed()
    {
        EventDispatcher.RemoveListener<BattlePassInitializedEvent>(OnBattlePassInitialized);
        EventDispatcher.RemoveListener<BattlePassUpdatedEvent>(OnBattlePassUpdated);
        HomeUIRoot.PanelHome?.onAnyPanelHide -= OnPanelHomeOnAnyPanelHide;
    }

    protected override void OnEnabled() => Refresh();

    protected override void OnStart() => Refresh();

    /// <summary>
    /// The argument is worked out before ShowXPAtOnce clears the queue: with 10 shown, 5 running
    /// and 3 queued, the total becomes 18, and no announced gain is lost. Drawing is left to the
    /// Refresh in OnEnabled.
    /// </summary>
    protected override void OnDisabled() => ShowXPAtOnce(AnnouncedXP);

    /// <summary>Between seasons an unlocked button hides.</summary>
    public override bool CheckUnlockStatus()
    {
        // Comes first so that bar and badge are off on every path; Refresh draws them again when
        // this method returns true.
        DisableProgressAndNotif();
        if (!IsUnlocked || Model.IsEventActivated) return base.CheckUnlockStatus();
        Owner.SetActive(false);
        // True although the button is hidden, so Refresh still goes on to update the shown total.
        return true;
    }

    public void DisableProgressAndNotif()
    {
        m_xpProgressBar.SetActive(false);
        m_xpProgressBar.FillAmount = 0;
        Face.ShowBadge(false);
    }

    public void RefreshNotif()
    {
        var count = Model.GetClaimableRewardCount();
        Face.ShowBadge(count > 0, $"{count}");
        // The word takes the place of the countdown while rewards wait; once none do, the timer is
        // set up again.
        if (count > 0) Face.ShowWord(LocalizationCommon.Open);
        else RefreshTimer();
    }

    public void RefreshTimer()
    {
        // Passed as a function, so the countdown can read the seconds left anew instead of keeping
        // one number.
        if (Model.IsEventActivated) Face.ShowCountdown(static () => Model.data.timer.GetSecondsLeft());
    }

    /// <summary>A teased button answers with the toast of its base class.</summary>
    public void BtnOpen_Pressed()
    {
        if (!IsUnlocked || HomeUIRoot.PanelHome is not { } panels) return;
        if (Model.IsEventActivated) panels.ShowPanelBattlePass().Forget(ToString());
        else panels.ShowPopupBattlePassEnd().Forget(ToString());
    }

    private void Refresh()
    {
        if (!CheckUnlockStatus()) return;
        // Shown XP may lag behind the save but not run ahead of it. With 30 shown and 45 saved it
        // stays at 30, leaving 15 for the flight; with 40 shown and 0 saved, as after a wipe for a
        // new season, it drops to 0.
        if (m_TotalXp == NotShown || m_TotalXp > Model.data.totalXP) m_TotalXp = Model.data.totalXP;
        SetProgressBar(m_TotalXp);
    }

    private void OnBattlePassInitialized(BattlePassInitializedEvent e) => OnBattlePassUpdated(new());

    private void OnBattlePassUpdated(BattlePassUpdatedEvent e)
    {
        // Jumps to the save and drops queued gains first, so that Refresh finds nothing left to
        // catch up on.
        ShowXPAtOnce(Model.data.totalXP);
        Refresh();
    }

    private void OnPanelHomeOnAnyPanelHide(PanelController panel)
    {
        // Rewards can be claimed inside the panel, so the count on the badge may be out of date
        // once it closes.
        if (panel is PanelBattlePass && IsUnlocked) RefreshNotif();
    }

    // The XP bar. It keeps what it showed across scenes, and fills level by level when new XP flies in.

    public int ProcessingValue { get; set; }
    public int CurrentValue => m_TotalXp;
    public UiRect? TweenVFXMoveFrom => Face.FlightStart;
    public UiRect TweenVFXMoveTo => Face.Icon.Rect;

    private static int m_TotalXp { get => s_shown.Value.TotalXp; set => s_shown.Value.TotalXp = value; }
    private bool m_isAnimating => m_runningGain > 0;

    /// <summary>What the bar will show when all gains have been animated.</summary>
    private int AnnouncedXP => m_TotalXp + m_runningGain + m_xpQueue.Sum();

    public Sprite? GetTweenItemIcon() => Face.Icon.Sprite;
    /// <summary>
    /// The value is a total, not a gain. With 10 shown, 5 queued and a value of 20, only 5 is
    /// added; a total at or below the announced one gives 0 or less, which AddXP drops.
    /// </summary>
    public void SetValue(int value) => AddXP(value - AnnouncedXP);

    /// <summary>Icons that land after the bar has jumped to the saved XP add nothing.</summary>
    public void AddValue(int value) => AddXP(Math.Min(value, Model.data.totalXP - AnnouncedXP));

    public void SetProgressBar(int totalXP)
    {
        var level = Model.ComputeLevelFromXP(totalXP);
        var (filled, span) = Model.GetBar(level, totalXP);
        m_xpProgressBar.SetActive(Model.IsEventActivated);
        // The cast keeps the division from being done in whole numbers, where 3 of 4 would give 0
        // instead of 0.75.
        m_xpProgressBar.FillAmount = filled / (float)span;
        m_xpProgressBar.Rank = level;
        RefreshNotif();
    }

    /// <summary>Queues a gain for the bar. One of 0 or less is dropped.</summary>
    public void AddXP(int xp)
    {
        if (xp <= 0) return;
        m_xpQueue.Enqueue(xp);
        ProcessXPQueue();
    }

    private void ProcessXPQueue()
    {
        // The order of the tests matters: TryDequeue overwrites m_runningGain, and sets it to 0
        // when the queue is empty, so it must not run while a gain is being animated.
        if (m_isAnimating || !m_xpQueue.TryDequeue(out m_runningGain)) return;
        Tween.KillAll(m_xpProgressBar);
        var total = m_TotalXp + m_runningGain;
        var fills = Sequence.Create();
        var lastLevel = Model.ComputeLevelFromXP(total);
        // Going from level 2 to level 4 appends three fills, played in turn. A gain within one
        // level appends one.
        for (var level = Model.ComputeLevelFromXP(m_TotalXp); level <= lastLevel; level++) fills.Append(Fill(level, m_TotalXp, total));
        // The tag is what lets Tween.KillAll(m_xpProgressBar) find and stop this sequence.
        fills.SetTag(m_xpProgressBar).SetTarget(Owner).OnComplete(() =>
        {
            // The total takes the gain only now, in the same step that clears m_runningGain, so
            // AnnouncedXP counts it once. The gain must be 0 before ProcessXPQueue is called, or
            // the next one would not start.
            m_TotalXp = total;
            m_runningGain = 0;
            ProcessXPQueue();
        });
    }

    /// <summary>A whole level fills in a second.</summary>
    private Tween Fill(int level, int fromXP, int toXP)
    {
        var (filled, span) = Model.GetBar(level, fromXP);
        var begin = filled / (float)span;
        var end = Model.GetBar(level, toXP).Filled / (float)span;
        return Tween.Share(MathF.Max(end - begin, ShortestFill), share =>
        {
            // Set here and not when the sequence is built, because all fills are created up front
            // and the number must change only when its own level starts to fill.
            if (m_xpProgressBar.Rank != level) m_xpProgressBar.Rank = level;
            m_xpProgressBar.FillAmount = float.Lerp(begin, end, share);
        }).SetEase(Ease.Linear);
    }

    private void ShowXPAtOnce(int totalXP)
    {
        Tween.KillAll(m_xpProgressBar);
        m_xpQueue.Clear();
        // Any value above 0 would make ProcessXPQueue return at once, and later gains would wait
        // in the queue.
        m_runningGain = 0;
        m_TotalXp = totalXP;
    }

    private sealed class Shown
    {
        public int TotalXp = NotShown;
    }
}

/// <summary>Flies the XP won since the last visit into the battle pass's button.</summary>
public sealed class BattlePassTweenComponent : TweenComponentBase
{
    protected override TweenItemEntity? CreateTweenEntity()
    {
        var pass = SaveDataCollection.Instance.battlePass;
        // Hands over the saved total, with each unit worth 1 XP; without an active season there is
        // no flight.
        return pass.IsEventActivated ? PlayProgressTweenTemplate(pass.data.totalXP, valuePerUnit: 1) : null;
    }
}
