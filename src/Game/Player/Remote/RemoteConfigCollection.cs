using Newtonsoft.Json.Linq;
using Orlexia.Shared;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Vantle.Data;
using Vantle.Service;

namespace LiveOps.Config;

/// <summary>
/// Every value that can be tuned from outside. The sheet of the same name and the tables beside it hold what the game
/// ships; whatever the remote service knows takes its place at the next <see cref="LoadRemoteValues"/>.
/// </summary>
public sealed class RemoteConfigCollection : ConfigCollection, IRemoteConfig, IMagicCauldronOperationConfigProvider
{
    // Advertisements. The interval is for players without a segment; new ones get us_Ads, which has its own.
    public int ads_interval = 90;
    public int enable_banner, enable_interstitial, enable_interstitial_on_level_lose;
    /// <summary>Null stands for all placements.</summary>
    public List<BannerPlacement>? banner_placements;
    /// <summary>What a video gives for the start of a level.</summary>
    public ABConfig<PlayWidthAdBoosters> play_width_ad_boosters = new(default);

    // Shop and offers.
    /// <summary>"5_10": in a day's first session, offers open at home at level 6, and in later levels at every tenth return.</summary>
    public string show_menu_iap_popup_config = "5_10";
    public int more_offers_enabled;
    public ABConfig<OfferConfig[]> special_offers = new([]);

    // Prices and rewards.
    public ABConfig<MonetConfig> coin_in_out_config = new(new());
    public int open_fanpage_coin = 20;
    public ABConfig<DailyRewardRemoteConfig> daily_rewards_config = new(new([]));
    public ABConfig<RandomRewardRemoteConfig> level_chests_config = new(new([]));
    public ABConfig<RandomRewardRemoteConfig> star_chests_config = new(new([]));
    public ABConfig<OnlineRewardRemoteConfig> online_rewards_config = new(new([]));
    public ABConfig<RandomRewardRemoteConfig> free_rewards_config = new(new([]));
    public ABConfig<CollectionMilestoneRemoteConfig> collection_rewards_config = new(new([]));
    public ABConfig<RaceRewardRemoteConfig> race_rewards_config = new(new([]));

    // Players and balance.
    public int enable_tracking_level_analysis;
    public ABConfig<UserSegmentRemoteConfig> user_segment_config = new(new() { enableUserSegmentSwitchLogicNumber2 = true });
    public ABConfig<BalancingConfig> balancing_config = new(new());
    public int show_popup_rating_level_interval = 20;
    /// <summary>"1_2": a continue also clears the tray and leaves two items; "0_2": it does not.</summary>
    public string clear_items_after_revive_feature = "0_2";

    // The board.
    public bool enable_combo_v2;
    public ABConfig<bool> enable_spawn_rescue_box_after_booster = new(false);
    public ABConfig<bool> enable_new_mechanics = new(false);
    public ABConfig<bool> enable_new_items_order = new(false);
    public ABConfig<bool> enable_new_falling_lv_algo = new(false);
    public ABConfig<string> level_order_config = new("");
    public ABConfig<int> falling_level_threshold = new(0);
    public ABConfig<SpecialLevelConfig> special_level_config = new(default);
    public ABConfig<DifficultAlgorithmConfig> difficultAlgorithm = new(new());
    public ABConfig<LevelDifficultAssignmentConfigCollectionV1> levelDifficultAssignmentV1 = new(new());
    public ABConfig<LevelDifficultAssignmentConfigCollectionV2> levelDifficultAssignmentV2 = new(new());
    public ABConfig<LevelDifficultTemplateCollectionV1> levelDifficultTemplatesV1 = new(new());
    public ABConfig<LevelDifficultTemplateCollectionV2> levelDifficultTemplatesV2 = new(new());
    public LevelingConfig leveling_config = new();

    // Looks and themes.
    public bool enable_halloween_event;
    public ABConfig<bool> enable_noel_items = new(false);
    public ABConfig<bool> enable_world_cup_bg = new(false);
    public ABConfig<bool> enable_darker_preview_item = new(false);
    public ABConfig<bool> enable_korea_theme = new(false);
    public ABConfig<bool> enable_korea_item = new(false);

