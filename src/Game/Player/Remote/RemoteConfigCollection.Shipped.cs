/*
 * Fills the fields with the shipped tables and then the sheet of single values, so that the remote
 * load has something to fall back on. A table that yields null becomes an empty one, which spares
 * readers of the rows a null check. Calling LoadData again discards fetched tables.
 */
namespace LiveOps.Config;

// The values that the game ships with.
public sealed partial class RemoteConfigCollection
{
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
        // Only the rows are set here and in the three assignments below, so the record's other
        // members, such as the segment switches, keep what their initialisers gave them.
        user_segment_config.value.configs = LoadToArray<UserSegmentConfig>("UserSegments") ?? [];
        battle_pass.value.levels = LoadToArray<BattlePassLevelConfig>("BattlePassLevels") ?? [];
        levelDifficultAssignmentV2.value.configs = LoadToList<LevelDifficultAssignmentConfig>("LevelDifficulties") ?? [];
        levelDifficultTemplatesV2.value.templates =
            LoadToList<LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2>>("DifficultyTemplates") ?? [];
        LoadFields(nameof(RemoteConfigCollection));
    }
}
