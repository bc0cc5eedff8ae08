/*
 * Plays the progress of a win-streak race as avatars hopping from row to row. BeforeShowing loads
 * the records and seats the player and the chosen opponents on the row of Race.processedScore, the
 * last row already played. AfterShowing starts IEUpdatePlayerSpots, which hops row by row up to
 * Race.step, saving after each, and then loses, claims or leaves the race running. Avatars with
 * too low a score drop into a SinkAvatar on the way. The tutorial is a second routine, started
 * beside the hops until it has been completed once.
 */
using System.Collections;
using Runtime.UI;

namespace LiveOps.UI;

/// <summary>
/// The track of the win-streak race. It seats the player and nine opponents on the row last seen, plays the hops of the levels
/// played since, and then settles a race that is won or lost.
/// </summary>
public sealed partial class PanelWinStreakRace : AnimatedPanelController
{
    private const int Opponents = 9;
    private const float HopSeconds = .5f;
    private const float HopHeight = 160;
    /// <summary>
    /// Shorter than a hop, so the hops overlap: ten avatars set off within one second, and up to
    /// five are in the air together.
    /// </summary>
    private const float SecondsBetweenHops = .1f;

    private static readonly Color s_dimmed = "#C88CB4";

    /// <summary>
    /// Null until BeforeShowing has found records; AfterShowing plays no hops without it.
    /// </summary>
    private LeaderboardRecordData? m_myRecord;
    private List<LeaderboardRecordData> m_allRecords = [];
    private List<LeaderboardRecordData> m_selectedRecords = [];

    private readonly List<AvatarView> m_tutAvatars = [];
    private CanvasGroup m_tutorial = null!;
    private SceneObject[] m_steps = [];
    private Button m_btnNextTutorial = null!;
    private Label m_txtTutorialPrize = null!;
    private Label m_txtTutorialShare = null!;
    /// <summary>
    /// True while a tutorial step waits for its tap; the click handler set in OnCreated lowers it.
    /// </summary>
    private bool m_awaitsTap;

    private static CompetitionModel Model => PanelHome.CompetitionModel;
    private static WinStreakRaceData Race => Model.data.winStreakRace;