    // Events.
    public ABConfig<LiveOpsOperationConfigCollection> live_ops_operation = new(new());
    public ABConfig<BattlePassConfig> battle_pass = new(new());
    /// <summary>The prize that the win-streak race shows. Winners share <see cref="CompetitionModel.WIN_STREAK_COIN_REWARD"/>.</summary>
    public ABConfig<double> lava_quest_config = new(0);
    public ABConfig<bool> race_bot_speed_logic = new(false);

    // Kept for the remote service's experiments and shown in the console; no rule reads them.
    public bool enable_ecpm_segmentation;
    public int enable_user_segmentation;
    public bool use_goods_level_order;
    public bool use_extended_500_level_order;
    public bool enable_new_bg;
    public ABConfig<bool> enable_iap_packs_version_2 = new(false);
    public ABConfig<bool> enable_noel_visual = new(false);

    // The meaning of the raw values.

    /// <summary>Seconds between two interstitials.</summary>
    public int AdsInterval => DataManager.Instance.OwnSegment?.inter_cd ?? ads_interval;
    public bool IsInterstitialEnabled => enable_interstitial > 0;
    public bool IsInterstitialEnabledOnLevelLose => enable_interstitial_on_level_lose > 0;
    public bool EnableTrackingLevelAnalysis => enable_tracking_level_analysis > 0;
    public int ShowPopUpRatingInterval => show_popup_rating_level_interval;
    public bool HasBanner(BannerPlacement placement) => enable_banner > 0 && banner_placements?.Contains(placement) != false;

    public OfferConfig? GetOffer(IDs.Offer id) => Array.Find(special_offers.value, offer => offer.id == id);

    IMagicCauldronOperationConfig IMagicCauldronOperationConfigProvider.MagicCauldronOperationConfig =>
        live_ops_operation.value.magicCauldron;

    /// <summary>In a day's first session, the level after which offers open at home, and the returns from one time to the next.</summary>
    public (int Level, int Returns) ShowMenuIAPPopUpConfig => TwoNumbers(show_menu_iap_popup_config) ?? (5, 10);

    /// <summary>Whether a continue also clears the tray, and how many items it leaves there.</summary>
    public (bool Enabled, int Kept) EnableClear3ItemsAfterRevive =>
        TwoNumbers(clear_items_after_revive_feature) is var (on, kept) ? (on > 0, kept) : (false, 2);

    /// <summary>Whether the running level is played with the pictures of one colour.</summary>
    public bool IsSpecialLevel =>
        special_level_config.value is { enabled: true, levels: { } levels } && levels.Contains(DataManager.Instance.DataCurrentLevel);

    private static (int, int)? TwoNumbers(string text) =>
        text.Split('_') is [var a, var b] && int.TryParse(a, out var first) && int.TryParse(b, out var second) ? (first, second) : null;

    /// <summary>Empty: the shipped values stand in the fields, not among the service's defaults.</summary>
    public Dictionary<string, object> GetDefaultValues() => [];

