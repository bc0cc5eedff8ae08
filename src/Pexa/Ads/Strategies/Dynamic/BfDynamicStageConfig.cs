namespace Pexa.Advertisement.Max;

/// <summary>Which floors are tried for players who have seen so many ads, at what prices and how often.</summary>
public struct BfDynamicStageConfig
{
    public BfDynamicRefreshConfig RefreshConfig;
    public BfDynamicAdsCountConfig AdsCountConfig;
    public BfDynamicPriceConfig PriceConfig;
    /// <summary>Tried in this order; null counts as empty.</summary>
    public List<BfDynamicFloorConfig>? Floors;
}

/// <summary>How often the floors are tried again when none filled, and after how many real seconds.</summary>
public struct BfDynamicRefreshConfig
{
    public bool RefreshEnable;
    public int RefreshInterval, RefreshCount;
}

/// <summary>From how many displayed ads on a stage applies.</summary>
public struct BfDynamicAdsCountConfig
{
    public int AdsStartCount;

    public readonly bool IsInRange(int adCount) => adCount >= AdsStartCount;
}

/// <summary>The price curve of <see cref="BfDynamicExtension.GetBfPrice"/>.</summary>
public struct BfDynamicPriceConfig
{
    /// <summary>How fast the top price approaches the ceiling as the base price grows.</summary>
    public float BfLimit;
    /// <summary>The level that has the top price.</summary>
    public float BfStep;
    /// <summary>The ratio between the price steps of neighbouring levels.</summary>
    public float BfGrowth;
}

/// <summary>One level of the price curve, and the real seconds to wait before it is tried.</summary>
public struct BfDynamicFloorConfig
{
    public float WaitingTime;
    public int FloorLevel;
}
