/*
 * Checks what players are given and when: direct rewards, owed race prizes, timed gifts, daily
 * rewards, chests, the weekly collection and purchases. Most tests open a feature in the remote
 * config, feed points, levels or time into the models, claim, and then compare the claim's result
 * with the player's data. Features have to be opened first, because the daily rewards and the
 * collection give nothing while theirs is closed. Time passes either through App, which moves the
 * whole game, or through direct OnUpdate calls on one model.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;

namespace GameTests;

public sealed class RewardTests : PlayerSession
{
    private static LiveOpsOperationConfigCollection Operations => Data.RemoteConfig.live_ops_operation.value;

    /// <summary>
    /// Sets both level limits to 1, the level of a new player, so that the feature is available
    /// without playing up to it.
    /// </summary>
    private static void Open(LiveOpsOperationConfig feature)
    {
        feature.enabled = true;
        feature.teaseLevel = 1;
        feature.unlockLevel = 1;
    }

    /// <summary>
    /// The short run after the skip gives the game frames in which to notice the new date.
    /// </summary>
    private void NextDay()
    {
        App.Skip(86400);
        App.Run(.1f);
    }

    [Fact]
    public void EveryKindOfRewardArrives()
    {
        var given = Data.RewardModel.ClaimRewards("test", "_gift",
            new(IDs.RwType.r_Currency, IDs.c_Coin, 30),
            new(IDs.RwType.r_RandomBooster, 0, 3),
            new(IDs.RwType.r_PowerUp, IDs.p_Wand, 2),
            new(IDs.RwType.r_InfDuration, IDs.inf_Live, 900),
            new(IDs.RwType.r_NoAds, 0, 0));
        // The random boosters come back as concrete ones: the types may differ from run to run, so
        // only the sum of 3 is checked, both in the answer and in the player's data.
        Assert.Equal(3, given.Where(static r => r.type == IDs.RwType.r_Booster).Sum(static r => r.value));
        Assert.Equal(3, Data.PlayerData.boosters.Sum(static b => b.v));
        // A new player already owns 3 wands, hence 3 + 2, but no coins.
        Assert.Equal((30, 3 + 2, 900, true), (Coins, Data.PlayerModel.GetPowerUp(IDs.PowerUp.p_Wand), Data.InfLiveTime, Data.IsRemoveAds));
        Assert.DoesNotContain(given, static r => r.type == IDs.RwType.r_RandomBooster);

        foreach (var type in Enum.GetValues<IDs.RwType>())
            if (type != IDs.RwType.r_MaxLive) Data.RewardModel.ClaimRewards("test", "_gift", new LiveOps.Config.RewardConfig(type, 1, 1));

        // A random reward of zero boosters has nothing to draw, and the very same array is handed
        // back, which Assert.Same checks by reference.
        LiveOps.Config.RewardConfig[] nothing = [new(IDs.RwType.r_RandomBooster, 0, 0)];
        Assert.Same(nothing, Data.RewardModel.ClaimRewards("test", "_gift", nothing));
    }

    [Fact]
    public void AnAvatarFrameIsWonOnceAndThenItsPrizeGoesWithoutIt()
    {
        var prize = FirstPrize();
        // Both weeks are owed before either is paid, so the frame is listed in both debts, as it
        // was not yet owned when the prize was read.
        for (var week = 0; week < 2; week++) Data.DataCollection.pastRounds.Owe(LiveOpsFeature.Race, "race", prize);
        var paid = Data.DataCollection.pastRounds.Pay(static _ => true);
        // Paying merges equal rewards: the coins of both weeks add up to 320, while the frame is
        // paid as 1 and not as 2.
        Assert.Equal([(IDs.RwType.r_Currency, 320), (IDs.RwType.r_AvatarFrame, 1)], paid.Select(static row => (row.type, (int)row.value)));
        KillAndRestart();
        Assert.True(Data.PlayerData.IsAvatarFrameUnlocked(4));
        Assert.Equal([IDs.RwType.r_Currency], FirstPrize().Select(static row => row.type));

        static LiveOps.Config.RewardConfig[] FirstPrize() => Data.CompetitionModel.GetRaceReward(round: 1, rank: 1);
    }

    [Fact]
    public void TheFreeGiftReturnsAfterAnHourOfPlayAndTheVideosAfterADay()
    {
        var online = Data.RewardModel.data.onlineRw;
        Play(1);
        Data.RewardModel.ClaimOnlineReward(0);
        Data.RewardModel.ClaimOnlineReward(2);
        Play(3599);
        // The free gift's hour has 1 of its 3600 seconds left, and the last claimed index is still
        // 2.
        Assert.Equal((1, 2), (online.CountdownFree, online.lastRwIdx));
        Play(86400 - 3599);
        Assert.Equal(
            new { CountdownFree = 0, LastRwIdx = 0, Countdown = 86400 },
            new { online.CountdownFree, LastRwIdx = online.lastRwIdx, online.Countdown });

        static void Play(int seconds)
        {
            // Each call counts as one second. The extra thousandth keeps a step from falling short
            // of a full second and is not carried over: 3599 calls pass about 3602.6 seconds, yet
            // one second of the hour remains.
            for (var i = 0; i < seconds; i++) Data.RewardModel.OnUpdate(1.001f);
        }
    }

    [Fact]
    public void ThreeWeeksOfDailyRewardsTakeTurnsAndEachDayPaysOnce()
    {
        Assert.Null(Data.RewardModel.GetDailyRewards().Today);
        Open(Operations.dailyRewards);
        // 22 claims are three groups of seven days and one more: claim 13 is group 2, day 7, and
        // claim 21 is group 1, day 1 again.
        for (var claim = 0; claim < 22; claim++)
        {
            var (_, claimed, today) = Data.RewardModel.GetDailyRewards();
            Assert.Equal((claim / 7 % 3 + 1, claim % 7 + 1), (today!.group, today.day));
            Assert.Equal(claim % 7, claimed.Count(static c => c));
            Assert.NotNull(Data.RewardModel.ClaimDailyReward(today));
            // A second claim on the same day returns null and leaves the number of claimed days as
            // it was.
            Assert.Null(Data.RewardModel.ClaimDailyReward(today));
            Assert.Equal(claim % 7 + 1, Data.RewardModel.GetDailyRewards().Claimed.Count(static c => c));
            NextDay();
        }
    }

    [Fact]
    public void ChestsWaitForTheirMilestones()
    {
        Open(Operations.levelChests);
        Open(Operations.starChests);
        Operations.levelChests.pointMilestones = [5, 10];
        Operations.levelChests.pointsInterval = 15;
        Operations.starChests.pointMilestones = [30, 60];
        Operations.starChests.pointsInterval = 100;
        var rewards = Data.RewardModel;
        var opened = new List<int>();
        for (var level = 1; level <= 45; level++)
        {
            Data.PlayerModel.SetLevel(level);
            // Chests count finished levels, so a player who has reached level 6 opens the chest of
            // milestone 5.
            if (rewards.CheckLevelChestAvailable() && rewards.ClaimLevelChest() != null) opened.Add(level - 1);
            Assert.False(rewards.CheckLevelChestAvailable());
        }
        // After the listed milestones 5 and 10 the interval of 15 takes over, giving 25 and 40;
        // the next, 55, lies beyond the loop.
        Assert.Equal([5, 10, 25, 40], opened);

        Data.AddStars(195);
        while (rewards.CheckStarChestAvailable()) rewards.ClaimStarChest();
        // Star chests spend their stars: 195 - 30 - 60 - 100 leaves 5, and the next one costs the
        // interval of 100 again.
        Assert.Equal((5, 100), (Data.PlayerData.currentStars, rewards.GetCurrentStarChestGoal()));
    }

    [Fact]
    public void AChestWithoutAnotherMilestoneStaysShut()
    {
        Open(Operations.levelChests);
        Open(Operations.starChests);
        Operations.levelChests.pointMilestones = Operations.starChests.pointMilestones = [5];
        // An interval of 0 means that no chest follows the last milestone. Were it taken as a
        // goal, the 90 stars left over would open a chest on every pass.
        Operations.levelChests.pointsInterval = Operations.starChests.pointsInterval = 0;
        Data.AddStars(95);
        var rewards = Data.RewardModel;
        for (var level = 1; level <= 10; level++)
        {
            Data.PlayerModel.SetLevel(level);
            if (rewards.CheckLevelChestAvailable()) rewards.ClaimLevelChest();
            if (rewards.CheckStarChestAvailable()) rewards.ClaimStarChest();
        }
        Assert.Equal((1, 1), (rewards.data.levelChestsClaimed.Count, rewards.data.starChestsClaimed.Count));
    }

    [Fact]
    public void GoldenItemsFillTheWeekAndAreForgottenOnMonday()
    {
        // Points that come while the collection is closed are dropped, not kept for later.
        Data.AddCollectionPoints(5);
        Assert.Equal(0, Data.QuestData.collection.itemCount);
        Open(Operations.collection);
        var quests = Data.QuestsModel;
        var steps = Data.RemoteConfig.collection_rewards_config.value.configs;
        Data.AddCollectionPoints(steps[0].requiredNumber + 4);
        // The claim takes the first step's price and keeps the surplus of 4, which is too little
        // for the second step.
        Assert.NotNull(quests.ClaimCollectionReward());
        Assert.Null(quests.ClaimCollectionReward());
        Assert.Equal((4, steps[1].requiredNumber), quests.GetCollectionProgress());
        // The fake progress is the real one less the 3 given: 4 - 3 = 1.
        Assert.Equal((1, steps[1].requiredNumber), quests.GetFakeCollectionProgress(3));

        Data.AddCollectionPoints(10000);
        foreach (var _ in steps[1..]) Assert.NotNull(quests.ClaimCollectionReward());
        // With all steps claimed the collection is marked as ended, and its progress reads 0 of 1
        // whatever points are left over.
        Assert.Equal((true, (0, 1)), (Data.QuestData.collection.end, quests.GetCollectionProgress()));
        var item = Data.QuestData.collection.itemIdx;
        Data.Save(now: true);
        KillAndRestart(6 * 86400);
        Assert.Equal((0, 1, false),
            (Data.QuestData.collection.itemCount, Data.QuestData.collection.milestone, Data.QuestData.collection.end));
        Assert.NotEqual(item, Data.QuestData.collection.itemIdx);
    }

    [Fact]
    public void WhoBuysIsABuyerButNotForFreedomFromAds()
    {
        Data.RewardModel.ClaimIAPRewards(7, "shop", "_iap", pShowToast: true);
        // This purchase removes the ads but leaves the segment as it was; the next one gives 500
        // coins, makes the player a purchaser and resets the count of levels without a purchase.
        Assert.Equal((true, IDs.UserSegment.us_Ads), (Data.IsRemoveAds, Data.PlayerData.UserSegmentation));
        Data.PlayerData.noIAPLevels = 4;
        Data.RewardModel.ClaimIAPRewards(1, "shop", "_iap", pShowToast: true);
        Assert.Equal((500, IDs.UserSegment.us_BldPurchaser, 0), (Coins, Data.PlayerData.UserSegmentation, Data.PlayerData.noIAPLevels));
    }

    [Fact]
    public void TheCollectionBeginsAnewWhenMondayComesDuringPlay()
    {
        var week = Data.QuestData.collection;
        week.itemCount = 7;
        // Stops 3 seconds before the week's end, so that the 5 seconds of running below cross it
        // during play.
        App.Skip(week.endTime - Vantle.TimeHelper.GetNowTimestamp(false) - 3);
        App.Run(5);
        // The new week is a new object. If the old one were reset in place, week.endTime would
        // already be the new end and this comparison would fail.
        Assert.Equal((0, week.endTime + 7 * 86400), (Data.QuestData.collection.itemCount, Data.QuestData.collection.endTime));
    }

    [Theory]
    [InlineData(IDs.RwType.r_Currency)]
    [InlineData(IDs.RwType.r_Booster)]
    [InlineData(IDs.RwType.r_PowerUp)]
    [InlineData(IDs.RwType.r_RandomBooster)]
    public void ARewardIsReportedWithItsPlacementAndGroup(IDs.RwType type)
    {
        var book = new ReportBook();
        Vantle.Service.RFirebase.Service = book;
        Analytics.FirebaseManager.Instance.Init();
        App.Run(.5f);
        Data.RewardModel.ClaimRewards("chest", "_gift", new LiveOps.Config.RewardConfig(type, 1, 1));
        // The leading space matters: without it, "placement=chest" would also match inside
        // "group_placement=chest".
        Assert.Contains(book.Events, static line => line.Contains(" placement=chest") && line.Contains("group_placement=_gift"));
    }
}
