namespace LiveOps.Config;

/// <summary>A prize of the one-day league.</summary>
public sealed class BlitzRewardConfig : CompetitiveRewardConfig;
