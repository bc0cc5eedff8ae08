namespace LiveOps.Config;

// The reward tables as they are shipped. The game itself reads their twins among the remote values, so these are read only on demand.
public sealed partial class DataConfigCollection
{
    public List<DailyRewardConfig> dailyRewards => field ??= LoadToList<DailyRewardConfig>("DailyRewards");
    public List<RandomRewardConfig> levelChests => field ??= LoadToList<RandomRewardConfig>("LevelChests");
    public List<RandomRewardConfig> starChests => field ??= LoadToList<RandomRewardConfig>("StarChests");
    public List<OnlineRewardConfig> onlineRewards => field ??= LoadToList<OnlineRewardConfig>("OnlineRewards");
    public List<RandomRewardConfig> freeRewards => field ??= LoadToList<RandomRewardConfig>("FreeRewards");
    public List<CollectionMilestoneConfig> collectionMilestones => field ??= LoadToList<CollectionMilestoneConfig>("CollectionMilestones");
    public List<RaceRewardConfig> raceRws => field ??= LoadToList<RaceRewardConfig>("RaceRewards");

    // These three read a row's weight as a threshold.
    public RandomRewardConfig? GetLevelChest(int chestLevel) => levelChests.Find(row => row.weight == chestLevel);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextLevelChest(int level) => Around(levelChests, level);
    public (RandomRewardConfig? Last, RandomRewardConfig? Next) GetNextStarChest(int stars) => Around(starChests, stars);

    private static (RandomRewardConfig? Last, RandomRewardConfig? Next) Around(List<RandomRewardConfig> rows, int value) =>
        (rows.FindLast(row => row.weight <= value), rows.Find(row => row.weight > value));
}
