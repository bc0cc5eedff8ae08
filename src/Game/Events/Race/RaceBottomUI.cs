/*
 * Keeps the mini view in step with the race. Opening, regaining focus, a round change and the end
 * of the countdown all lead to Refresh, which sets the whole view anew from the model instead of
 * patching it. The listener for round changes lives from OnEnabled to OnDisabled. Each participant
 * is drawn by a ParticipantRecordUI, which Refresh takes from a list of reusable views.
 */
namespace LiveOps.UI;

/// <summary>
/// The race in small, at the foot of a popup: the five participants, or an invitation to join. In a level it shows only a round
/// that is in progress. It decides anew whenever its popup opens or the round changes.
/// </summary>
public sealed partial class RaceBottomUI : Component, INeedsRect
{
    private static CompetitionModel Model => DataManager.Instance.CompetitionModel;
    /// <summary>
    /// Read through the model each time, because a kept reference could go stale when a new week
    /// begins.
    /// </summary>
    private static RaceData Race => Model.data.race;
    private static bool m_isInGame => HomeUIRoot.Instance == null;

    public void Refresh()
    {
        // Must come first: it may begin a new week, and so change the round, the gift and the end
        // time read below.
        var records = Model.GetRaceRecords().records;
        // At home an activated race is enough, so that the invitation can show; null records hide
        // the plate in both places.
        m_plate.SetActive(records != null && (m_isInGame ? DataManager.Instance.IsRaceInProgress : Model.IsRaceActivated));
        // The old views go back before new ones are taken, so a shorter list leaves no former
        // racer behind.
        m_records.Free();
        foreach (var record in records ?? [])
        {
            var view = m_records.Obtain(m_recordsContainer);
            view.Init(record, record.IsMyRecord);
            view.SetActive(true);
        }
        // Passed as a function, since the time left depends on the state: a racing round counts
        // down its own Duration, a finished one the week.
        m_txtDuration.ShowTimeLeft(SecondsLeft, onOver: Refresh);
        // A finished round still counts as in progress, so its standings stay until it is closed;
        // only then does the invitation return.
        m_recordsContainer.SetActive(Race.round.IsInProgress);
        m_joinContainer.SetActive(!Race.round.IsInProgress);
        withHeart.SetActive(!Race.giftedWeeklyHeart);
        noHeart.SetActive(Race.giftedWeeklyHeart);
        m_txtJoin.LocalizeLiveOps(Race.giftedWeeklyHeart ? LocalizationLiveOps.Race_Join_Msg : LocalizationLiveOps.Join_15_min_race);
    }

    protected override void OnCreated() => m_btnJoin.Clicked += Join;

    protected override void OnEnabled()
    {
        // Comes before the tracking below, which counts an impression only if this has left the
        // plate active.
        Refresh();
        EventDispatcher.AddListener<RaceRoundChangedEvent>(OnRoundChanged);
        if (m_plate.ActiveSelf) Model.TrackRaceImpression("mini_view");
    }

    protected override void OnDisabled() => EventDispatcher.RemoveListener<RaceRoundChangedEvent>(OnRoundChanged);

    protected override void OnFocus(bool focused)
    {
        if (focused) Refresh();
    }

    private void OnRoundChanged(RaceRoundChangedEvent e) => Refresh();

    /// <summary>Until the running round's end; when none is running, until the week's.</summary>
    private static float SecondsLeft() => Race.round is { State: RaceRoundData.State_.Racing, Duration: > 0 } round
        ? round.Duration
        : TimeHelper.GetSecondsTillLocal(Race.endAt);

    private static void Join()
    {
        if (!OnlineContestButton.CheckOnline()) return;
        // Starts a round if none is in progress, without the search panel that PopupRaceStart
        // shows first.
        HomeUIRoot.PanelHome?.ShowPanelRace(queue: false);
        Model.TrackRaceImpression("mini_view_joined");
    }
}

/// <summary>One participant in the mini view of the race: avatar, name, score, and a medal for the leader.</summary>
public sealed class ParticipantRecordUI : Component, INeedsRect
{
    private static readonly Color m_playerTextColor = "#FFF29A";
    private static readonly Color m_otherTextColor = Color.White;

    private Image m_imgRank = null!;
    private Label m_txtName = null!;
    private Label m_txtScore = null!;
    private Image m_imgName = null!;
    private AvatarView m_avatar = null!;

    public static ParticipantRecordUI Build()
    {
        var view = new ParticipantRecordUI
        {
            m_txtName = ContestParts.NameLabel(28).FillWidth(12).Shift(0, 3),
            m_txtScore = Ui.Text("", 34).FillWidth(6).Shift(0, 2),
            m_imgName = Ui.Picture("race-name", 172, 52).Bottom(),
        };
        Ui.Box("Participant", 176, 160).With([
            view,
            view.m_avatar = ContestParts.Avatar(120).Top(),
            view.m_imgName.Owner.With([view.m_txtName]),
            Ui.Picture("step-rank", 62).At(58, -2).Owner.With([view.m_txtScore]),
            view.m_imgRank = RaceParts.Medal(72).At(-56, 54),
        ]);
        return view;
    }

    /// <summary>
    /// Sets both branches of every choice, because a reused view still carries the previous racer's
    /// medal, colours and plate.
    /// </summary>
    public void Init(LeaderboardRecordData record, bool isMyRecord)
    {
        m_imgRank.SetActive(record.Rank == 1);
        m_txtName.Text = record.ShownName();
        m_txtScore.Text = $"{record.Score}";
        m_txtName.Color = isMyRecord ? m_playerTextColor : m_otherTextColor;
        m_txtScore.Color = m_txtName.Color;
        m_imgName.Sprite = RaceParts.NamePlate(isMyRecord);
        m_avatar.Show(record);
    }
}
