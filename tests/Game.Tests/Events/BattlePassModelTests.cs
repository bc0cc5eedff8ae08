/*
 * Plays battle pass seasons through kills, payments and clocks that are wrong, and checks that XP,
 * rewards and a bought pass end up in the right season once. Launch opens the shop, sets the level
 * that unlocks the pass and hands over the config. Relaunch kills the app, moves the clock by some
 * days, forwards or back, and launches again, whereas App.Skip and TurnClock change the time under
 * a running game. Many tests go away and come back by the same number of days, since a season that
 * was left has to return as it was.
 */
using Desktop.Store;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Stages;
using Vantle;

namespace GameTests;

public sealed class BattlePassModelTests : ShopSession
{
    /// <summary>
    /// One number stands for both the avatar and the frame that come with the pass.
    /// </summary>
    private const int PassAvatar = 11;

    /// <summary>
    /// Looks the model up anew on each use, so a test doesn't hold on to the object from before a
    /// restart.
    /// </summary>
    private static BattlePassModel Pass => Data.DataCollection.battlePass;
    /// <summary>
    /// What a bought pass gives, as one value to compare: (8, true, true) while it holds, and (5,
    /// false, false) without it.
    /// </summary>
    private static (int, bool, bool) Perks =>
        (Data.PlayerData.MaxLive, Data.PlayerData.IsAvatarUnlocked(PassAvatar), Data.PlayerData.IsAvatarFrameUnlocked(PassAvatar));

    private void Launch(TestStoreAnswer answer = TestStoreAnswer.Pay)
    {
        StartShop(answer);
        // The level comes before the config, because below it the pass is locked and takes no XP.
        Data.PlayerModel.SetLevel(BattlePassStages.Level);
        Pass.OnRemoteConfigFetched();
    }

    private void Relaunch(double daysLater)
    {
        KillAndRestart(daysLater * Day);
        Launch();
    }

    /// <param name="date">What the wall clock shows.</param>
    private void StartAt(DateTime date) =>
        Relaunch((DateTime.SpecifyKind(date, DateTimeKind.Local).ToUniversalTime() - Time.UtcNow).TotalDays);

    /// <summary>
    /// Makes an order without paying for it. Tests pass it to Buy, or put it among the pending
    /// orders to stand for a payment that is not granted yet.
    /// </summary>
    private static PendingIapOrder PassOrder(string pack = BattlePassModel.MarketPassId, int bonusLevel = 0) =>
        PendingIapOrder.For(Sheets.GetShopItem(pack)!, IapGrantKind.BattlePass, BattlePassModel.Placement, bonusLevel);

    [Theory]
    [InlineData(99, 1, 0)]
    [InlineData(100, 2, 0)]
    [InlineData(260, 3, 100)]
    [InlineData(int.MaxValue, 3, 1000)]
    public void XPClimbsTheLadderAndThenFillsTheBank(int xp, int level, int bank)
    {
        Launch();
        // Level 3 is reached at 100 + 150 = 250 XP, and each point beyond it puts 10 into the
        // bank: 260 XP leave 100 there. The bank is full at 1000, so the total stops at 350 even
        // for the largest int.
        Pass.BPConfig.levels = [new() { level = 1 }, new() { level = 2, point = 100 }, new() { level = 3, point = 150 }];
        Assert.Equal(level - 1, Pass.AddXP(xp));
        Assert.Equal(
            new { CurrentLevel = level, BonusBankValue = bank, TotalXP = Math.Min(xp, 350) },
            new { CurrentLevel = Pass.data.currentLevel, BonusBankValue = Pass.data.bonusBankValue, TotalXP = Pass.data.totalXP });
    }

    [Fact]
    public void RungsOfALongerLadderOutlastAStartThatDoesNotKnowThem()
    {
        Launch();
        var shipped = Pass.BPConfig.levels;
        // Two rungs more than the game ships with, as a fetched config could bring. The relaunch
        // goes back to the shipped ladder.
        BattlePassLevelConfig[] longer =
            [.. shipped, new() { level = shipped.Length + 1, point = 100 }, new() { level = shipped.Length + 2, point = 100 }];
        Pass.BPConfig.levels = longer;
        Pass.AddXP(Pass.GetXPCap());
        Data.SaveNow();
        Relaunch(0);
        Assert.Equal(shipped.Length, Pass.data.currentLevel);
        // Gaining XP while the two rungs are unknown must not cut the saved total down to the
        // shorter ladder. Once they are back, the level is again the highest.
        Pass.AddXP(1);
        Pass.BPConfig.levels = longer;
        Pass.OnRemoteConfigFetched();
        Assert.Equal(longer.Length, Pass.data.currentLevel);
    }

