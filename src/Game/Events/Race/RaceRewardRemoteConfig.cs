namespace Runtime;

/// <summary>The rounds of the race, and their prizes.</summary>
public sealed class RaceRewardRemoteConfig(RaceRewardConfig[] configs) : RewardRemoteConfig<RaceRewardConfig>(configs)
{
    public RaceRewardConfig? GetRaceReward(int round, int rank) => Array.Find(configs, r => r.round == round && r.rank == rank);
    /// <summary>One for each row.</summary>
    public int[] GetRaceRoundGoals() => [.. configs.Select(static r => r.goal)];
}
