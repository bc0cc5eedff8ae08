namespace Pexa.Advertisement.Max;

/// <summary>The pool of priced units of one format, and the stages that say how they are priced.</summary>
public sealed class BfDynamicAdUnitConfig : BidfloorUnitsConfig
{
    public List<BfDynamicStageConfig>? Stages;

    public BfDynamicAdUnitConfig() => ResetStages();

    /// <summary>One stage for all players, with the levels 4 to 1 a second apart.</summary>
    public void ResetStages() => Stages =
    [
        new()
        {
            PriceConfig = new() { BfLimit = .02f, BfStep = 10, BfGrowth = 1.2f },
            Floors = [.. from level in (int[])[4, 3, 2, 1] select new BfDynamicFloorConfig { WaitingTime = 1, FloorLevel = level }],
        },
    ];
}
