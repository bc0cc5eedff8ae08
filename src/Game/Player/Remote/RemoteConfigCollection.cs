using Orlexia.Shared;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Vantle.Data;
using Vantle.Service;

namespace LiveOps.Config;

/// <summary>
/// Every value that can be tuned from outside. The sheet of the same name and the tables beside it hold what the game
/// ships; whatever the remote service knows takes its place at the next <see cref="LoadRemoteValues"/>.
/// </summary>
public sealed partial class RemoteConfigCollection : ConfigCollection, IRemoteConfig, IMagicCauldronOperationConfigProvider
{
    // Advertisements. Players with a segment have the segment's interval.
    public int ads_interval = 90;
    public int enable_banner, enable_interstitial, enable_interstitial_on_level_lose;
    /// <summary>Null stands for all placements.</summary>
    public List<BannerPlacement>? banner_placements;
    /// <summary>What a video gives for the start of a level.</summary>
    public ABConfig<PlayWidthAdBoosters> play_width_ad_boosters = new(default);

    // Shop and offers.
    /// <summary>"5_10": offers open at home from level 6 on, or after ten returns to it.</summary>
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
    /// <summary>The coins that the win-streak race promises its winners.</summary>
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
}