    [Fact]
    public void WinsGiveXPByDifficultyOnceThePassIsUnlocked()
    {
        Launch();
        Pass.BPConfig.hardPoint = 10;
        Pass.BPConfig.superHardPoint = 100;
        foreach (var difficulty in (string[])["Normal", "Hard", "SuperHard"]) EventDispatcher.Raise(new LevelWonEvent(difficulty));
        Data.PlayerModel.SetLevel(BattlePassStages.Level - 1);
        EventDispatcher.Raise(new LevelWonEvent("Normal"));
        // 1 for the normal win, 10 for the hard and 100 for the very hard one. The win below the
        // unlocking level adds nothing.
        Assert.Equal(111, Pass.data.totalXP);
    }

    [Fact]
    public void TheFirstWinOfAMonthCountsForItsSeasonAlsoInAGameThatStayedOpen()
    {
        Launch();
        Pass.AddXP(300);
        // The app is not restarted here, so the win itself has to open the new season. The old 300
        // XP don't count in it, but what they earned is still owed.
        App.Skip(31 * Day);
        EventDispatcher.Raise(new LevelWonEvent("Normal"));
        Assert.Equal(
            new { TotalXP = Pass.BPConfig.defaultPoint, IsEventActivated = true, OwesRewards = true },
            new { TotalXP = Pass.data.totalXP, Pass.IsEventActivated, Pass.OwesRewards });
    }

    [Fact]
    public void ARungPaysOnceASeasonThroughAKillAndAClockSetBack()
    {
        Launch();
        var before = Coins;
        // Rung 2 is not reached and the premium side is not bought, so both claims are refused.
        // The free side of rung 1 is the one that pays.
        Assert.Null(Pass.ClaimLevel(2, premium: false));
        Assert.Null(Pass.ClaimLevel(1, premium: true));
        Assert.NotNull(Pass.ClaimLevel(1, premium: false));
        // Goes back and forth between two months. The earlier month is a season of its own and
        // pays on the first visit, while later visits to either find their rung claimed. That
        // makes two payments of 40 coins.
        foreach (var (days, isNewSeason) in ((int, bool)[])[(0, false), (-30, true), (30, false), (-30, false), (30, false)])
        {
            Relaunch(days);
            Assert.Equal((true, isNewSeason), (Pass.IsEventActivated, Pass.ClaimLevel(1, premium: false) != null));
        }
        Assert.Equal(before + 2 * 40, Coins);
    }

    [Theory]
    [InlineData(24, true)]
    [InlineData(28, false)]
    [InlineData(365, false)]
    public void ThePerksGoWithTheSeasonAndANewMonthWipesTheLadder(int days, bool isSameSeason)
    {
        Launch();
        // The two bonus levels lift the pass from level 1 to 3.
        Buy(PassOrder(BattlePassModel.UltimatePassId, bonusLevel: 2));
        Assert.Equal((3, (8, true, true)), (Pass.data.currentLevel, Perks));
        Assert.Null(Pass.UnlockPremium(2));

        Relaunch(days);
        // The perks are gone in both cases. After 24 days the season has ended but keeps its
        // ladder and premium side until the month is over; later starts find a new ladder at level
        // 1.
        Assert.Equal((5, false, false), Perks);
        Assert.Equal(
            new { IsEventEnded = isSameSeason, IsPremiumUnlocked = isSameSeason, CurrentLevel = isSameSeason ? 3 : 1 },
            new { Pass.IsEventEnded, Pass.IsPremiumUnlocked, CurrentLevel = Pass.data.currentLevel });
    }

    [Theory]
    [InlineData(30), InlineData(200), InlineData(-200)]
    public void ABoughtPassSurvivesAStartWithAWrongClock(int days)
    {
        Launch();
        Buy(PassOrder(BattlePassModel.UltimatePassId, bonusLevel: 2));
        Pass.ClaimLevel(1, premium: false);
        Relaunch(days);
        // The start in another month sees a fresh season without the pass. Coming back must
        // restore the bought one together with its claims, or rung 1 would pay twice.
        Assert.Equal((false, 1), (Pass.IsPremiumUnlocked, Pass.data.currentLevel));
        Relaunch(-days);
        Assert.Equal(
            new { IsEventActivated = true, IsPremiumUnlocked = true, CurrentLevel = 3, Perks = (8, true, true) },
            new { Pass.IsEventActivated, Pass.IsPremiumUnlocked, CurrentLevel = Pass.data.currentLevel, Perks });
        Assert.Null(Pass.ClaimLevel(1, premium: false));
    }

