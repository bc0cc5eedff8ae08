using LiveOps.Config;

namespace Runtime;

/// <summary>One row of settings for each user segment, and which rules may move a player to another segment.</summary>
public sealed class UserSegmentRemoteConfig
{
    public UserSegmentConfig[]? configs;
    /// <summary>A hybrid player who buys more than once becomes a purchaser.</summary>
    public bool enableUserSegmentSwitchLogicNumber1;
    /// <summary>A blended player who stopped buying is shown ads again.</summary>
    public bool enableUserSegmentSwitchLogicNumber2;
    /// <summary>A purchaser who wins many levels without buying is shown ads again.</summary>
    public bool enableUserSegmentSwitchLogicNumber3;
    /// <summary>A player with ads who buys becomes a purchaser.</summary>
    public bool enableUserSegmentSwitchLogicNumber4;
}

/// <summary>The rows of a reward table that remote values may replace.</summary>
public abstract class RewardRemoteConfig<T>(T[] configs)
{
    public T[] configs = configs;
}
