/*
 * Overlays the values in force with what the remote service answers. LoadRemoteValues goes through
 * the fields group by group: plain fields pass through the two Remote helpers, while ABConfig
 * wrappers fetch into their own value under a key. Tables, balancing values and live operations go
 * through LoadTable, LoadBalance and LoadOperations, which remember part of the old state before
 * the fetch and put it back when the answer lacks it. LoadData has to run before this, because it
 * assigns the shipped tables unconditionally and would overwrite fetched ones.
 */
using Vantle.Service;

namespace LiveOps.Config;

public sealed partial class RemoteConfigCollection
{
    /// <summary>Empty: the shipped values stand in the fields, not among the service's defaults.</summary>
    public Dictionary<string, object> GetDefaultValues() => [];

    /// <summary>Called after every fetch, also a failed one. Values that the service does not know stay as they are.</summary>
    public void LoadRemoteValues()
    {
        // The present value is handed in as the fallback, so loads build on each other: if one
        // fetch sets 60 and the next knows no such key, 60 stays and the shipped number does not
        // come back.
        ads_interval = Remote("ads_interval", ads_interval);
        enable_banner = Remote("enable_banner", enable_banner);
        enable_interstitial = Remote("enable_interstitial", enable_interstitial);
        enable_interstitial_on_level_lose = Remote("enable_interstitial_on_level_lose", enable_interstitial_on_level_lose);
        banner_placements = Remote("banner_placements", banner_placements);
        play_width_ad_boosters.FetchValue("play_width_ad_boosters");
        show_menu_iap_popup_config = Remote("show_menu_iap_popup_config", show_menu_iap_popup_config);
        more_offers_enabled = Remote("more_offers_enabled", more_offers_enabled);
        // The key is not always the field's name: here, for the user segments and for two
        // difficulty tables it ends in a version, so a key derived from the field would ask for
        // another value.
        special_offers.FetchValue("special_offers_v2");

        coin_in_out_config.FetchValue("coin_in_out_config");
        open_fanpage_coin = Remote("open_fanpage_coin", open_fanpage_coin);
        LoadTable(daily_rewards_config, "daily_rewards_config", static t => t.configs);
        LoadTable(level_chests_config, "level_chests_config", static t => t.configs);
        LoadTable(star_chests_config, "star_chests_config", static t => t.configs);
        LoadTable(online_rewards_config, "online_rewards_config", static t => t.configs);
        LoadTable(free_rewards_config, "free_rewards_config", static t => t.configs);
        LoadTable(collection_rewards_config, "collection_rewards_config", static t => t.configs);
        LoadTable(race_rewards_config, "race_rewards_config", static t => t.configs);

        enable_tracking_level_analysis = Remote("enable_tracking_level_analysis", enable_tracking_level_analysis);
        LoadTable(user_segment_config, "user_segment_config_v2", static t => t.configs);
        LoadBalance();
        show_popup_rating_level_interval = Remote("show_popup_rating_level_interval", show_popup_rating_level_interval);
        clear_items_after_revive_feature = Remote("clear_items_after_revive_feature", clear_items_after_revive_feature);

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
        LoadTable(battle_pass, "battle_pass", static t => t.levels);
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
    /// <summary>
    /// Serves the bool, string and list fields. An int argument binds to the overload above,
    /// because C# prefers the non-generic match; that one names double explicitly, which leads here
    /// instead of back into itself, and turns 90.7 into 90.
    /// </summary>
    private static T Remote<T>(string key, T present) => RFirebaseRemote.GetGenericValue(key, present);

    /// <summary>A chest without contents cannot be opened: a table without rows leaves the one before in force.</summary>
    private static void LoadTable<T>(ABConfig<T> table, string key, Func<T, Array> rows)
    {
        // Must be taken before the fetch, which may put another record into the wrapper.
        var before = table.value;
        table.FetchValue(key);
        // The selector is needed because the rows are called configs in some records and levels in
        // the battle pass. The whole earlier record returns, not just its rows, so other settings
        // that came with an empty table, such as the switches beside the user segments, are
        // dropped too.
        if (rows(table.value).Length == 0) table.value = before;
    }

    /// <summary>Loads the balancing values, keeping a cooldown for lives if the remote text has none.</summary>
    private void LoadBalance()
    {
        // Read first, since the fetch can replace the object that holds it.
        var cooldown = balancing_config.value.liveCooldownTime;
        balancing_config.FetchValue("balancing_config");
        // Zero and negative numbers count as missing, so a remote text cannot switch the cooldown
        // off: with 30 in force, an answer of 0 leaves 30.
        if (balancing_config.value.liveCooldownTime < 1) balancing_config.value.liveCooldownTime = cooldown;
    }

    /// <summary>A running sale goes on when the new text says nothing of it.</summary>
    private void LoadOperations()
    {
        // Held across the fetch, after which the old record may no longer be reachable from the
        // wrapper.
        var sale = live_ops_operation.value.endlessSale;
        live_ops_operation.FetchValue("live_ops_operation");
        // An explicit null in the text counts the same as leaving the sale out; only a sale that
        // is not null replaces the running one.
        live_ops_operation.value.endlessSale ??= sale;
    }
}
