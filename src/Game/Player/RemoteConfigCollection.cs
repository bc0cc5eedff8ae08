/*
 * Holds the tunable values as fields whose initialisers are the shipped settings; no method here
 * loads or changes them. The clear rule and the special-level check are worked out from the fields
 * at each call, so an assigned field takes effect at once. IsSpecialLevel also asks DataManager
 * for the current level.
 */
using Runtime;
using Runtime._Asssets.Scripts.Config.Dificulty;
using Vantle.Service;

namespace LiveOps.Config;

/// <summary>The values that can be tuned from outside, with what the game ships.</summary>
public sealed class RemoteConfigCollection
{
    public ABConfig<MonetConfig> coin_in_out_config = new(new());
    public ABConfig<UserSegmentRemoteConfig> user_segment_config = new(new());
    public ABConfig<BalancingConfig> balancing_config = new(new());
    /// <summary>
    /// Read as switch and count: "1_2" gives (true, 2) and "0_2" gives (false, 2). Text without
    /// exactly two whole numbers, such as "1" or "1_2_3", falls back to (false, 2).
    /// </summary>
    public string clear_items_after_revive_feature = "0_2";
    public bool enable_combo_v2;
    public ABConfig<bool> enable_spawn_rescue_box_after_booster = new(false);
    public ABConfig<bool> enable_new_mechanics = new(true);
    public ABConfig<bool> enable_new_items_order = new(false);
    public ABConfig<bool> enable_new_falling_lv_algo = new(false);
    public ABConfig<int> falling_level_threshold = new(6);
    /// <summary>
    /// The struct's default is disabled with a null list, so no level counts as special until both
    /// are set.
    /// </summary>
    public ABConfig<SpecialLevelConfig> special_level_config = new(default);
    public ABConfig<DifficultAlgorithmConfig> difficultAlgorithm = new(new() { enableNewAlgorithm = true });
    public ABConfig<LevelDifficultAssignmentConfigCollectionV1> levelDifficultAssignmentV1 = new(new());
    public ABConfig<LevelDifficultAssignmentConfigCollectionV2> levelDifficultAssignmentV2 = new(new());
    public ABConfig<LevelDifficultTemplateCollectionV2> levelDifficultTemplatesV2 = new(new());
    public LevelingConfig leveling_config = new();
    public bool enable_halloween_event;
    public ABConfig<bool> enable_noel_items = new(false);
    public ABConfig<bool> enable_darker_preview_item = new(true);
    public ABConfig<bool> enable_korea_theme = new(false);
    public ABConfig<bool> enable_korea_item = new(false);

    /// <summary>Whether a continue also clears the tray, and how many items it leaves there.</summary>
    public (bool Enabled, int Kept) EnableClear3ItemsAfterRevive =>
        clear_items_after_revive_feature.Split('_') is [var first, var second] && int.TryParse(first, out var on) && int.TryParse(second, out var kept)
            ? (on > 0, kept)
            : (false, 2);

    /// <summary>
    /// Answers no for every placement, and no field here can change that.
    /// </summary>
    public bool HasBanner(BannerPlacement placement) => false;

    /// <summary>Whether the running level is played with the pictures of one colour.</summary>
    public bool IsSpecialLevel => special_level_config.value is { enabled: true, levels: { } levels } && levels.Contains(Data.DataManager.Instance.DataCurrentLevel);
}

public struct SpecialLevelConfig
{
    public bool enabled;
    /// <summary>
    /// With null here no level is special, even when enabled is true.
    /// </summary>
    public List<int>? levels;
}

/// <summary>
/// The numbers are explicit, so inserting a member does not shift the others. Zero names no
/// placement, and the values are not flags to be combined.
/// </summary>
public enum BannerPlacement { Home = 1, InGame = 2, InGame_PopupMid = 21, InGame_PopupWin = 22, InGame_PopupLose = 23 }
