namespace Pexa.Advertisement.Max;

/// <summary>The ad units of <see cref="AdMaxBidfloorSuper"/>. Their floors stand in the floor table.</summary>
public sealed class BFSuperConfig
{
    public BFSuperAdUnitConfig? Interstitial, Rewarded;
    public string? Banner;
}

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

/// <summary>The timer that starts further rounds, and how many priced ads are kept.</summary>
public sealed class BFSuperAutoReloadConfig
{
    public bool Enable;
    /// <summary>Seconds of game time.</summary>
    public int ReloadInterval = 99999;
    /// <summary>Timed rounds between two displayed ads; negative for no limit.</summary>
    public int ReloadCount = -1;
    public int MaxCacheCount = 1;
}