    [Theory]
    [InlineData(24, true), InlineData(24, false), InlineData(30, true), InlineData(-30, true)]
    public void ABoughtPassHasItsGoodsBackWhenAWrongClockIsPutRight(int days, bool restarts)
    {
        Launch();
        Buy(PassOrder());
        // The first turn takes the perks away and the second gives them back. The number of lives
        // is checked too: it falls to 5 with the maximum and returns to 8, so the player is not
        // left with fewer than he had.
        foreach (var turn in (int[])[days, -days])
        {
            Data.SaveNow();
            if (restarts) Relaunch(turn);
            else TurnClock(turn * Day);
            Assert.Equal(turn == days ? ((5, false, false), 5) : ((8, true, true), 8), (Perks, Data.PlayerData.live));
        }
    }

    /// <summary>The time service, or the player, puts it right, or wrong for a while.</summary>
    [Theory]
    [InlineData(30), InlineData(-30), InlineData(400)]
    public void ABoughtPassFollowsAClockThatIsSetWhileTheGameRuns(int days)
    {
        Launch();
        Buy(PassOrder());
        // Unlike after a restart in another month, the bought pass stays open on both turns when
        // the clock is set under the running game. The start 31 days later shows that it didn't
        // become a second season.
        foreach (var turn in (int[])[days, -days])
        {
            TurnClock(turn * Day);
            Assert.Equal((true, true, (8, true, true)), (Pass.IsEventActivated, Pass.IsPremiumUnlocked, Perks));
        }
        Relaunch(31);
        Assert.False(Pass.IsPremiumUnlocked);
    }

    [Theory]
    [InlineData(0), InlineData(30 * Day)]
    public void AClockThatIsAMinuteSlowAtTheEndOfTheMonthGivesNoSecondSeason(int secondsAsleep)
    {
        Launch();
        Buy(PassOrder());
        // Stops half a minute before the month ends. Turning the clock 90 seconds on then lands
        // about a minute into a new month, also after 30 days of sleep, and the season there has
        // to be open but not paid.
        App.Skip((new DateTime(2025, 3, 31, 23, 59, 30, DateTimeKind.Local).ToUniversalTime() - Time.UtcNow).TotalSeconds);
        App.Run(1);
        Sleep(secondsAsleep);
        TurnClock(90);
        Assert.Equal((true, false), (Pass.IsEventActivated, Pass.IsPremiumUnlocked));
    }

    [Theory]
    [InlineData(1), InlineData(-1)]
    public void ABoughtPassOutlastsStartsInAnyNumberOfOtherMonths(int direction)
    {
        Launch();
        Buy(PassOrder());
        for (var month = 0; month < 40; month++) Relaunch(direction * 31);
        // One jump undoes all forty starts. The bounds below show that old rounds are thinned out
        // meanwhile, to at most 33 with at most 5 of them saved in full, so the bought season has
        // to be among those that are kept.
        Relaunch(direction * -31 * 40);
        Assert.Equal((true, true, (8, true, true)), (Pass.IsEventActivated, Pass.IsPremiumUnlocked, Perks));
        var kept = Data.DataCollection.pastRounds.data.rounds;
        Assert.InRange(kept.Count(static round => round.feature == LiveOpsFeature.BattlePass), 1, 33);
        Assert.InRange(kept.Count(static round => round is { feature: LiveOpsFeature.BattlePass, saved.Length: > 0 }), 1, 5);
    }

    [Theory]
    [InlineData(24, 4)]
    [InlineData(28, 0)]
    public void APaymentThatIsGrantedAfterItsSeasonBuysTheNext(int daysToGrant, int daysToNextSeason)
    {
        Launch();
        var order = PassOrder();
        // Puts a paid order straight into the saved data, as if the game had been closed between
        // the payment and its grant. The next start grants it.
        order.transactionId = "paid";
        Data.PlayerData.pendingIapOrders.Add(order);
        Data.SaveNow();

        // With 24 days the grant falls after the season's end, and the pass opens 4 days later.
        // With 28 the new season is already there and takes it at once.
        Relaunch(daysToGrant);
        Relaunch(daysToNextSeason);
        Assert.Equal(
            new { IsEventActivated = true, IsPremiumUnlocked = true, Perks = (8, true, true) },
            new { Pass.IsEventActivated, Pass.IsPremiumUnlocked, Perks });
        Relaunch(31);
        Assert.False(Pass.IsPremiumUnlocked);
    }

