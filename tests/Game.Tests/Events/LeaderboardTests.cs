/*
 * Tests the weekly contest and the world and country lists, which fill up with bots. Most checks
 * build the same list twice, at another time, after a restart or with new scores, and compare what
 * has to stay the same. The contest tests also move the clock forward and back around a claim, to
 * see that a prize is paid once and that a late start isn't held against the player.
 */
using LiveOps.Config;
using LiveOps.Data;
using LiveOps.UI;
using Vantle;

namespace GameTests;

public sealed class LeaderboardTests : CompetitionSession
{
    [Fact]
    public void ContestBotsNeverLosePointsAndComeFirstAmongEquals()
    {
        // With nine bots and no win yet, the player is last of ten.
        Assert.Equal(10, Model.GetWeeklyContestRecords().mine!.Rank);
        for (var seed = 0; seed < 20; seed++)
        {
            Contest.randomSeed = seed;
            var before = new float[9];
            // Runs from a day before the contest to a day after it, so the scores are also checked
            // outside its limits.
            for (var now = Contest.startAt - Day; now < Contest.endAt + Day; now += 2 * Hour)
            {
                var scores = WeeklyContestBots.CreateWeeklyContestBots(Contest, now, null).Select(bot => bot.Score).ToArray();
                // Compares bot by bot, which works only because the bots come in the same order at
                // each call.
                Assert.All(scores.Zip(before), pair => Assert.True(pair.First >= pair.Second));
                Assert.Contains(0, scores);
                before = scores;
            }
            // After the loop this is the first bot's final score.
            Assert.InRange(before[0], 64, 129);
        }
    }

    /// <summary>They keep their animals while they overtake each other. In a crowd, two may have the same.</summary>
    [Theory]
    [InlineData(9), InlineData(99)]
    public void RivalsCanBeToldApartByTheirAnimals(int rivals)
    {
        using var seeded = Dice.Seeded(5);
        List<LeaderboardRecordData> rows = [new() { Id = "player", IsMyRecord = true, Avatar = 3, Score = 50 }];
        rows.AddRange(Enumerable.Range(1, rivals).Select(static number => BotRecords.Create(number, "GB", [])));
        var animals = Rank();
        Assert.Equal(animals, Rank());
        Assert.Single(rows, static row => row.Avatar == 3);
        // The player takes an animal too, so the rivals must be fewer than the avatars for all to
        // differ.
        if (rivals < AssetsCollection.Instance.avatars.Count) Assert.Distinct(animals);

        // Gives the bots new scores and ranks them, but returns the animals in order of Id, so
        // that a changed place alone makes no difference.
        int[] Rank()
        {
            foreach (var row in rows.Where(static row => row.IsBotRecord())) row.Score = Dice.Range(0, 100);
            LeaderboardRecordData.SortAndRank(rows);
            return [.. rows.OrderBy(static row => row.Id, StringComparer.Ordinal).Select(static row => row.Avatar)];
        }
    }

    [Fact]
    public void ALongGamerTagCanBeReadUnderALevel()
    {
        var row = LeaderboardRecordView_.Build();
        Scenes.Active.Add(Ui.Screen("Screen").With([row.Owner]));
        row.Init(new() { Id = "#1", Name = "iAmHappyBanana" }, isMyRecord: false);
        var name = row.Owner.GetAllInChildren<Label>().Single(static label => label.Owner.Name == "Name");
        // Zero-width spaces are stripped, as they mark only where the name may break.
        Assert.Equal(["iAmHappy", "Banana"], name.Lines.Select(static line => line.Replace("\u200B", "")));
        Assert.InRange(name.ShownSize, 16, 26);
    }

    [Fact]
    public void AContestThatEndedWhileTheGameWasClosedPaysItsFinalPlaceOnce()
    {
        Win(30);
        Assert.Equal(1, Contest.rank);
        // A contest that still runs pays nothing, even to the first.
        Assert.Null(Model.ClaimWeeklyContestRewards());
        KillAndRestart(8 * Day);
        Win();
        // The win after the end isn't added to the finished contest.
        Assert.Equal(30, Contest.score);

        var before = Coins;
        var prize = Assert.Single(Model.ClaimWeeklyContestRewards()!);
        Assert.InRange(prize.value, 40, 100);
        Model.GetWeeklyContestRecords();
        Assert.Null(Model.ClaimWeeklyContestRewards());
        // Putting the clock back into the week already paid must not open the prize again.
        KillAndRestart(-8 * Day);
        Assert.Null(Model.ClaimWeeklyContestRewards());
        Assert.Equal(before + prize.value, Coins);
    }

    [Fact]
    public void NobodyStaysALateStarterWhenTheClockIsPutBack()
    {
        KillAndRestart(13 * Day);
        Win();
        KillAndRestart(-6 * Day);
        Win();
        var rivals = Describe(Model.GetWeeklyContestRecords().records);
        // A joinAt of 0 stands for no late start. The rivals stay the same, so the later start on
        // day 13 no longer counts once the clock is back at day 7.
        Contest.joinAt = 0;
        Assert.Equal(Describe(Model.GetWeeklyContestRecords().records), rivals);
    }

    [Fact]
    public void WithoutServerAndCountryTheListsHoldTheSameBotsInEveryRun()
    {
        var dice = Dice.State;
        var first = Lists();
        // Building the lists must not draw from the shared dice, or other random results would
        // shift.
        Assert.Equal(dice, Dice.State);
        KillAndRestart();
        Assert.Equal(first, Lists());

        string[] Lists()
        {
            string[]? both = null;
            Model.GetAllLeaderboardRecords((world, country, mine) =>
            {
                // The player's record has to be in the world list itself, at the place its rank
                // names.
                Assert.Equal(world!.IndexOf(mine!) + 1, mine!.Rank);
                Assert.InRange(country!.Count, 100, 146);
                Assert.Equal(Enumerable.Range(1, country.Count), country.Select(static row => row.Rank));
                both = [.. Describe(world), .. Describe(country)];
            });
            App.RunUntil(() => both != null, limit: 5);
            return both!;
        }
    }

    [Theory]
    [InlineData(1000, 40, 1050)]
    [InlineData(1000, 500, 1)]
    [InlineData(3, 40, 4)]
    public void APlayerBelowAFullServerListGetsAnEstimatedRank(int rows, int level, int rank)
    {
        var server = Enumerable.Range(0, rows).Select(i => new LeaderboardRecordData { Id = $"u{i}", Score = i <= 500 ? 150 : 50 });
        var mine = new LeaderboardRecordData { Id = "me", Score = level };
        var list = LeaderboardLists.BuildMergedList(server, [new() { Id = "#1", Score = 20 }], 1000, ref mine, "me", eligible: true);
        Assert.Equal((rank, Math.Min(rows + 2, 1000)), (mine.Rank, list.Count));
    }

    [Fact]
    public void TheFastCountOfPlayingTimeAgreesWithTheSlowOne()
    {
        for (var i = 0; i < 200; i++)
        {
            var from = new DateTime(2026, 1, 1).AddSeconds(Dice.Range(0, 9 * Day));
            // The end may lie up to a day before the start, so reversed spans are compared as
            // well.
            var to = from.AddSeconds(Dice.Range(-Day, 25 * Day));
            var days = TimeHelper.GetRandomDayOfWeeks();
            var hours = TimeHelper.GetRandomHours(4);
            Assert.Equal(TimeHelper.CalcSecondsPassed(from, to, days, hours), LeaderboardBots.CalcSecondsPassedFast(from, to, days, hours));
        }
    }
}
