namespace LiveOps.Config;

/// <summary>Opponents in the one-day league.</summary>
public sealed class BlitzBotConfig : BotConfig;

/// <summary>A step of the one-day league, which is its own reward.</summary>
public sealed class BlitzMilestoneConfig : RewardConfig
{
    public int step;
    /// <summary>Points that lead from the step before to this one.</summary>
    public int pointRequired;
}

/// <summary>The fields of opponents that one class of players may meet in the one-day league.</summary>
public sealed class BlitzPoolConfig
{
    public int pool;
    /// <summary>Keys of <see cref="BlitzBotConfig"/> rows.</summary>
    public int[] configs = [];
}

/// <summary>A prize of the one-day league.</summary>
public sealed class BlitzRewardConfig : CompetitiveRewardConfig;
