using LiveOps.Data;
using Xunit.Abstractions;

namespace GameTests;

/// <summary>
/// How the shipped sheets treat a player who wins ten levels a day and loses one in five; every seventh level is hard. The output
/// shows the places taken in a hundred rounds.
/// </summary>
public sealed class LeagueOddsTests(ITestOutputHelper output) : LeagueSession
{
    private const int Rounds = 100;

    [Theory, InlineData(true), InlineData(false)]
    public void APrizeIsWithinReachButTheFirstPlaceIsNotSure(bool blitz)
    {
        var luck = new RandomSource(5);
        ILeagueModel league = blitz ? Blitz : Delivery;
        List<int> places = [];
        while (places.Count < Rounds)
        {
            for (var wins = 0; wins < 10;)
            {
                if (luck.Value < .2f) Blitz.OnLevelLost();
                else if (blitz) Blitz.AddScore(isHard: ++wins % 7 == 0);
                else Delivery.AddScore(isHard: ++wins % 7 == 0);
            }
            Data.PlayerData.level += 10;
            Wait(Day);
            league.UpdateTimers(0, realTime: false);
            if (league.Round.State == LeagueData.State_.Finished) places.Add(league.Round.rank);
            league.ClaimRankRewards();
            league.StartNextRoundAfterEnd();
        }
        output.WriteLine(string.Join(", ", places.Order().CountBy(place => place).Select(each => $"place {each.Key}: {each.Value}")));
        Assert.InRange(places.Count(place => place == 1), 3, 50);
        Assert.InRange(places.Count(place => league.GetRankRewards(place) != null), 50, Rounds);
    }
}
