using LiveOps.Data;
using Xunit.Abstractions;

namespace GameTests;

/// <summary>How the shipped sheets treat players of the leagues.</summary>
public sealed class LeagueOddsTests(ITestOutputHelper output) : LeagueSession
{
    private const int Rounds = 100;

    /// <summary>
    /// The player wins ten levels a day and loses one in five; every seventh level is hard. The output shows the places taken in a hundred
    /// rounds.
    /// </summary>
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

    /// <summary>More wins a day may bring stronger bots, but no worse places. In the first weeks the classes have other limits.</summary>
    [Theory, InlineData(7), InlineData(14), InlineData(21), InlineData(60)]
    public void NobodyLosesTheDeliveryCupByPlayingMore(int days)
    {
        const int noise = Rounds / 5;
        const float pointsOfWin = 2.6f; // three levels in ten are hard
        int[]? before = null;
        Data.DataCollection.session.data.days = days;
        for (var winsPerDay = 1; winsPerDay <= 20; winsPerDay++)
        {
            Data.PlayerData.level = days * winsPerDay;
            if (!Delivery.IsUnlocked) continue;
            var score = (int)(DeliveryChampModel.WINDOW_DAYS * winsPerDay * pointsOfWin);
            var places = Enumerable.Range(0, Rounds).Select(_ => FinalPlace(score)).ToArray();
            int[] reached = [.. new[] { 1, 3, 10 }.Select(place => places.Count(taken => taken <= place))];
            output.WriteLine($"{winsPerDay} wins a day: first {reached[0]}, podium {reached[1]}, prize {reached[2]}");
            Assert.All(reached.Zip(before ?? reached), each => Assert.InRange(each.First, each.Second - noise, Rounds));
            before = reached;
        }
    }

    /// <summary>Where this score ends in a new round of deliveries.</summary>
    private static int FinalPlace(int score)
    {
        Delivery.ForceReset();
        Delivery.SetEndTime(-1);
        Delivery.SetScore(score);
        return Delivery.Round.rank;
    }
}
