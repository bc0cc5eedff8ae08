namespace Runtime;

/// <summary>What a won level pays and what things cost in coins. Remote values may replace them.</summary>
public sealed class MonetConfig
{
    private const int UnknownPrice = 100;

    public int baseLevelRewardCoin;
    public ConsumablePriceConfig consumablePrices;
    public int revivePrice = 190;
    public int refillLivePrice = 190;
    public int adBoxPrice = 190;
    /// <summary>The steps of the moving bar that multiplies a reward for watching a video.</summary>
    public float[]? watchAdCoinMultiplierRanges;

    public int GetBoosterPrice(IDs.Booster booster) => booster switch
    {
        IDs.Booster.b_Tray => consumablePrices.tray,
        IDs.Booster.b_Magnet => consumablePrices.magnet,
        IDs.Booster.b_ShoppingCart => consumablePrices.shoppingCart,
        IDs.Booster.b_Shuffle => consumablePrices.shuffle,
        _ => UnknownPrice,
    };

    public int GetPowerUpPrice(IDs.PowerUp powerUp) => powerUp switch
    {
        IDs.PowerUp.p_Hammer => consumablePrices.hammer,
        IDs.PowerUp.p_Wand => consumablePrices.magicWand,
        _ => UnknownPrice,
    };

    /// <summary>Coins that reports count for a second of unlimited use.</summary>
    public float GetInfDurationPrice() => .5f;
}

/// <summary>Coin prices of boosters and power-ups.</summary>
public struct ConsumablePriceConfig
{
    public int hammer, magicWand, tray, magnet, shuffle, shoppingCart;
}
