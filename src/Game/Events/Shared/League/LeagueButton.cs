using Analytics;
using static LiveOps.Data.LeagueData;

namespace LiveOps.UI;

/// <summary>A league on the main page: it shows the time left and the player's rank, and opens the invitation or the standings.</summary>
public abstract class LeagueButton : TeaseableFeatureButton, ITweenTarget
{
    public const float NOTICE_SLIDE_TIME = .3f;
    public const float NOTICE_HIDDEN_X = -400;

    private const float NoticeStartX = -300;

    private int m_value;
    private bool m_isCountingDown;
    /// <summary>How often the rivals had yet to move when the player was ranked.</summary>
    private int m_movesLeft;
    protected readonly SceneObject m_noticeLivesGroup = Ui.Box("Lives");
    protected readonly Image m_livesIconInNotice = Ui.Picture("icon-heart-infinity", 96).Left(92);
    protected bool m_waitingForJoiningVFX;
    private readonly SceneObject m_startedNotice = Ui.Box("Notice", 1, 1).Left().Off();
    private readonly ClipRect m_animMask = new();

    public int ProcessingValue { get; set; }
    public int CurrentValue => m_value;
    public UiRect TweenVFXMoveFrom => Face.FlightStart;
    public UiRect TweenVFXMoveTo => Face.Icon.Rect;

    public abstract ILeagueModel Model { get; }

    /// <summary>Whether a finished round shows the red dot.</summary>
    protected virtual bool HasResultToFetch => true;

    public abstract Sprite GetTweenItemIcon();

    public void SetValue(int value)
    {
        m_value = value;
        ProcessingValue = 0;
    }

    public void AddValue(int value) => m_value += value;

    /// <summary>Shows the present state of the round, or the lock. On days without a round only an unclaimed result shows.</summary>
    public void Refresh()
    {
        var state = Model.Round.State;
        if (state != State_.Finished && !Model.IsScheduleDay()) Owner.SetActive(false);
        else if (CheckUnlockStatus()) ShowState(state);
        KeepNoticeFree();
    }

    protected override void ShowLock() => Face.ShowLockedInWords(UnlockLevel);

    protected virtual void ShowState(State_ state)
    {
        ShowRank();
        Face.ShowBadge(state == State_.None || (state == State_.Finished && HasResultToFetch));
        m_isCountingDown = Model.SecondsLeft > 0;
        if (m_isCountingDown) Face.ShowCountdown(() => Model.SecondsLeft);
        else Face.ShowWord(LocalizationCommon.Finished, state == State_.Finished ? TagColor.Green : TagColor.Dark);
    }

    protected abstract void Open(PanelHome home);

    protected override void OnCreated()
    {
        m_btnShowPopup.Clicked += BtnShowPopup_Pressed;
        SetValue(Model.Round.preScore);
    }

    protected override void OnEnabled()
    {
        Model.Changed += Refresh;
        Refresh(); // changes pass by while another page is open
    }

    protected override void OnDisabled() => Model.Changed -= Refresh;

    protected override void OnFrame()
    {
        if (!m_isCountingDown) return;
        if (Model.Round.GetEndCountdown() > 0)
        {
            if (MovesLeft == m_movesLeft) return;
            ShowRank(); // rivals overtake between two wins
            KeepNoticeFree();
            return;
        }
        m_isCountingDown = false;
        Model.UpdateTimers(0, realTime: false); // a joined round must be finished before the button decides to hide
        Refresh();
    }

    private int MovesLeft => (int)Model.Round.GetEndCountdown() / LeagueModel<LeagueData>.TICK_INTERVAL;

    private void ShowRank()
    {
        m_movesLeft = MovesLeft;
        if (Model.Round.State == State_.Competing) RankAnew();
        var isShown = Model.Round.State == State_.Rewarded || (Model.Round.State == State_.Competing && Model.Saved.hasGivenInfLives);
        Face.ShowRank(isShown ? Model.Round.rank : 0);
    }