    /// <summary>The payment came after the 28th. The next month's first win comes in each frame of its first second.</summary>
    [Fact]
    public void APaymentThatWaitsOpensTheSeasonInWhateverFrameThatBegins()
    {
        Launch();
        // The kind has to be Local, because the season follows the local calendar and GoTo
        // converts to UTC. AddDays and AddMonths keep the kind.
        var month = new DateTime(2025, 4, 1, 0, 0, 0, DateTimeKind.Local);
        // Each round delays the win by one more frame. Moving on by two months lets the season
        // paid for in one round end before the next payment.
        for (var frame = 0; frame < 66; frame++, month = month.AddMonths(2))
        {
            GoTo(month.AddDays(-2));
            Buy(PassOrder());
            GoTo(month.AddSeconds(-1.5));
            App.RunUntil(() => Time.UtcNow >= month.ToUniversalTime());
            for (var i = 0; i < frame; i++) App.Step();

            EventDispatcher.Raise(new LevelWonEvent("Normal"));
            // Checks after each of 70 steps, not just at the end, so a pass that shuts for a
            // single frame is caught too.
            for (var i = 0; i < 70; i++, App.Step())
                Assert.True(Pass is { IsEventActivated: true, IsPremiumUnlocked: true }, $"Shut {i} frames after a win in frame {frame}");
        }

        void GoTo(DateTime date)
        {
            App.Skip((date.ToUniversalTime() - Time.UtcNow).TotalSeconds);
            App.Step();
        }
    }

    /// <summary>By how many days the clock is wrong at each start. -20160 leads to 1970, which a flat battery shows.</summary>
    private static readonly int[][] s_clocks =
        [[0], [0, 14, 0], [0, 31, 0], [0, 150, 0], [0, -31, 0], [0, -400, 0], [0, 40, 0, -31, 0, 150, -60, 0], [-20160, 0, -20160]];

    public static TheoryData<int[], int, int, int> Payments()
    {
        // Each clock series is paid for at each of its starts, on the 15th, within the season, and
        // on the 29th, after its end. With 27 starts that makes 54 cases. The remainder spreads 0
        // to 2 months of absence over them without multiplying their number.
        var payments = new TheoryData<int[], int, int, int>();
        foreach (var clocks in s_clocks)
            for (var start = 0; start < clocks.Length; start++)
                foreach (var day in (int[])[15, 29])
                    payments.Add(clocks, start, day, start % 3);
        return payments;
    }

    /// <summary>The pass is paid for at one of the starts, on a day that the clock shows right or wrong. Then months pass.</summary>
    [Theory, MemberData(nameof(Payments))]
    public void APaymentOpensOneSeasonWhateverTheClockHasShown(int[] wrong, int paidAt, int day, int monthsAway)
    {
        Launch();
        var today = new DateTime(2025, 3, day, 12, 0, 0);
        // Holds the start times of the seasons seen open with a pass. A season met at several
        // starts counts once, so a single entry means that the payment opened exactly one.
        var open = new HashSet<int>();
        for (var i = 0; i < wrong.Length; i++)
        {
            // The added hours keep true time moving on from start to start, whatever the clock
            // shows.
            StartAt(today.AddDays(wrong[i]).AddHours(i));
            if (i == paidAt) Buy(PassOrder());
            // What opens under a wrong clock is left out. The result is judged on the days when
            // the clock is right.
            if (wrong[i] == 0) Count();
        }
        for (var month = 1 + monthsAway; month < 10; month++)
        {
            StartAt(new DateTime(2025, 3, 5, 12, 0, 0).AddMonths(month));
            Count();
        }
        Assert.Single(open);

        void Count()
        {
            if (Pass is { IsEventActivated: true, IsPremiumUnlocked: true }) open.Add(Pass.data.timer.startAt);
        }
    }

    /// <summary>The wrong start follows closely on the last one of the month before, so that month seems to be right.</summary>
    [Fact]
    public void ABoughtPassSurvivesAStartWithAClockThatIsAFewDaysSlow()
    {
        Launch();
        // Counted in days from the launch, the starts are at 23, 27.5, 23.1 and 30.1. The wrong
        // one comes just a tenth of a day after the last right one of its month.
        Relaunch(23);
        Relaunch(4.5);
        Buy(PassOrder());
        Relaunch(-4.4);
        Relaunch(7);
        Assert.Equal((true, true, (8, true, true)), (Pass.IsEventActivated, Pass.IsPremiumUnlocked, Perks));
        Relaunch(31);
        Assert.False(Pass.IsPremiumUnlocked);
    }

