namespace LiveOps.Config;

/// <summary>Something that the shop sells for money.</summary>
public sealed class ShopItemConfig : RewardsConfig
{
    public int id;
    public string name = "";
    [Saved] private string packId = "";
    public float price;
    /// <summary>How often one player may buy it; 0 is any number. In the weekend offer it counts for a weekend, and 0 is never.</summary>
    public int limit;
    /// <summary>The bonus in percent that the item boasts.</summary>
    public int bonusValue;

    /// <summary>The product's name at the store.</summary>
    public string PackId => packId;
}
