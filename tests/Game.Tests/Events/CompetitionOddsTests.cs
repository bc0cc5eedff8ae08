/*
 * Plays a hundred rounds of three contests with a simulated player and checks how often first
 * place falls to that player. The two races share PlayRounds, which goes through days of play and
 * calls the given action before each level and once after the last, so that the action can record
 * a decided round and start the next. The weekly contest has its own loop. Places gather in
 * _places, which Report prints and judges.
 */
using LiveOps.Data;
using Xunit.Abstractions;

namespace GameTests;

/// <summary>
/// How the shipped sheets treat a player who wins ten levels a day in one sitting, needs one to three minutes for a level and
/// loses one in five. The output shows the places taken in a hundred rounds.
/// </summary>
public sealed class CompetitionOddsTests(ITestOutputHelper output) : CompetitionSession
{
    private const int Rounds = 100;
    private const int SecondsBetweenLevels = 15;

    /// <summary>
    /// The fixed seed gives the player the same level times and losses in each run.
    /// </summary>
    private readonly RandomSource _luck = new(5);
    private readonly List<int> _places = [];

    [Fact]
    public void TheRaceIsWonOftenButNotAlways() => PlayRounds(leastFirsts: 20, mostFirsts: 80, () =>
    {
        var place = Model.GetRaceRecords().mine!.Rank;
        if (Round.State == RaceRoundData.State_.Finished)
        {
            _places.Add(place);
            Model.EndRound();
        }
        if (!Round.IsInProgress) Model.StartNewRound();
    });

    /// <summary>1 stands for the goal, 2 for a fall.</summary>
    [Fact]
    public void TheWinStreakRaceIsWonNowAndThen() => PlayRounds(leastFirsts: 10, mostFirsts: 60, () =>
    {
        // A score below the step tells of a fall, so the race is decided either way.
        if (Streak.IsInProgress && (Streak.Won() || Streak.score < Streak.step))
        {
            _places.Add(Streak.Won() ? 1 : 2);
            Model.LoseWinStreakRaceReward();
        }
        if (!Streak.IsInProgress && Streak.newRoundCountdown <= 0) Model.StartNewWinStreakRace();
    });

    [Fact]
    public void TheWeeklyContestEndsOnThePodiumButSeldomOnTop()
    {
        while (_places.Count < Rounds)
        {
            Win(7 * 10);
            Wait(7 * Day);
            _places.Add(Model.GetWeeklyContestRecords().mine!.Rank);
            Model.CreateWeeklyContest();
        }
        Report(leastFirsts: 0, mostFirsts: 20);
        Assert.InRange(_places.Count(place => place <= 3), 80, Rounds);
    }

    private void PlayRounds(int leastFirsts, int mostFirsts, Action atHome)
    {
        while (_places.Count < Rounds)
        {
            var played = 0;
            for (var wins = 0; wins < 10;)
            {
                atHome();
                var seconds = _luck.Range(60, 180);
                played += seconds + SecondsBetweenLevels;
                Wait(seconds + SecondsBetweenLevels);
                if (_luck.Value < .2f)
                {
                    Lose();
                    continue;
                }
                Data.PlayerData.AddLevelFinishTime(seconds);
                Win();
                wins++;
            }
            atHome();
            // Ten wins need about 12.5 tries of some 135 seconds, roughly half an hour. Skipping
            // the rest lets the next sitting start a full day after this one.
            Wait(Day - played);
        }
        Report(leastFirsts, mostFirsts);
    }

    private void Report(int leastFirsts, int mostFirsts)
    {
        // The last day is played to its end and may add a place too many, so the surplus is cut
        // off.
        var places = _places[..Rounds];
        output.WriteLine(string.Join(", ", places.Order().CountBy(place => place).Select(each => $"place {each.Key}: {each.Value}")));
        Assert.InRange(places.Count(place => place == 1), leastFirsts, mostFirsts);
    }
}
