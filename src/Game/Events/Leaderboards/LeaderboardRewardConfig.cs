namespace LiveOps.Config;

/// <summary>A prize of the weekly contest.</summary>
public sealed class LeaderboardRewardConfig : CompetitiveRewardConfig;
