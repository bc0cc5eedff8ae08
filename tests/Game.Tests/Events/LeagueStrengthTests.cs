/*
 * Checks how strong the rivals are that a player gets, from days played, level and money spent,
 * and that a tie goes to the player. The tests write these figures straight into the saved player
 * data and then ask the league models for a pool, group or configuration. Enter comes first where
 * the blitz must have a round, because a restart would otherwise follow the values set.
 */
using LiveOps.Data;

namespace GameTests;

/// <summary>Which bots a player meets in a league, and how they are ranked.</summary>
public sealed class LeagueStrengthTests : LeagueSession
{
    private static void SetDaysPlayed(int days) => Data.DataCollection.session.data.days = days;

    // The deliveries' weeks begin one day later than those of the blitz.
    [Theory]
    [InlineData(0, 10, 4, 3)]
    [InlineData(6, 10, 1, 1)]
    [InlineData(6, 2, 4, 4)]
    [InlineData(7, 10, 2, 1)]
    [InlineData(7, 5, 3, 2)]
    [InlineData(14, 5, 2, 3)]
    [InlineData(14, 2, 3, 4)]
    [InlineData(21, 5, 3, 2)]
    [InlineData(60, 6, 2, 2)]
    [InlineData(60, 1, 4, 4)]
    public void TheBotsFollowThePlayersPace(int days, int levelsPerDay, int pool, int group)
    {
        SetDaysPlayed(days);
        // The pace is the level divided by the days, so 7 days at 10 levels make level 70. With 0
        // days the level is 0 too, whatever pace is given.
        Data.PlayerData.level = days * levelsPerDay;
        Assert.Equal((pool, group), (Blitz.DeterminePool_ByDayActive(), Delivery.DetermineBotGroup()));
    }

    [Theory, InlineData(6, 50, 0, 1), InlineData(7, 50, 0, 2), InlineData(6, 5, 0, 3), InlineData(7, 5, 0, 4), InlineData(7, 50, 3, 3)]
    public void ThePoolBySpendingNeverFallsBelowTheLastOne(int days, int revenue, int lastPool, int pool)
    {
        Enter(blitz: true);
        // Joining matters, since a player's first blitz gets pool 2 whatever was spent.
        Blitz.JoinBlitz();
        SetDaysPlayed(days);
        Data.PlayerData.totalIAPRevenue = revenue;
        // The last pool is a lower bound: 7 days with 50 spent give pool 2, but after pool 3 the
        // answer stays 3.
        Blitz.data.pool = lastPool;
        Assert.Equal(pool, Blitz.DeterminePool_ByIAP());
    }

    [Theory, InlineData(0), InlineData(100)]
    public void AFirstBlitzMeetsTheSecondPoolWhateverThePlayerHasSpent(int revenue)
    {
        Enter(blitz: true);
        Blitz.Report(Analytics.Feature_EVENTS_TRACK.ACTION_NAME._impression); // asking for the number of rounds counts none
        Data.PlayerData.totalIAPRevenue = revenue;
        Assert.Equal(2, Blitz.DeterminePool_ByIAP());
    }

    [Fact]
    public void AGroupOffersItsOwnConfigurationsButNotTheLastOne()
    {
        // Group 2 consists of 4, 5 and 6, and 5 was used last. Fifty draws make it all but certain
        // that both others turn up.
        var picks = Enumerable.Range(0, 50).Select(static _ => DeliveryChampModel.PickConfigInGroup(2, 5));
        Assert.Equal([4, 6], picks.Distinct().Order());
    }

    [Theory, InlineData(true), InlineData(false)]
    public void ThePlayerWinsATie(bool blitz)
    {
        var league = Enter(blitz)();
        league.SetScore((int)league.GetRecords().all![0].Score);
        Assert.Equal(1, league.Round.rank);
    }
}
