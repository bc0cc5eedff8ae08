using Newtonsoft.Json;

namespace LiveOps.Data;

/// <summary>The ladder of the battle pass, and how fast won levels climb it.</summary>
public sealed class BattlePassConfig
{
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public BattlePassLevelConfig[] levels = [];
    /// <summary>Points for a won level, by how hard it is.</summary>
    public int defaultPoint = 1, hardPoint = 1, superHardPoint = 1;
}