    /// <summary>Leaves the standings a change of place that they have not shown yet.</summary>
    private void RankAnew()
    {
        var shownRank = Model.Round.preRank;
        Model.GetRecords();
        if (shownRank > 0) Model.Round.preRank = shownRank;
    }

    private void BtnShowPopup_Pressed()
    {
        if (m_waitingForJoiningVFX || !IsUnlocked) return;
        var click = Feature_UI_TRACK.ClickAtHome("_open") with { placement = Model.EventName };
        Guard.Run(() => Tracker.LogEvent(click), this);
        if (HomeUIRoot.PanelHome is { } home) Open(home);
    }

    // The notice that slides out from behind the button, with the gift for joining.

    protected CancellationToken Token => Owner.DestroyToken;

    /// <summary>Builds the button's object with a notice behind its face.</summary>
    /// <param name="face">The button's look.</param>
    /// <param name="flight">Flies new points into it.</param>
    /// <param name="noticeRow">What the notice can show in place of the gift.</param>
    protected SceneObject LayWithNotice(FeatureFace face, LeagueTweenComponent flight, SceneObject? noticeRow = null)
    {
        m_livesIconInNotice.Owner.With([new CloneableItem(), new Swaying { Degrees = 6 }]);
        var duration = TimeHelper.FormatDHMs(LeagueModel<LeagueData>.INF_LIVES_DURATION, 1);
        m_noticeLivesGroup.With([m_livesIconInNotice, Ui.Text(duration, 54, TextStyle.Reward).FillWidth(194, 24)]);
        var plate = Ui.Box("Plate", 380, 128).Left(-30);
        plate.With([new Image("blitz-row") { CatchesPointer = false }, m_noticeLivesGroup, noticeRow]);
        var window = Ui.Box("Notice window", 440, 220).At(270, 10).With([m_animMask, m_startedNotice.With([plate])]);
        var button = Lay(face, flight, window);
        window.SetAsFirstSibling();
        return button;
    }

    /// <summary>Runs an effect unless one is running. The button takes no taps meanwhile, and is redrawn afterwards.</summary>
    protected void RunEffect(Func<Task> effect)
    {
        if (!m_waitingForJoiningVFX && Owner.ActiveInHierarchy) Run().Forget(ToString());

        async Task Run()
        {
            m_waitingForJoiningVFX = true;
            try
            {
                await effect();
                Refresh();
            }
            finally
            {
                m_waitingForJoiningVFX = false;
            }
        }
    }

    protected async Task SlideNoticeIn(float x)
    {
        m_startedNotice.SetActive(true);
        KeepNoticeFree();
        m_startedNotice.Rect.AnchoredPosition = new(NoticeStartX, 0);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_box_receive);
        await SlideNotice(x);
        m_animMask.Enabled = false;
    }

    protected async Task SlideNoticeOut()
    {
        await SlideNotice(NOTICE_HIDDEN_X);
        m_startedNotice.SetActive(false);
    }

    /// <summary>Waits for a press while no panel is open, then grants the gift. Null if home pays it, because its round is over.</summary>
    protected async Task<RewardConfig?> ClaimGiftOnPress()
    {
        await Frames.Until(() => Input.PointerWentDown && HomeUIRoot.PanelHome?.IsBusy() == false, Token);
        return Model is { Joined: true, Saved.hasGivenInfLives: false } ? Model.ClaimJoinReward() : null;
    }

    protected Task PlayPointsTween() => Get<TweenComponentBase>()?.PlayTween() ?? Task.CompletedTask;

    /// <summary>Badge and rank would lie on the notice. The refresh after it brings them back.</summary>
    private void KeepNoticeFree()
    {
        if (!m_startedNotice.ActiveSelf) return;
        Face.ShowBadge(false);
        Face.ShowRank(0);
    }

    private Task SlideNotice(float x)
    {
        m_animMask.Enabled = true;
        m_startedNotice.Rect.TweenAnchoredX(x, NOTICE_SLIDE_TIME).SetEase(Ease.OutCubic);
        return Frames.Seconds(NOTICE_SLIDE_TIME, Token);
    }
}
