using Newtonsoft.Json;

namespace Runtime;

/// <summary>
/// Switches every timed feature on or off, and says from which level on it is shown and runs. What a text leaves out is off.
/// </summary>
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
    public BlitzOperationConfig blitz = new();
    public DeliveryChampOperationConfig deliveryChamp = new();
    public MagicCauldronOperationConfig magicCauldron = new();
    /// <summary>Null in a text that leaves it out: then the one before stays in force.</summary>
    public EndlessSaleOperationConfig? endlessSale;
}

/// <summary>One timed feature. A member that a text sets to null counts as left out.</summary>
[JsonObject(ItemNullValueHandling = NullValueHandling.Ignore)]
public class LiveOpsOperationConfig
{
    /// <summary>What contests and sales that are switched off report as their level.</summary>
    public const int ClosedLevel = 9999;

    public bool enabled;
    /// <summary>The player's level from which the feature is announced.</summary>
    public int teaseLevel;
    /// <summary>The player's level from which it runs.</summary>
    public int unlockLevel;
}