    /// <summary>
    /// Called at the start, with the answers of the last run, and after every fetch, also a failed one. Values that are unknown there stay
    /// as they are.
    /// </summary>
    public void LoadRemoteValues()
    {
        ads_interval = Remote("ads_interval", ads_interval);
        enable_banner = Remote("enable_banner", enable_banner);
        enable_interstitial = Remote("enable_interstitial", enable_interstitial);
        enable_interstitial_on_level_lose = Remote("enable_interstitial_on_level_lose", enable_interstitial_on_level_lose);
        banner_placements = Remote("banner_placements", banner_placements);
        play_width_ad_boosters.FetchValue("play_width_ad_boosters");
        show_menu_iap_popup_config = RemotePair("show_menu_iap_popup_config", show_menu_iap_popup_config);
        more_offers_enabled = Remote("more_offers_enabled", more_offers_enabled);
        special_offers.FetchValue("special_offers_v2");

        coin_in_out_config.FetchValue("coin_in_out_config");
        open_fanpage_coin = Remote("open_fanpage_coin", open_fanpage_coin);
        LoadTable(daily_rewards_config, "daily_rewards_config", static t => ref t.configs);
        LoadTable(level_chests_config, "level_chests_config", static t => ref t.configs);
        LoadTable(star_chests_config, "star_chests_config", static t => ref t.configs);
        LoadTable(online_rewards_config, "online_rewards_config", static t => ref t.configs);
        LoadTable(free_rewards_config, "free_rewards_config", static t => ref t.configs);
        LoadTable(collection_rewards_config, "collection_rewards_config", static t => ref t.configs);
        LoadTable(race_rewards_config, "race_rewards_config", static t => ref t.configs);

        enable_tracking_level_analysis = Remote("enable_tracking_level_analysis", enable_tracking_level_analysis);
        LoadTable(user_segment_config, "user_segment_config_v2", static t => ref t.configs);
        LoadBalance();
        show_popup_rating_level_interval = Remote("show_popup_rating_level_interval", show_popup_rating_level_interval);
        clear_items_after_revive_feature = RemotePair("clear_items_after_revive_feature", clear_items_after_revive_feature);

        enable_combo_v2 = Remote("enable_combo_v2", enable_combo_v2);
        enable_spawn_rescue_box_after_booster.FetchValue("enable_spawn_rescue_box_after_booster");
        enable_new_mechanics.FetchValue("enable_new_mechanics");
        enable_new_items_order.FetchValue("enable_new_items_order");
        enable_new_falling_lv_algo.FetchValue("enable_new_falling_lv_algo");
        level_order_config.FetchValue("level_order_config");
        falling_level_threshold.FetchValue("falling_level_threshold");
        special_level_config.FetchValue("special_level_config");
        difficultAlgorithm.FetchValue("difficult_algorithm_config");
        levelDifficultAssignmentV1.FetchValue("level_difficult_assignment");
        levelDifficultAssignmentV2.FetchValue("level_difficult_assignment_v3");
        levelDifficultTemplatesV1.FetchValue("level_difficult_templates");
        levelDifficultTemplatesV2.FetchValue("level_difficult_templates_v3");
        leveling_config = RFirebaseRemote.GetObjectValue("leveling_config", leveling_config);

        enable_halloween_event = Remote("enable_halloween_event", enable_halloween_event);
        enable_noel_items.FetchValue("enable_noel_items");
        enable_world_cup_bg.FetchValue("enable_world_cup_bg");
        enable_darker_preview_item.FetchValue("enable_darker_preview_item");
        enable_korea_theme.FetchValue("enable_korea_theme");
        enable_korea_item.FetchValue("enable_korea_item");

        LoadOperations();
        LoadTable(battle_pass, "battle_pass", static t => ref t.levels, nameof(BattlePassConfig.levels));
        lava_quest_config.FetchValue("lava_quest_config");
        race_bot_speed_logic.FetchValue("race_bot_speed_logic");

        enable_ecpm_segmentation = Remote("enable_ecpm_segmentation", enable_ecpm_segmentation);
        enable_user_segmentation = Remote("enable_user_segmentation", enable_user_segmentation);
        use_goods_level_order = Remote("use_goods_level_order", use_goods_level_order);
        use_extended_500_level_order = Remote("use_extended_500_level_order", use_extended_500_level_order);
        enable_new_bg = Remote("enable_new_bg", enable_new_bg);
        enable_iap_packs_version_2.FetchValue("enable_iap_packs_version_2");
        enable_noel_visual.FetchValue("enable_noel_visual");
    }

    /// <summary>A fraction is cut off.</summary>
    private static int Remote(string key, int present) => (int)Remote<double>(key, present);
    private static T Remote<T>(string key, T present) => RFirebaseRemote.GetGenericValue(key, present);

    /// <summary>Two numbers, as in "5_10".</summary>
    private static string RemotePair(string key, string present) => RFirebaseRemote.GetParsedValue(key, present,
        static text => TwoNumbers(text) != null ? text : throw new FormatException($"{text} is no pair of numbers, as in 5_10"));

    private delegate ref TRow[] RowsOf<in T, TRow>(T record);

