/*
 * Checks when timed features are teased and opened, which segment row a player gets, when a sale
 * starts, and what live-ops modules learn through the services in ServiceRegistry. The tests
 * change values in Data.RemoteConfig or PlayerData and then ask the models or services, which must
 * answer from the current values. Config objects given to a module may outlive a replaced remote
 * value, and one test pins down what such an object still shows.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Orlexia.Shared;
using Runtime;
using Runtime.Manager;
using Vantle;

namespace GameTests;

/// <summary>Which timed features a player meets, and what the live-ops modules find of the game.</summary>
public sealed class FeatureTests : PlayerSession
{
    /// <summary>
    /// Read anew on each use, because a test replaces the whole collection and a kept copy would be
    /// out of date.
    /// </summary>
    private static LiveOpsOperationConfigCollection Operations => Data.RemoteConfig.live_ops_operation.value;

    /// <summary>
    /// With a tease level of 3 and an unlock level of 5, level 4 teases daily rewards and level 5
    /// opens them. The collection still counts as teased once it is open. When disabled it reports
    /// 99999 as its unlock level, while daily rewards keep 5. Jetpack is neither teased nor active
    /// and reports 0.
    /// </summary>
    [Theory]
    [InlineData(LiveOpsFeature.DailyRewards, true, 4, true, false, 5)]
    [InlineData(LiveOpsFeature.DailyRewards, true, 5, false, true, 5)]
    [InlineData(LiveOpsFeature.DailyRewards, false, 4, false, false, 5)]
    [InlineData(LiveOpsFeature.Collection, true, 5, true, true, 5)]
    [InlineData(LiveOpsFeature.Collection, false, 5, false, false, 99999)]
    [InlineData(LiveOpsFeature.Jetpack, true, 5, false, false, 0)]
    public void AFeatureIsAnnouncedAndThenOpens(LiveOpsFeature feature, bool enabled, int level, bool teased, bool active, int unlock)
    {
        // Both operations get the same values, whichever feature the case asks about.
        foreach (var operation in new[] { Operations.dailyRewards, Operations.collection })
        {
            operation.enabled = enabled;
            operation.teaseLevel = 3;
            operation.unlockLevel = 5;
        }
        Data.PlayerData.level = level;
        var models = SaveDataCollection.Instance;
        Assert.Equal((teased, active, unlock),
            (models.IsFeatureTeased(feature), models.IsFeatureActivated(feature), models.GetUnlockLevel(feature)));
    }

    /// <summary>
    /// Segment 0 gets row 2 although row 1 stands first. Segment 5 has no row and gets row 1, where
    /// a null feature list still allows races. Segment 4 finds its own row. A null table still
    /// yields a row, with the id asked for and no races.
    /// </summary>
    [Theory]
    [InlineData("""{"configs":[{"id":1},{"id":2}]}""", 0, 2, false)]
    [InlineData("""{"configs":[{"id":1,"liveOpsFeatures":null},{"id":3}]}""", 5, 1, true)]
    [InlineData("""{"configs":[{"id":2},{"id":4,"liveOpsFeatures":[4]}]}""", 4, 4, true)]
    [InlineData("""{"configs":null}""", 5, 5, false)]
    public void EveryPlayerFindsARow(string table, int segment, int row, bool races)
    {
        var found = GeneralJson.Read<UserSegmentRemoteConfig>(table)!.GetUserSegmentConfig((IDs.UserSegment)segment);
        Assert.Equal((row, races), ((int)found.id, found.HasFeature(IDs.Feature.f_Race)));
    }

    /// <summary>
    /// Seen from a Sunday, start day 1 goes back six days to Monday, and start day 0 is that same
    /// day. Values out of range are limited: day 9 counts as 6, Saturday, while 0 days become 1 and
    /// 9 days become 7.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 4, 1)]
    [InlineData(0, 2, 10, 2)]
    [InlineData(9, 9, 9, 7)]
    public void TheSaleOpensOnItsDay(int startDay, int days, int openedOn, int lasts)
    {
        var sale = new EndlessSaleOperationConfig { startDayOfWeek = startDay, durationDays = days };
        var sunday = new DateTime(2027, 1, 10, 10, 0, 0);
        // The window starts at midnight although the time asked about is ten o'clock. Its length
        // is in seconds, 86400 a day.
        Assert.Equal((new DateTime(2027, 1, openedOn), lasts * 86400), (sale.GetWindowStart(sunday), sale.WindowDurationSeconds));
    }

    [Fact]
    public void AModuleFollowsTheSwitchesInForce()
    {
        // Reads Data only for its effect, before the registry is asked for the provider.
        _ = Data;
        var provider = ServiceRegistry.Get<IMagicCauldronOperationConfigProvider>();
        // Stands for a module that fetched its config once and holds on to it while the remote
        // values are replaced.
        var kept = provider.MagicCauldronOperationConfig;
        kept.IsEnable = false;
        Assert.False(kept.IsEnable);
        Data.RemoteConfig.live_ops_operation.value = GeneralJson.Read<LiveOpsOperationConfigCollection>("""
            {"magicCauldron":{"IsEnable":true,"LevelUnlock":7,"ScheduleEvents":[{"startDate":5,"endDate":6}]},
             "starChests":{"pointMilestones":null,"pointsInterval":40}}
            """)!;
        // The kept object shows the new switch without being fetched again, and LevelUnlock from
        // the JSON arrives as unlockLevel.
        Assert.Equal((true, 7), (kept.IsEnable, Operations.magicCauldron.unlockLevel));
        Assert.Equal([new(5, 6)], provider.MagicCauldronOperationConfig.ScheduleEvents);
        // The schedule behaves differently: only a config fetched anew has the new event, while
        // the kept one still lists its four starts.
        Assert.Equal([0, 7, 14, 21], kept.ScheduleEvents.Select(static e => e.startDate));
        // Without milestones the goal falls back to the interval, here 40.
        Assert.Equal(40, Data.RewardModel.GetCurrentStarChestGoal());
    }

    [Fact]
    public void AModuleHearsOfWinsAndKnowsHardLevels()
    {
        Scenes.Active.Add(new("Levels") { new LevelManager() });
        Data.PlayerData.level = 6;
        var levels = ServiceRegistry.Get<ILevelPersistentDataService>();
        var won = new List<int>();
        // The same handler is registered twice, and each registration counts. One is removed after
        // each win, so three wins call it 2 + 1 + 0 = 3 times. The last removal finds nothing left
        // and must do no harm.
        levels.RegisterOnLevelWin(won.Add);
        levels.RegisterOnLevelWin(won.Add);
        for (var i = 0; i < 3; i++)
        {
            EventDispatcher.Raise(new LevelWonEvent("Easy"));
            levels.UnRegisterOnLevelWin(won.Add);
        }
        Assert.Equal([6, 6, 6], won);
        // The first 70 levels must between them give every value of the enum, so a difficulty that
        // is never mapped would fail.
        Assert.Equal(Enum.GetValues<LevelDifficultType>(), Enumerable.Range(1, 70).Select(levels.GetLevelDifficultType).Distinct().Order());
    }
}
