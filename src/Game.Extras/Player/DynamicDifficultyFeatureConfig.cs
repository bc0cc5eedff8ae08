namespace Runtime;

/// <summary>A remote switch for difficulty that follows the player's rating. The game does not read it.</summary>
public sealed class DynamicDifficultyFeatureConfig
{
    public bool enable;
}
