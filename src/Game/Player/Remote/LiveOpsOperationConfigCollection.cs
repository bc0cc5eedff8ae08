using Newtonsoft.Json;

namespace Runtime;

/// <summary>Switches every timed feature on or off, and says from which level on it is shown and runs. What a text leaves out is off.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public sealed class LiveOpsOperationConfigCollection
{
    public LiveOpsOperationConfig dailyRewards = new();
    public ChestOperationConfig levelChests = new();
    public ChestOperationConfig starChests = new();
    public LiveOpsOperationConfig onlineRewards = new();
    public LiveOpsOperationConfig winStreak = new();
    public CollectionOperationConfig collection = new();
    public LiveOpsOperationConfig race = new();
    /// <summary>The win-streak race.</summary>
    public LiveOpsOperationConfig lavaQuest = new();
    public LiveOpsOperationConfig battlePass = new();
    public LiveOpsOperationConfig leaderboard = new();
    public LiveOpsOperationConfig blitz = new();
    public LiveOpsOperationConfig deliveryChamp = new();
    public LiveOpsOperationConfig magicCauldron = new();
    /// <summary>None in a text that leaves it out: then the one before stays in force.</summary>
    public LiveOpsOperationConfig? endlessSale;
}

/// <summary>One timed feature.</summary>
public class LiveOpsOperationConfig
{
    public bool enabled;
    /// <summary>The player's level from which the feature is announced.</summary>
    public int teaseLevel;
    /// <summary>The player's level from which it runs.</summary>
    public int unlockLevel;
}

/// <summary>Chests that open at milestones, and then at even steps.</summary>
public sealed class ChestOperationConfig : LiveOpsOperationConfig
{
    /// <summary>Ascending: levels, or stars.</summary>
    public int[] pointMilestones = [];
    public int pointsInterval;

    /// <summary>The milestones before and after the last claimed level.</summary>
    public (int Last, int Next) GetNextLevelChestMilestone(int lastClaimed) => Array.FindIndex(pointMilestones, m => m > lastClaimed) switch
    {
        < 0 => (lastClaimed, lastClaimed + pointsInterval),
        0 => (0, pointMilestones[0]),
        var next => (pointMilestones[next - 1], pointMilestones[next]),
    };

    /// <summary>What the next star chest costs.</summary>
    public int GetNextStarChestMilestone(int lastClaimed) =>
        Array.Find(pointMilestones, m => m > lastClaimed) is var next and > 0 ? next : pointsInterval;
}

/// <summary>The weekly collection, whose golden items lie among the others.</summary>
public sealed class CollectionOperationConfig : LiveOpsOperationConfig
{
    private const int UsualAmount = 3;

    /// <summary>Golden items of a level; the levels take turns.</summary>
    public int[] spawnAmountIntervals = [];

    public int GetSpawnAmount(int currentLevel) =>
        spawnAmountIntervals.Length == 0 ? UsualAmount : spawnAmountIntervals[currentLevel % spawnAmountIntervals.Length];
}
