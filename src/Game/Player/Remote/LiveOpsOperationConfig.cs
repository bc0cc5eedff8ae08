using Newtonsoft.Json;

namespace Runtime;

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
