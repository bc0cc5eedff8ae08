namespace Pexa.Advertisement.Max;

/// <summary>The ad units and stages of <see cref="AdMaxBfDynamic"/>.</summary>
public sealed class BfDynamicConfig
{
    public BfDynamicAdUnitConfig? Interstitial, Rewarded;
    public string? Banner;

    public bool IsValid() => Interstitial != null && Rewarded != null && !string.IsNullOrEmpty(Banner);
}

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

/// <summary>The choice of a stage and the price of a floor.</summary>
public static class BfDynamicExtension
{
    /// <summary>In US dollars for a thousand impressions.</summary>
    internal const float PriceCeiling = 500;
    private const float SmallestRise = .05f;

    /// <summary>The last listed stage that the count has reached; one without floors when it has reached none.</summary>
    public static BfDynamicStageConfig GetStage(this BfDynamicAdUnitConfig config, int adCount) =>
        config.Stages?.FindLast(stage => stage.AdsCountConfig.IsInRange(adCount)) ?? default;

    /// <summary>Rises geometrically from the base at level 0 to the top price. A curve without growth gives no finite number.</summary>
    public static float GetBfPrice(float baseEcpm, BfDynamicPriceConfig config, int floorLevel)
    {
        var share = (MathF.Pow(config.BfGrowth, floorLevel) - 1) / (MathF.Pow(config.BfGrowth, config.BfStep) - 1);
        var riseToTop = (PriceCeiling - baseEcpm - SmallestRise) * (1 - MathF.Exp(-config.BfLimit * baseEcpm)) + SmallestRise;
        return baseEcpm + share * riseToTop;
    }
}

/// <summary>The SDK's log with the tag of the dynamic strategy.</summary>
public static class BfDynamicDebugLog
{
    public const string LogPrefix = "BidfloorDynamic";

    public static void Log(string message) => Debugger.LogInfo(message, LogPrefix);
    public static void LogWarning(string message) => Debugger.LogWarning(message, LogPrefix);
    public static void LogError(string message) => Debugger.LogError(message, LogPrefix);
    public static void LogSilly(string message) => Debugger.LogSilly(message, LogPrefix);
}
