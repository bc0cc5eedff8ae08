namespace LiveOps.Config;

/// <summary>What a chest may hold; the weight is its chance.</summary>
public sealed class RandomRewardConfig : RewardsConfig
{
    public int weight;
}