    /// <summary>Takes one bot of each score in turn, so that somebody falls out at every row. The same seed picks the same ones.</summary>
    public static List<LeaderboardRecordData> ChooseOpponents(IEnumerable<LeaderboardRecordData> records, int seed)
    {
        var chance = new RandomSource(seed);
        // GroupBy keeps the order in which scores first appear, so a seed repeats its choice only
        // if the records come in the same order.
        var buckets = records.Where(static r => !r.IsMyRecord).GroupBy(static r => (int)r.Score).Select(static g => g.ToList()).ToList();
        var chosen = new List<LeaderboardRecordData>();
        while (chosen.Count < Opponents && buckets.Count > 0)
        {
            // Take caps the round at what is still missing: with four well-filled scores the
            // rounds add 4, 4 and 1 to make nine.
            foreach (var bucket in buckets.Take(Opponents - chosen.Count))
            {
                var index = chance.Range(0, bucket.Count);
                chosen.Add(bucket[index]);
                bucket.RemoveAt(index);
            }
            // Emptied scores are removed after the round, because changing the list during the
            // foreach would throw. If the bots run out, the loop ends with fewer than nine.
            buckets.RemoveAll(static bucket => bucket.Count == 0);
        }
        return [.. chosen.Order()];
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_btnInfo.Clicked += () => PushPanelToTop(m_popupWinStreakRaceInfo, hidePusher: true);
        m_btnNextTutorial.Clicked += () => m_awaitsTap = false;
        m_txtDuration.CountDown(static () => Race.GetSecondsLeft());
        this.CloseWhen(static () => Race.State == WinStreakRaceData.State_.None,
            static () => HomeUIRoot.PanelHome?.ShowPopupWinStreakRaceStart(queue: true).Forget(nameof(PanelWinStreakRace)));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var view in m_playerAvatars) Tween.KillAll(view.Owner); // a hop must not land in a whirl that is switched off
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_tutorial.SetActive(false);
        // Without both the player's record and the list, the seats, labels and fields stay as they
        // were.
        if (Model.GetWinStreakRaceRecords() is not ({ } mine, { } records)) return;
        m_myRecord = mine;
        m_allRecords = records;
        // The player goes first, which gives them seat 0 of the row while still in the race, and
        // the first avatar of the tutorial.
        m_selectedRecords = [mine, .. ChooseOpponents(records, Race.randomSeed)];
        m_txtLevel.Text = $"{Race.step}/{Race.goal}";
        m_txtPlayerCount.Text = $"{PlayersStillIn()}/100";
        m_txtGrandPrize.Text = WinStreakParts.GrandPrize;
        // Seats by the row last played, not by the current score, so that the hops in between can
        // still be shown.
        SetPlayerSpots(Race.processedScore);
        // Clears a failed look left from an earlier showing. A score below the step changes
        // nothing here; Lose() sets the look after the hops.
        if (Race.score >= Race.step) ShowFailed(false);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        if (m_myRecord != null) StartRoutine(IEUpdatePlayerSpots(m_myRecord));
        if (!Race.completedTut) StartRoutine(IERunTutorial());
        Model.TrackWinStreakRaceImpression(isQualified: true, "_home");
    }

    protected override void OnClosedByPlayer() => Model.TrackWinStreakRaceClose();

    /// <summary>
    /// Counts the whole field, not just the seated avatars, against the row now shown, so the
    /// number falls as processedScore rises.
    /// </summary>
    private int PlayersStillIn() => m_allRecords.Count(static record => record.Score >= Race.processedScore);

    private IEnumerator IEUpdatePlayerSpots(LeaderboardRecordData mine)
    {
        // Held in a local so that the rows are marked as played on the race the routine began
        // with, whatever Model holds after a pause.
        var race = Race;
        Lock(true);
        yield return Pause.Seconds(race.processedScore < race.step ? .5f : 0);
        // The second bound keeps row + 1 inside m_rtLevels. With processedScore 2, step 4 and
        // enough rows, it hops from row 2 to 3 and from 3 to 4.
        while (race.processedScore < Math.Min(race.step, m_rtLevels.Count - 1))
        {
            yield return IEHopToNextRow(race.processedScore);
            // Raised and saved once the row's hops have been started, so a later showing resumes
            // from here. The player count below reads the new value.
            race.processedScore++;
            DataManager.Instance.Save(now: false);
            m_txtPlayerCount.Text = $"{PlayersStillIn()}";
            // Whirls are picked by distance without a look at whether they are in use, so the next
            // row must wait until they have all switched off.
            yield return Pause.While(() => m_sinkAvatars.Exists(static hole => hole.Owner.ActiveSelf));
        }
        if (race.IsInProgress && mine.Score >= race.goal) yield return Pause.Seconds(HopSeconds); // lets the last one land
        // With step 4 and goal 7, a score of 3 loses, 4 leaves the race in progress and 7 claims
        // the prize.
        if (Race.IsInProgress && mine.Score < race.step) Lose();
        else if (Race.IsInProgress && mine.Score >= race.goal) yield return IEClaim();
        Lock(false);
        if (GameDirector.IsInAutoPlayMode) Back();
    }

    private void Lose()
    {
        ShowFailed(true);
        AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_lose_game);
        Model.LoseWinStreakRaceReward();
    }

    private IEnumerator IEClaim()
    {
        // The claim comes before the reward popup, which is merely handed the result to display.
        var (coins, winners) = Model.ClaimWinStreakRaceReward();
        yield return null; // paying and opening the popup are each work enough for a frame
        Lock(false);
        Back();
        // The panel has already been told to go back, so without winners the routine ends with no
        // tracking and no popup.
        if (winners == null) yield break;
        Model.TrackWinStreakRaceClaim(coins);
        if (ParentPanel?.PushPanelToTop(m_popupWinStreakRaceReward) is not { } popup) yield break;
        popup.Init(coins, winners);
        // Goes back once more after the popup has hidden, but only if this panel is still on
        // display.
        popup.onDidHide = () =>
        {
            if (Displayed) Back();
        };
    }

    private void ShowFailed(bool failed)
    {
        // The two parts are opposites, so one call with false undoes the whole failed look.
        m_goOn.SetActive(!failed);
        m_failed.SetActive(failed);
        m_soup.Color = failed ? s_dimmed : Color.White;
    }

    // Seating, hopping and sinking.

    /// <summary>Seats the chosen players who have come this far on a row, and hides the pieces that lie behind them.</summary>
    public void SetPlayerSpots(int score)
    {
        // With eight rows, a score of 9 seats everybody on row 7 and a score of -1 on row 0.
        score = Math.Clamp(score, 0, m_rtLevels.Count - 1);
        m_sinkAvatars.Free();
        // Hops are stopped before the views return to the pool; one still running would drag a
        // view away from its new seat.
        foreach (var view in m_playerAvatars) Tween.KillAll(view.Owner);
        m_playerAvatars.Free();
        // Row 0 stays visible whatever the score: a score of 3 hides rows 1 and 2. IEHopToNextRow
        // keeps to the same rule.
        for (var row = 0; row < m_rtLevels.Count; row++) m_rtLevels[row].Show(row == 0 || row >= score);

        // Counts the seated players alone, so seats fill from 0 without gaps where somebody has
        // dropped out.
        var seated = 0;
        foreach (var record in m_selectedRecords.Where(record => record.Score >= score))
        {
            var view = m_playerAvatars.Obtain(m_rtLevels[score].SeatOf(seated++).Owner);
            view.Show(record);
            // A reused view may still be spun, scaled or switched off from its last hop, so all
            // three are reset.
            view.Scale(1).Angle(0).SetActive(true);
        }
    }

    /// <summary>The whirls nearest to a world position, the nearest first.</summary>
    public List<SinkAvatar> GetRandomSinkSpots(Vector3 position, int number) =>
        [.. m_sinkAvatars.OrderBy(hole => Vector3.Distance(hole.Transform.Position, position)).Take(number)];

    private IEnumerator IEHopToNextRow(int row)
    {
        var next = m_rtLevels[row + 1];
        // A view that sank at an earlier row is switched off and so takes no further part.
        var views = m_playerAvatars.FindAll(static view => view.Owner.ActiveSelf);
        // Reserves a whirl for each player who falls at this row, nearest to the next row's first
        // spot. m_sinkAvatars must hold at least that many, since Dequeue throws on an empty
        // queue.
        var holes = new Queue<SinkAvatar>(GetRandomSinkSpots(next.Spots[0].Position, views.Count(view => view.Score <= row)));
        var arrivals = 0;
        foreach (var view in views)
        {
            // On leaving row 2, a score of 2 falls and a score of 3 moves on. Only those who move
            // on use up a seat.
            if (view.Score > row) HopToSeat(view, next, next.SeatOf(arrivals++));
            else HopIntoSoup(view, holes.Dequeue());
            yield return Pause.Seconds(SecondsBetweenHops);
        }
        // The start row never sinks, in line with SetPlayerSpots, which always shows it.
        if (row > 0) m_rtLevels[row].Sink();
    }

    private static void HopToSeat(AvatarView view, WinStreakRaceSpots row, UiRect seat)
    {
        // An unfinished hop is completed rather than dropped, so the next one does not start from
        // mid-air.
        Tween.KillAll(view.Owner, complete: true);
        // The new parent has to be set before Hop, which converts the target into the parent's
        // local space.
        view.Owner.SetParent(seat.Owner);
        view.Transform.TweenScale(1, HopSeconds);
        Hop(view, seat.Position).OnComplete(() =>
        {
            row.Dip();
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_cache_receive);
        });
    }

    private void HopIntoSoup(AvatarView view, SinkAvatar hole)
    {
        Tween.KillAll(view.Owner, complete: true);
        // Switched on at take-off, so the whirl is there to land in and IEUpdatePlayerSpots
        // already counts it as busy.
        hole.SetActive(true);
        view.Owner.SetParent(m_air);
        view.Transform.TweenSpin(-360, HopSeconds);
        Hop(view, hole.Holder.Position).OnComplete(() =>
        {
            // From here the avatar is a child of the holder and goes down with it, cut off at the
            // soup's surface.
            view.Owner.SetParent(hole.Holder.Owner);
            AudioPlayer.Instance.PlaySFX(SfxIDs.Sfx.sfx_meat_sizzle);
            hole.Sink(() =>
            {
                // Runs after the whirl has switched itself off. Moving the avatar back to m_air
                // leaves the holder empty for its next use.
                view.SetActive(false);
                view.Owner.SetParent(m_air);
            });
        });
    }

    /// <summary>
    /// Call it after the view has its final parent for the flight; a later change of parent would
    /// make the local target wrong.
    /// </summary>
    private static Tween Hop(AvatarView view, Vector3 target) =>
        view.Transform.TweenLocalJump(view.Transform.Parent!.ToLocal(target), HopHeight, hops: 1, HopSeconds).SetEase(Ease.OutQuad);

    // The first visit of each day explains the prize, the rows and the whirls, one tap for each.

    private IEnumerator IERunTutorial()
    {
        // Kept across the waits for taps, so that completion is noted on the race for which the
        // tutorial began.
        var race = Race;
        Lock(true);
        m_tutorial.SetActive(true);
        // Fully visible after one second, delay included; until then IERunTutorial does not raise
        // m_awaitsTap.
        m_tutorial.TweenAlpha(1, .15f).From(0f).SetDelay(.85f);
        m_txtTutorialPrize.Text = WinStreakParts.GrandPrize;
        m_txtTutorialShare.Localize(LocalizationCommon.Win_Streak_Race_Intro_3, WinStreakParts.GrandPrize);
        // Relies on m_selectedRecords starting with the player; surplus avatars or records are
        // passed over.
        foreach (var (view, record) in m_tutAvatars.Zip(m_selectedRecords)) view.Show(record);
        foreach (var step in m_steps) step.SetActive(false);
        foreach (var step in m_steps)
        {
            step.SetActive(true);
            yield return Pause.Until(() => m_tutorial.Alpha >= 1); // an early tap must not skip a step unseen
            m_awaitsTap = true;
            yield return Pause.While(() => m_awaitsTap);
            step.SetActive(false);
        }
        Lock(false);
        m_tutorial.SetActive(false);
        // Reached only after the last step, so closing halfway leaves the tutorial due again.
        race.completedTut = true;
        DataManager.Instance.Save(now: false);
    }

    /// <summary>Each step shows a bright twin of one thing on the track, above a shade.</summary>
    private SceneObject Tutorial()
    {
        // The largest, at index 0, stands for the player. Zip in IERunTutorial fills them in this
        // order.
        m_tutAvatars.AddRange([ContestParts.Avatar(150), ContestParts.Avatar(116), ContestParts.Avatar(116), ContestParts.Avatar(130)]);
        var row = Ui.Box("Row", 440, 280).With([
            Ui.Picture("streak-step-1", 422).Shift(0, -27),
            m_tutAvatars[1].At(-110, 56),
            m_tutAvatars[2].At(110, 56),
            m_tutAvatars[0].At(0, 40),
        ]);
        var whirl = Ui.Box("Whirl", 240, 140).Scale(1.5f).With([
            Ui.Picture("streak-whirl"),
            m_tutAvatars[3].At(0, 40).Angle(12).Scale(.8f),
            Ui.Picture("streak-splash"),
        ]);
        m_txtTutorialShare = PopupIntroduction.Line();
        m_steps =
        [
            Step(WinStreakParts.Steamer(out m_txtTutorialPrize).Spot(540, 780), m_txtTutorialShare, 1160),
            Step(row.Spot(800, 1590), PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Tut_1), 1240),
            Step(whirl.Spot(260, 1620), PopupIntroduction.Line().Localize(LocalizationCommon.Win_Streak_Race_Tut_2), 1280),
        ];
        m_tutorial = new();
        m_btnNextTutorial = new JustButton { scaleBounceEffect = false };
        return Ui.Box("Tutorial").Off().With([
            m_tutorial,
            m_btnNextTutorial,
            Theme.Shade(),
            Field().With([.. m_steps.Select(static step => (UiPart)step)]),
        ]);
    }

    /// <summary>
    /// Reads the subject's position to centre the glow behind it, so place the subject first. The
    /// hint keeps 134 below cardY: a card at 1160 puts it at 1294.
    /// </summary>
    private static SceneObject Step(SceneObject subject, Label line, float cardY) => Ui.Box("Step").With([
        Ui.Picture("soft-light", 760).Spot(540 + subject.Rect.AnchoredPosition.X, -subject.Rect.AnchoredPosition.Y),
        subject.Follows(0),
        Theme.Card(CardColor.Paper, 900, 250).Spot(540, cardY).Follows(1).With([line.Fill(new Insets(60, 44, 60, 28))]),
        Ui.Text("", 44).Top(cardY + 134).Localize(LocalizationCommon.Tap_to_continue),
    ]);
}
