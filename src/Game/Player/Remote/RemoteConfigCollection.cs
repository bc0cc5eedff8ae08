using LiveOps.Data;
using Runtime;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Vantle.Data;
using Vantle.Service;

namespace LiveOps.Config;

/// <summary>
/// Every value that can be tuned from outside. The sheet of the same name and the tables beside it hold what the game
/// ships; whatever the remote service knows takes its place at the next <see cref="LoadRemoteValues"/>.
/// </summary>
public sealed partial class RemoteConfigCollection : ConfigCollection, IRemoteConfig
{
    // Advertisements. Players with a segment have the segment's interval.
    public int ads_interval = 90;
    public int enable_banner, enable_interstitial, enable_interstitial_on_level_lose;
    /// <summary>None stands for all placements.</summary>
    public List<BannerPlacement>? banner_placements;
    /// <summary>What a video gives for the start of a level.</summary>
    public ABConfig<PlayWidthAdBoosters> play_width_ad_boosters = new(default);

    // Shop and offers.
    /// <summary>"5_10": offers open at home from level 6 on, or after ten returns to it.</summary>
    public string show_menu_iap_popup_config = "5_10";
    public int more_offers_enabled;

    // Prices and rewards.
    public ABConfig<MonetConfig> coin_in_out_config = new(new());
    public int open_fanpage_coin = 20;
    public ABConfig<DailyRewardRemoteConfig> daily_rewards_config = new(new([.. LoadToList<DailyRewardConfig>("DailyRewards")]));
    public ABConfig<RandomRewardRemoteConfig> level_chests_config = new(new([.. LoadToList<RandomRewardConfig>("LevelChests")]));
    public ABConfig<RandomRewardRemoteConfig> star_chests_config = new(new([.. LoadToList<RandomRewardConfig>("StarChests")]));
    public ABConfig<OnlineRewardRemoteConfig> online_rewards_config = new(new([.. LoadToList<OnlineRewardConfig>("OnlineRewards")]));
    public ABConfig<RandomRewardRemoteConfig> free_rewards_config = new(new([.. LoadToList<RandomRewardConfig>("FreeRewards")]));
    public ABConfig<CollectionMilestoneRemoteConfig> collection_rewards_config = new(new([.. LoadToList<CollectionMilestoneConfig>("CollectionMilestones")]));

    // Players and balance.
    public int enable_tracking_level_analysis;
    public ABConfig<UserSegmentRemoteConfig> user_segment_config = new(new() { configs = [.. LoadToList<UserSegmentConfig>("UserSegments")] });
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
    public ABConfig<LevelDifficultAssignmentConfigCollectionV2> levelDifficultAssignmentV2 = new(new() { configs = LoadToList<LevelDifficultAssignmentConfig>("LevelDifficulties") });
    public ABConfig<LevelDifficultTemplateCollectionV1> levelDifficultTemplatesV1 = new(new());
    public ABConfig<LevelDifficultTemplateCollectionV2> levelDifficultTemplatesV2 = new(new() { templates = LoadToList<LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2>>("DifficultyTemplates") });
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

    public RemoteConfigCollection() => FieldJson.ReadInto(Assets.LoadText("sheets/RemoteConfigCollection") ?? "{}", this);

    /// <summary>Seconds between two interstitials.</summary>
    public int AdsInterval => DataManager.Instance is { PlayerModel.IsUserSegmented: true } player ? player.UserSegmentConfig.inter_cd : ads_interval;
    public bool IsInterstitialEnabled => enable_interstitial > 0;
    public bool IsInterstitialEnabledOnLevelLose => enable_interstitial_on_level_lose > 0;
    public bool EnableTrackingLevelAnalysis => enable_tracking_level_analysis > 0;
    public int ShowPopUpRatingInterval => show_popup_rating_level_interval;
    public bool HasBanner(BannerPlacement placement) => enable_banner > 0 && banner_placements?.Contains(placement) != false;

    /// <summary>The level after which offers open at home, and the returns that open them as well.</summary>
    public (int Level, int Returns) ShowMenuIAPPopUpConfig => TwoNumbers(show_menu_iap_popup_config) ?? (5, 10);

    /// <summary>Whether a continue also clears the tray, and how many items it leaves there.</summary>
    public (bool Enabled, int Kept) EnableClear3ItemsAfterRevive =>
        TwoNumbers(clear_items_after_revive_feature) is var (on, kept) ? (on > 0, kept) : (false, 2);

    /// <summary>Whether the running level is played with the pictures of one colour.</summary>
    public bool IsSpecialLevel =>
        special_level_config.value is { enabled: true, levels: { } levels } && levels.Contains(DataManager.Instance.DataCurrentLevel);

    private static (int, int)? TwoNumbers(string text) =>
        text.Split('_') is [var a, var b] && int.TryParse(a, out var first) && int.TryParse(b, out var second) ? (first, second) : null;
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

public enum BannerPlacement { Home = 1, InGame = 2, InGame_PopupMid = 21, InGame_PopupWin = 22, InGame_PopupLose = 23 }
