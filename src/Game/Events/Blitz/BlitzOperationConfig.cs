namespace Runtime;

/// <summary>The one-day league.</summary>
public sealed class BlitzOperationConfig : LiveOpsOperationConfig
{
    /// <summary>What chooses a player's opponents: 1 the speed of play, 2 the days played, anything else the purchases.</summary>
    public int botPoolStrategy;
}
