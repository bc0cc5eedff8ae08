namespace Pexa.Advertisement.Max;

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
