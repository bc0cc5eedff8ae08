namespace LiveOps.Config;

/// <summary>What players get for the start of a level when they watch a video.</summary>
public struct PlayWidthAdBoosters
{
    public bool enabled;
    public List<IDs.Booster>? boosters;
    public List<IDs.PowerUp>? powerUps;
}
