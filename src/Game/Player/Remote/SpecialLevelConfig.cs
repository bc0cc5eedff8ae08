namespace LiveOps.Config;

/// <summary>Levels that are played with pictures of one colour.</summary>
public struct SpecialLevelConfig
{
    public bool enabled;
    public List<int>? levels;
}
