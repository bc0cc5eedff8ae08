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

    private static readonly Color s_dimmed = "#C88CB4";

    private LeaderboardRecordData? m_myRecord;
    private List<LeaderboardRecordData> m_allRecords = [];
    private List<LeaderboardRecordData> m_selectedRecords = [];

    private static CompetitionModel Model => PanelHome.CompetitionModel;
    private static WinStreakRaceData Race => Model.data.winStreakRace;

    /// <summary>Takes one bot of each score in turn, so that somebody falls out at every row. The same seed picks the same ones.</summary>
    public static List<LeaderboardRecordData> ChooseOpponents(IEnumerable<LeaderboardRecordData> records, int seed)
    {
        var chance = new RandomSource(seed);
        var buckets = records.Where(static r => !r.IsMyRecord).GroupBy(static r => (int)r.Score).Select(static g => g.ToList()).ToList();
        var chosen = new List<LeaderboardRecordData>();
        while (chosen.Count < Opponents && buckets.Count > 0)
        {
            foreach (var bucket in buckets.Take(Opponents - chosen.Count))
            {
                var index = chance.Range(0, bucket.Count);
                chosen.Add(bucket[index]);
                bucket.RemoveAt(index);
            }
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
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        foreach (var view in m_playerAvatars) Tween.KillAll(view.Owner); // a hop must not land in a whirl that is switched off
    }

    protected override void OnFrame()
    {
        // Midnight has replaced the race that is shown.
        if (Race.State == WinStreakRaceData.State_.None && IsOnTop && Displayed) Back();
    }

    protected override void BeforeShowing()
    {
        base.BeforeShowing();
        m_tutorial.SetActive(false);
        if (Model.GetWinStreakRaceRecords() is not ({ } mine, { } records)) return;
        m_myRecord = mine;
        m_allRecords = records;
        m_selectedRecords = [mine, .. ChooseOpponents(records, Race.randomSeed)];
        m_txtLevel.Text = $"{Race.step}/{Race.goal}";
        m_txtPlayerCount.Text = $"{PlayersStillIn()}/100";
        m_txtGrandPrize.Text = WinStreakParts.GrandPrize;
        SetPlayerSpots(Race.processedScore);
        if (Race.score >= Race.step) ShowFailed(false);
    }

    protected override void AfterShowing()
    {
        base.AfterShowing();
        if (m_myRecord != null) StartRoutine(IEUpdatePlayerSpots(m_myRecord));
        if (!Race.completedTut) StartRoutine(IERunTutorial());
        Model.TrackWinStreakRaceImpression(isQualified: true, "_home");
    }

    protected override void BtnBack_Pressed()
    {
        base.BtnBack_Pressed();
        Model.TrackWinStreakRaceClose();
    }

    private int PlayersStillIn() => m_allRecords.Count(static record => record.Score >= Race.processedScore);

    private IEnumerator IEUpdatePlayerSpots(LeaderboardRecordData mine)
    {
        var race = Race;
        Lock(true);
        yield return Pause.Seconds(race.processedScore < race.step ? .5f : 0);
        while (race.processedScore < Math.Min(race.step, m_rtLevels.Count - 1))
        {
            yield return IEHopToNextRow(race.processedScore);
            race.processedScore++;
            DataManager.Instance.Save(now: false);
            m_txtPlayerCount.Text = $"{PlayersStillIn()}";
            yield return Pause.While(() => m_sinkAvatars.Exists(static hole => hole.Owner.ActiveSelf));
        }
        if (race.IsInProgress && mine.Score >= race.goal) yield return Pause.Seconds(HopSeconds); // lets the last one land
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
        var (coins, winners) = Model.ClaimWinStreakRaceReward();
        yield return null; // paying and opening the popup are each work enough for a frame
        Lock(false);
        Back();
        if (winners == null) yield break;
        Model.TrackWinStreakRaceClaim(coins);
        if (ParentPanel?.PushPanelToTop(m_popupWinStreakRaceReward) is not { } popup) yield break;
        popup.Init(coins, winners);
        popup.onDidHide = () =>
        {
            if (Displayed) Back();
        };
    }

    private void ShowFailed(bool failed)
    {
        m_goOn.SetActive(!failed);
        m_failed.SetActive(failed);
        m_soup.Color = failed ? s_dimmed : Color.White;
    }
}
