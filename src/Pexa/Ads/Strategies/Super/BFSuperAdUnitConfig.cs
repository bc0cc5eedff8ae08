namespace Pexa.Advertisement.Max;

/// <summary>How the fixed floors of one format are tried.</summary>
public sealed class BFSuperAdUnitConfig : BidfloorUnitsConfig
{
    /// <summary>How many floors above the default ad's price one round tries.</summary>
    public int BidFloorLoadCount = 3;
    /// <summary>Whether the mediation may repeat a floor's failed load by itself.</summary>
    public bool BidFloorAutoRetry;
    /// <summary>Without it no floor is loaded.</summary>
    public BFSuperAutoReloadConfig? AutoReloadConfig = new();
}