    /// <summary>A chest without contents cannot be opened: a record without rows gets those of the one before.</summary>
    private static void LoadTable<T, TRow>(ABConfig<T> table, string key, RowsOf<T, TRow> rowsOf, string member = "configs")
        where T : class
    {
        var before = table.value;
        table.FetchValue(key);
        ref var rows = ref rowsOf(table.value);
        if (table.value == before || rows is { Length: > 0 }) return;
        rows = rowsOf(before);
        KeepMember(key, member);
        Log.Warning($"The remote value {key} has no rows: those before stay in force");
    }

    /// <summary>Stores an earlier answer's member with the new answer, which leaves it out, so that the next launch has it too.</summary>
    private static void KeepMember(string key, string member)
    {
        if (!GeneralJson.TryRead<JObject>(RFirebaseRemote.GetBackUpValue(key), out var earlier) || earlier[member] is not { } value) return;
        if (!GeneralJson.TryRead<JObject>(RFirebaseRemote.GetStringValue(key), out var answer)) return;
        answer[member] = value;
        RFirebaseRemote.BackUp(key, GeneralJson.Write(answer));
    }

    /// <summary>Loads the balancing values, keeping a cooldown for lives if the remote text has none.</summary>
    private void LoadBalance()
    {
        var cooldown = balancing_config.value.liveCooldownTime;
        balancing_config.FetchValue("balancing_config");
        if (balancing_config.value.liveCooldownTime >= 1) return;
        balancing_config.value.liveCooldownTime = cooldown;
        KeepMember("balancing_config", nameof(BalancingConfig.liveCooldownTime));
    }

    /// <summary>A running sale goes on when the new text says nothing of it.</summary>
    private void LoadOperations()
    {
        var sale = live_ops_operation.value.endlessSale;
        live_ops_operation.FetchValue("live_ops_operation");
        if (live_ops_operation.value.endlessSale != null) return;
        live_ops_operation.value.endlessSale = sale;
        KeepMember("live_ops_operation", nameof(LiveOpsOperationConfigCollection.endlessSale));
    }

    // The values that the game ships with.

    /// <summary>Reads the tables, and then the sheet of single values. An unreadable table is left empty.</summary>
    public override void LoadData()
    {
        special_offers.value = LoadToArray<OfferConfig>("SpecialOffers") ?? [];
        daily_rewards_config.value = new(LoadToArray<DailyRewardConfig>("DailyRewards") ?? []);
        level_chests_config.value = new(LoadToArray<RandomRewardConfig>("LevelChests") ?? []);
        star_chests_config.value = new(LoadToArray<RandomRewardConfig>("StarChests") ?? []);
        online_rewards_config.value = new(LoadToArray<OnlineRewardConfig>("OnlineRewards") ?? []);
        free_rewards_config.value = new(LoadToArray<RandomRewardConfig>("FreeRewards") ?? []);
        collection_rewards_config.value = new(LoadToArray<CollectionMilestoneConfig>("CollectionMilestones") ?? []);
        race_rewards_config.value = new(LoadToArray<RaceRewardConfig>("RaceRewards") ?? []);
        user_segment_config.value.configs = LoadToArray<UserSegmentConfig>("UserSegments") ?? [];
        battle_pass.value.levels = LoadToArray<BattlePassLevelConfig>("BattlePassLevels") ?? [];
        levelDifficultAssignmentV2.value.configs = LoadToList<LevelDifficultAssignmentConfig>("LevelDifficulties") ?? [];
        levelDifficultTemplatesV2.value.templates =
            LoadToList<LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2>>("DifficultyTemplates") ?? [];
        LoadFields(nameof(RemoteConfigCollection));
    }
}

/// <summary>What players get for the start of a level when they watch a video.</summary>
public struct PlayWidthAdBoosters
{
    public bool enabled;
    public List<IDs.Booster>? boosters;
    public List<IDs.PowerUp>? powerUps;
}

/// <summary>Levels that are played with pictures of one colour.</summary>
public struct SpecialLevelConfig
{
    public bool enabled;
    public List<int>? levels;
}