    [Fact]
    public void ABoughtPassSurvivesAFlightBackIntoTheMonthBefore()
    {
        using var tokyo = new LocalZone("Asia/Tokyo");
        Launch();
        StartAt(new(2026, 2, 27, 12, 0, 0));
        StartAt(new(2026, 3, 1, 10, 0, 0));
        Buy(PassOrder());
        // Ten in the morning in Tokyo is 17:00 on the day before in Los Angeles. The next start at
        // 20:00 is therefore three hours later in true time, although the local calendar has gone
        // back to February.
        using var losAngeles = new LocalZone("America/Los_Angeles");
        StartAt(new(2026, 2, 28, 20, 0, 0));
        StartAt(new(2026, 3, 1, 9, 0, 0));
        Assert.Equal((true, true, (8, true, true)), (Pass.IsEventActivated, Pass.IsPremiumUnlocked, Perks));
    }

    /// <summary>
    /// A machine whose battery is flat begins with the same date each time, and the time service puts it right. The game may have seen that
    /// date long ago.
    /// </summary>
    [Theory]
    [InlineData(1970, false), InlineData(2020, false), InlineData(2020, true)]
    public void APaymentOpensOneSeasonWhenEachStartBeginsInTheSameWrongMonth(int year, bool knowsIt)
    {
        Launch();
        // Visits the wrong month once before all else, so that its season is already on record
        // when the later starts land there.
        if (knowsIt) StartAt(new(year, 1, 1, 0, 5, 0));
        for (var month = 3; month < 9; month++) StartAt(new(2025, month, 10, 12, 0, 0));
        Buy(PassOrder());
        var open = new List<int>();
        for (var month = 8; month <= 12; month++)
        {
            StartAt(new(year, 1, 1, 0, 5, 0));
            // Puts the clock right under the running game, as the time service would. Even from
            // 1970 this is less than 1.8 billion seconds, which fits an int.
            TurnClock((int)(new DateTime(2025, month, 20, 12, 0, 0, DateTimeKind.Local).ToUniversalTime() - Time.UtcNow).TotalSeconds);
            if (Pass is { IsEventActivated: true, IsPremiumUnlocked: true }) open.Add(month);
        }
        // Bought in month 8, the pass has to be open there and in none of the four months after
        // it, though each start goes through the wrong month first.
        Assert.Equal([8], open);
    }

    /// <summary>It noted a payment after the 28th in the season's record, which may lie among those that the clock has left.</summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void APaymentThatAnEarlierVersionHasNotedOpensTheNextSeason(bool wasLeft)
    {
        Launch();
        Relaunch(24);
        if (wasLeft)
        {
            // Going to the month before moves the season into the past rounds, so the note is
            // written into its saved text there. Otherwise it is loaded into the live season.
            Relaunch(-31);
            var season = Data.DataCollection.pastRounds.data.rounds.Find(static round => round.feature == LiveOpsFeature.BattlePass)!;
            season.saved = Note(season.saved);
            Data.SaveNow();
            Relaunch(31);
        }
        else Pass.data.Load(Note(Pass.data.ToJson()));
        Data.SaveNow();
        Relaunch(7);
        // The noted payment opens the next season with its two bonus levels, 1 + 2 = 3, and the
        // month after that is not paid.
        Assert.Equal((true, 3), (Pass is { IsEventActivated: true, IsPremiumUnlocked: true }, Pass.data.currentLevel));
        Relaunch(31);
        Assert.False(Pass.IsPremiumUnlocked);

        // Replaces plain text, so it depends on the names and order of the saved fields. If those
        // change, nothing is replaced and no pass opens.
        static string Note(string season) => season.Replace("\"premiumUnlocked\":false", "\"premiumUnlocked\":true")
            .Replace("\"premiumCarried\":false,\"carriedBonusLevel\":0", "\"premiumCarried\":true,\"carriedBonusLevel\":2");
    }

    [Fact]
    public void TheEndPaysWhatWasLeftWithTheBankOnce()
    {
        Launch();
        Pass.AddXP(10_000);
        Buy(PassOrder(BattlePassModel.UltimatePassId, bonusLevel: 2));
        var before = Coins;
        // All coins come in one row, so its value has to equal what the purse gained. The bank is
        // paid by the same call.
        var coins = Assert.Single(Pass.ClaimAllAvailableRewards(), static row => row is { type: IDs.RwType.r_Currency, id: IDs.c_Coin });
        Assert.Equal((before + coins.value, true), (Coins, Pass.data.bonusClaimed));

        // Claims must outlast a restart: a second call finds nothing to pay, and the count of open
        // rewards is 0.
        Relaunch(0);
        Assert.Empty(Pass.ClaimAllAvailableRewards());
        Assert.Equal(0, Pass.GetClaimableRewardCount());
    }
}
