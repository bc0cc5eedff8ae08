namespace LiveOps.Data;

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
