using Analytics;
using static LiveOps.Data.LeagueData;

namespace LiveOps.UI;

/// <summary>A league on the main page: it shows the time left and the player's rank, and opens the invitation or the standings.</summary>
public abstract partial class LeagueButton : TeaseableFeatureButton, ITweenTarget
{
    private int m_value;
    private bool m_isCountingDown;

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

    protected virtual void ShowState(State_ state)
    {
        var showsRank = state == State_.Rewarded || (state == State_.Competing && Model.Saved.hasGivenInfLives);
        Face.ShowRank(showsRank ? Model.Round.rank : 0);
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

    protected override void OnEnabled() => Model.Changed += Refresh;

    protected override void OnDisabled() => Model.Changed -= Refresh;

    protected override void OnStart() => Refresh();

    protected override void OnFrame()
    {
        if (!m_isCountingDown || Model.Round.GetEndCountdown() > 0) return;
        m_isCountingDown = false;
        Model.UpdateTimers(0, realTime: false); // a joined round must be finished before the button decides to hide
        Refresh();
    }

    private void BtnShowPopup_Pressed()
    {
        if (m_waitingForJoiningVFX || !IsUnlocked) return;
        var click = Feature_UI_TRACK.ClickAtHome("_open") with { placement = Model.EventName };
        Guard.Run(() => Tracker.LogEvent(click), this);
        if (HomeUIRoot.PanelHome is { } home) Open(home);
    }
}
