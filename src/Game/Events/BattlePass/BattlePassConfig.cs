using Newtonsoft.Json;

namespace LiveOps.Data;

/// <summary>The ladder of the battle pass, and how fast won levels climb it.</summary>
public sealed class BattlePassConfig
{
    [JsonProperty(NullValueHandling = NullValueHandling.Ignore)] public BattlePassLevelConfig[] levels = [];
    /// <summary>Points for a won level, by how hard it is.</summary>
    public int defaultPoint = 1, hardPoint = 1, superHardPoint = 1;
}

/// <summary>A rung of the battle pass: one reward for everybody, and one for those who bought the pass.</summary>
public sealed class BattlePassLevelConfig
{
    public int level;
    /// <summary>The points of all rungs up to this one open it; the first is open at once.</summary>
    public int point;
    public IDs.RwType[] freeRwTypes = [];
    public int[] freeRwIds = [], freeRwValues = [];
    public IDs.RwType[] premiumRwTypes = [];
    public int[] premiumRwIds = [], premiumRwValues = [];

    public RewardConfig[] GetFreeRewards() => RewardsConfig.Join(freeRwTypes, freeRwIds, freeRwValues);
    public RewardConfig[] GetPremiumRewards() => RewardsConfig.Join(premiumRwTypes, premiumRwIds, premiumRwValues);
}
