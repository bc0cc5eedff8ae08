/*
 * Checks the shipped sheets and the remote values that are laid over them. The first tests work on
 * the sheets alone: their columns, the completeness of their tables and the balance of their
 * prices. The others put a Values dictionary into RFirebaseRemote.Service, call
 * RFirebaseRemote.Init and step the app once, then look at what Remote holds. That order matters,
 * because Init is what reads the service. What an answer leaves out, or says in a form that cannot
 * be read, must keep the value that held before.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Newtonsoft.Json.Linq;
using Runtime;
using Vantle;
using Vantle.Service;

namespace GameTests;

public sealed class SheetTests : PlayerSession
{
    /// <summary>
    /// Looked up at each use, so code that runs after a restart sees the collection that Data holds
    /// then.
    /// </summary>
    private static RemoteConfigCollection Remote => Data.RemoteConfig;

    /// <summary>A misspelt column would silently count as 0.</summary>
    [Fact]
    public void EveryColumnIsKnown()
    {
        Check<UserSegmentConfig>("UserSegments");
        Check<ShopItemConfig>("ShopItems");
        Check<DailyRewardConfig>("DailyRewards");
        Check<OnlineRewardConfig>("OnlineRewards");
        Check<RandomRewardConfig>("LevelChests");
        Check<RandomRewardConfig>("StarChests");
        Check<RandomRewardConfig>("FreeRewards");
        Check<CollectionMilestoneConfig>("CollectionMilestones");
        Check<NotificationConfig>("Notifications");
        Check<OfferConfig>("SpecialOffers");
        Check<BattlePassLevelConfig>("BattlePassLevels");
        Check<RaceRewardConfig>("RaceRewards");
        Check<LeaderboardRewardConfig>("LeaderboardReward");
        Check<BlitzPoolConfig>("BlitzBotPools");
        Check<BlitzBotConfig>("BlitzBotConfigs");
        Check<BlitzRewardConfig>("BlitzRewards");
        Check<BlitzMilestoneConfig>("BlitzMilestones");
        Check<EndlessSaleConfig>("EndlessSale");
        Check<DeliveryChampBotConfig>("DeliveryChampBotConfigs");
        Check<DeliveryChampRewardConfig>("DeliveryRewards");
        Check<LevelDifficultAssignmentConfig>("LevelDifficulties");
        Check<LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2>>("DifficultyTemplates");
        // This sheet is one object and not a list of rows, so it is compared with the collection
        // in use instead of going through Check.
        const string Values = "RemoteConfigCollection";
        AssertKnown(GeneralJson.Parse(Assets.LoadText("sheets/" + Values)!), GeneralJson.Parse(FieldJson.Write(Remote)), Values);
    }

    /// <summary>
    /// Reads the sheet into rows of T and writes these back. A column for which T has no member is
    /// lost on the way, so AssertKnown finds it in the first text and misses it in the second.
    /// </summary>
    private static void Check<T>(string sheet)
    {
        var text = Assets.LoadText("sheets/" + sheet)!;
        var rows = JsonHelper.ToList<T>(text)!;
        // Without rows there would be nothing to compare, and the check below would pass for any
        // T.
        Assert.NotEmpty(rows);
        AssertKnown(GeneralJson.Parse(text), GeneralJson.Parse(JsonHelper.ToJson(rows)), sheet);
    }

    /// <summary>
    /// Walks down the written text and asks only whether each name exists in the other one. Values
    /// are not compared, and names found only in the second text are ignored. With {"a":1,"b":2}
    /// against {"a":0} it throws for b. Rows keep the name of their sheet without an index, so a
    /// message names the column and not the row.
    /// </summary>
    private static void AssertKnown(JToken written, JToken read, string where)
    {
        if (written is JObject record)
            foreach (var (name, value) in record)
                AssertKnown(value!, read[name] ?? throw new InvalidDataException($"{where} has an unknown {name}"), $"{where}.{name}");
        else if (written is JArray list)
            for (var i = 0; i < list.Count; i++) AssertKnown(list[i], read[i]!, where);
    }

    [Fact]
    public void TablesGiveEveryDayAndTypeSomething()
    {
        // Twenty-one rows in strict order, three groups of seven days: i = 0 gives (1, 1), 6 gives
        // (1, 7), 7 gives (2, 1) and 20 gives (3, 7). A missing, doubled or misplaced day breaks
        // the equality.
        Assert.Equal(Enumerable.Range(0, 21).Select(static i => (i / 7 + 1, i % 7 + 1)),
            Remote.daily_rewards_config.value.configs.Select(static r => (r.group, r.day)));
        for (var group = 1; group <= 3; group++) Assert.True(Data.RewardModel.GetOnlineReward(group).Length > 1);
        // Some tables have rows that are rewards themselves, others have rows that give several
        // through GetRewards. Both end up in one list, so one rule serves for all of them.
        RewardConfig[] all =
        [
            .. Remote.daily_rewards_config.value.configs.SelectMany(static r => r.GetRewards()),
            .. Remote.online_rewards_config.value.configs,
            .. Remote.level_chests_config.value.configs.SelectMany(static r => r.GetRewards()),
            .. Remote.star_chests_config.value.configs.SelectMany(static r => r.GetRewards()),
            .. Remote.free_rewards_config.value.configs.SelectMany(static r => r.GetRewards()),
            .. Remote.collection_rewards_config.value.configs,
            .. DataConfigCollection.Instance.shopItems.SelectMany(static r => r.GetRewards()),
        ];
        // A reward needs an icon to be shown and an amount above zero. The message names type, id
        // and amount, since the index alone would not tell which table it came from.
        Assert.All(all, static r =>
            Assert.True(AssetsCollection.Instance.GetRewardIcon(r) != null && r.value > 0, $"{r.type} {r.id} {r.value}"));
        // Levels count from 1 and the last one is included. Single also fails when two templates
        // share a type, so each level leads to exactly one template, and that one must have boards
        // to choose from.
        for (var level = 1; level <= Remote.leveling_config.LevelsAmount; level++)
            Assert.NotEmpty(Remote.levelDifficultTemplatesV2.value.templates!.Single(t =>
                t.Type == Remote.levelDifficultAssignmentV2.value.GetDifficultType(level)).configs);
    }

    /// <summary>The promise written beside the sheets: a booster costs seven or eight wins, and a continue twelve.</summary>
    [Fact]
    public void TheEconomyAddsUp()
    {
        var prices = Remote.coin_in_out_config.value;
        // The mean over all boosters is held to the promise, so a single one may cost more or
        // less. With a reward of 40, a mean from 280 to 320 passes, as both bounds are included.
        var booster = Enum.GetValues<IDs.Booster>().Average(prices.GetBoosterPrice);
        Assert.InRange(booster / prices.baseLevelRewardCoin, 7, 8);
        Assert.InRange(prices.revivePrice / prices.baseLevelRewardCoin, 11, 13);

        // Whoever lacks coins for a continue is sent to the shop, where no pack may leave him short.
        var coins = DataConfigCollection.Instance.shopItems.SelectMany(static item => item.GetRewards())
            .Where(static reward => reward is { type: IDs.RwType.r_Currency, id: IDs.c_Coin });
        Assert.All(coins, reward => Assert.True(reward.value >= prices.revivePrice));
    }

    /// <summary>A sticker says how much more a bundle holds than the smallest pack of coins does for the same money.</summary>
    [Fact]
    public void NoStickerPromisesMoreThanItsBundleHolds()
    {
        var prices = Remote.coin_in_out_config.value;
        var items = DataConfigCollection.Instance.shopItems;
        // The first shop item is the yardstick: its worth in coins for one unit of money. Another
        // item in the first row changes what every sticker is measured by.
        var coinsForMoney = Worth(items[0]) / items[0].price;
        // Bundles that remove ads are left out because Worth has no price for that, and so are
        // those whose contents it counts as nothing.
        var bundles = items.Where(item => item.bonusValue > 0 && !item.RemovesAds() && Worth(item) > 0);
        // If the yardstick gives 100 coins for a unit of money, a sticker of 50 asks for at least
        // 150. The .01 leaves room for rounding in the float division.
        Assert.All(bundles,
            item => Assert.True(Worth(item) / item.price >= coinsForMoney * (1 + item.bonusValue / 100f) - .01f, item.PackId));

        // Turns all contents into coins at the game's own prices. A duration is divided by 3600,
        // so a value of 7200 counts as two refills of lives. Types not listed add nothing, which
        // can only make a bundle look poorer.
        float Worth(ShopItemConfig item) => item.GetRewards().Sum(reward => reward.value * reward.type switch
        {
            IDs.RwType.r_Booster => prices.GetBoosterPrice((IDs.Booster)reward.id),
            IDs.RwType.r_PowerUp => prices.GetPowerUpPrice((IDs.PowerUp)reward.id),
            IDs.RwType.r_InfDuration => prices.refillLivePrice / 3600f,
            IDs.RwType.r_Currency => 1,
            _ => 0,
        });
    }

    /// <summary>
    /// Answers from a dictionary in place of the network. Both tasks are complete when returned, so
    /// nothing has to be awaited.
    /// </summary>
    private sealed class Values(Dictionary<string, string> values) : IRemoteValueService
    {
        public Task<bool> FetchAsync() => Task.FromResult(true);
        public Task ActivateAsync() => Task.CompletedTask;
        /// <summary>
        /// Notes the key before looking it up, so keys without an answer are noted too. For those
        /// it returns null, which stands for a value that was not sent.
        /// </summary>
        public string? Find(string key)
        {
            Asked.Add(key);
            return values.GetValueOrDefault(key);
        }

        public HashSet<string> Asked { get; } = [];
        public IEnumerable<string> Keys => values.Keys;
    }

    [Fact]
    public void RemoteValuesReplaceShippedOnesAndForgetfulOnesDoNoHarm()
    {
        // The two answers that cannot be read must each be reported. Such errors are announced
        // before Init causes them.
        ExpectError("remote value special_level_config");
        ExpectError("remote value clear_items_after_revive_feature");
        RFirebaseRemote.Service = new Values(new()
        {
            ["ads_interval"] = "45.9",
            ["special_offers_v2"] = """[{"id":6,"cooldown":1},{"id":6,"cooldown":2}]""",
            ["coin_in_out_config"] = """{"baseLevelRewardCoin":77}""",
            ["balancing_config"] = """{"isFirstReviveFree":false}""",
            ["live_ops_operation"] = """{"blitz":{"enabled":true,"teaseLevel":1},"race":null}""",
            ["leveling_config"] = """{"levels":["Lv3","Lv1"]}""",
            ["clear_items_after_revive_feature"] = "nonsense",
            ["special_level_config"] = "{broken",
        });
        // Kept from before Init, to show below that a record which is not mentioned stays the very
        // same object.
        var sale = Remote.live_ops_operation.value.endlessSale;
        RFirebaseRemote.Init(Remote);
        App.Step();
        // The fraction of 45.9 is cut off and not rounded, and the amount of levels follows from
        // the two names sent.
        Assert.Equal((45, 77, 2),
            (Remote.ads_interval, Remote.coin_in_out_config.value.baseLevelRewardCoin, Remote.leveling_config.LevelsAmount));
        Assert.Equal((1800, false), (Remote.balancing_config.value.liveCooldownTime, Remote.balancing_config.value.isFirstReviveFree));
        Assert.Equal(
            new { IsBlitzEnabled = true, IsRaceEnabled = false, IsDailyRewardsActivated = false },
            new { Data.IsBlitzEnabled, Data.IsRaceEnabled, Data.IsDailyRewardsActivated });
        Assert.Equal((true, 2), Remote.EnableClear3ItemsAfterRevive);
        // Two offers came with the id 6, and the first of them counts.
        Assert.Equal(1, Remote.GetOffer(IDs.Offer.offer_Weekend)!.cooldown);
        Assert.Same(sale, Remote.live_ops_operation.value.endlessSale);
        Assert.False(Remote.IsSpecialLevel);
    }

    [Fact]
    public void ARemoteRecordWithoutRowsKeepsThoseBeforeAndItsOtherValuesHold()
    {
        // Three ways to send no rows: the member is missing, it is null, or the whole record is
        // empty.
        RFirebaseRemote.Service = new Values(new()
        {
            ["battle_pass"] = """{"hardPoint":7}""",
            ["user_segment_config_v2"] = """{"configs":null,"enableUserSegmentSwitchLogicNumber1":true}""",
            ["level_chests_config"] = "{}",
        });
        var rows = Rows();
        RFirebaseRemote.Init(Remote);
        App.Step();
        Assert.Equal(rows, Rows());
        // Equal tables would prove little if they had been empty from the start.
        Assert.All(rows, static table => Assert.NotEmpty((System.Collections.ICollection)table!));
        Assert.Equal(
            (7, true), (Remote.battle_pass.value.hardPoint, Remote.user_segment_config.value.enableUserSegmentSwitchLogicNumber1));
        // Each of the three tables is reported once, as a warning and not as an error.
        Assert.Equal(rows.Length, Logged(LogLevel.Warning).Count(static line => line.Contains("has no rows")));

        static object?[] Rows() =>
        [
            Remote.battle_pass.value.levels, Remote.user_segment_config.value.configs, Remote.level_chests_config.value.configs,
        ];
    }

    [Fact]
    public void WhatABadOrForgetfulAnswerLeavesInForceIsInForceAtTheNextLaunchesToo()
    {
        ExpectError("remote value show_menu_iap_popup_config");
        Launch(new()
        {
            ["live_ops_operation"] = """{"endlessSale":{"enabled":false,"buyLimitPerWeek":9}}""",
            ["balancing_config"] = """{"liveCooldownTime":600}""",
            ["battle_pass"] = """{"levels":[{"level":1,"point":5}]}""",
            ["show_menu_iap_popup_config"] = "20_30",
        });
        // Each answer leaves out something that the first launch set. The last one ends in the
        // letter O instead of a zero, so it is no pair of numbers and (20, 30) has to stay.
        var forgetful = new Dictionary<string, string>
        {
            ["live_ops_operation"] = """{"race":{"enabled":true}}""",
            ["balancing_config"] = """{"isFirstReviveFree":false}""",
            ["battle_pass"] = """{"hardPoint":7}""",
            ["show_menu_iap_popup_config"] = "20_3O",
        };
        // The first round lays these answers over the earlier ones. The later rounds show that the
        // mixture itself was kept, and not only the latest answer.
        for (var launch = 0; launch < 3; launch++)
        {
            Launch(forgetful);
            Assert.Equal(
                (9, true, 600, false, 1, 7, (20, 30)),
                (Remote.live_ops_operation.value.endlessSale!.buyLimitPerWeek, Remote.live_ops_operation.value.race.enabled,
                    Remote.balancing_config.value.liveCooldownTime, Remote.balancing_config.value.isFirstReviveFree,
                    Remote.battle_pass.value.levels.Length, Remote.battle_pass.value.hardPoint, Remote.ShowMenuIAPPopUpConfig));
        }

        // The restart comes first, so that Init works on the collection of the new run and
        // whatever survives must have been stored.
        void Launch(Dictionary<string, string> answers)
        {
            KillAndRestart();
            RFirebaseRemote.Service = new Values(answers);
            RFirebaseRemote.Init(Remote);
            App.Step();
        }
    }

    /// <summary>Whoever changes one number of a live game begins with these texts.</summary>
    [Fact]
    public void TheShippedValuesSentAsTheGuideSaysChangeNothing()
    {
        var answers = new Dictionary<string, string>();
        // Sends the inner value where a member wraps one, otherwise the member itself. Only one
        // name differs from its key here; those that differ otherwise are added below.
        foreach (var (name, value) in (JObject)Sheet(nameof(RemoteConfigCollection)))
            answers[name == "difficultAlgorithm" ? "difficult_algorithm_config" : name] = $"{(value as JObject)?["value"] ?? value}";
        answers["special_offers_v2"] = $"{Sheet("SpecialOffers")}";
        answers["battle_pass"] = $$"""{"levels":{{Sheet("BattlePassLevels")}},"hardPoint":2,"superHardPoint":3}""";
        answers["user_segment_config_v2"] = $$"""{"configs":{{Sheet("UserSegments")}},"enableUserSegmentSwitchLogicNumber2":true}""";
        answers["level_difficult_assignment_v3"] = $$"""{"configs":{{Sheet("LevelDifficulties")}}}""";
        answers["level_difficult_templates_v3"] = $$"""{"templates":{{Sheet("DifficultyTemplates")}}}""";
        // The ending depends on the name: "daily" becomes daily_rewards_config, while
        // "level_chests" becomes level_chests_config.
        foreach (var (key, sheet) in new[]
        {
            ("daily", "DailyRewards"), ("online", "OnlineRewards"), ("level_chests", "LevelChests"), ("star_chests", "StarChests"),
            ("free", "FreeRewards"), ("collection", "CollectionMilestones"), ("race", "RaceRewards"),
        })
            answers[key + (key.EndsWith("chests") ? "_config" : "_rewards_config")] = $$"""{"configs":{{Sheet(sheet)}}}""";

        // Written down before Init, since the collection is changed in place.
        var shipped = FieldJson.Write(Remote);
        var service = new Values(answers);
        RFirebaseRemote.Service = service;
        RFirebaseRemote.Init(Remote);
        App.Step();
        // A remote curve adds its entries to the one that every curve begins with, which serves progress 0 only.
        foreach (var curve in Remote.levelDifficultTemplatesV2.value.templates!.SelectMany(static type => type.configs))
            curve.diffCurve!.RemoveAt(0);
        Assert.Equal(shipped, FieldJson.Write(Remote));
        // A key that nobody asks for would change nothing either, and so pass the comparison
        // above. This makes sure that every answer was really looked up.
        Assert.Empty(answers.Keys.Except(service.Asked));

        static JToken Sheet(string name) => GeneralJson.Parse(Assets.LoadText("sheets/" + name)!);
    }
}
