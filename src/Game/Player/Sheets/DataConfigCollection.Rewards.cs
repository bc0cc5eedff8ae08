/*
 * Keeps the reward tables and refills them in LoadRewardSheets, which LoadData calls. The chest
 * queries search these lists directly: GetLevelChest wants a row whose weight equals the level,
 * while the two GetNext methods use Around to find the rows on either side of a value.
 */
namespace LiveOps.Config;

// The reward tables as they are shipped. The game itself reads their twins among the remote values.
public sealed partial class DataConfigCollection
{
    public List<DailyRewardConfig> dailyRewards { get; private set; } = [];
    public List<RandomRewardConfig> levelChests { get; private set; } = [];
    public List<RandomRewardConfig> starChests { get; private set; } = [];
    public List<OnlineRewardConfig> onlineRewards { get; private set; } = [];
    public List<RandomRewardConfig> freeRewards { get; private set; } = [];
    public List<CollectionMilestoneConfig> collectionMilestones { get; private set; } = [];
    public List<RaceRewardConfig> raceRws { get; private set; } = [];

    // These three read a row's weight as a threshold.
    public RandomRewardConfig? GetLevelChest(int chestLevel) => levelChests.Find(row => row.weight == chestLevel);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextLevelChest(int level) => Around(levelChests, level);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextStarChest(int stars) => Around(starChests, stars);

    /// <summary>
    /// Nothing here sorts the rows, so they must ascend by weight for these two to be the nearest.
    /// With weights 10, 20 and 30, a value of 20 gives (20, 30), 5 gives (null, 10) and 30 gives
    /// (30, null).
    /// </summary>
    private static (RandomRewardConfig? Last, RandomRewardConfig? Next) Around(List<RandomRewardConfig> rows, int value) =>
        (rows.FindLast(row => row.weight <= value), rows.Find(row => row.weight > value));

    private void LoadRewardSheets()
    {
        // A null result becomes an empty list, so the queries above need no null check.
        dailyRewards = LoadToList<DailyRewardConfig>("DailyRewards") ?? [];
        levelChests = LoadToList<RandomRewardConfig>("LevelChests") ?? [];
        starChests = LoadToList<RandomRewardConfig>("StarChests") ?? [];
        onlineRewards = LoadToList<OnlineRewardConfig>("OnlineRewards") ?? [];
        freeRewards = LoadToList<RandomRewardConfig>("FreeRewards") ?? [];
        collectionMilestones = LoadToList<CollectionMilestoneConfig>("CollectionMilestones") ?? [];
        raceRws = LoadToList<RaceRewardConfig>("RaceRewards") ?? [];
    }
}
