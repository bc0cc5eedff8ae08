namespace LiveOps.Config;

/// <summary>Several rewards in one row of a sheet, a column for each of their members.</summary>
public class RewardsConfig
{
    public IDs.RwType[] rwTypes = [];
    /// <summary>May be left out where ids mean nothing.</summary>
    public int[] rwIds = [];
    public int[] rwValues = [];

    public RewardConfig[] GetRewards() =>
        [.. rwTypes.Select((type, i) => new RewardConfig(type, rwIds.ElementAtOrDefault(i), rwValues.ElementAtOrDefault(i)))];
}

/// <summary>A day of the daily rewards: seven make a group, and three groups take turns.</summary>
public sealed class DailyRewardConfig : RewardsConfig
{
    public int id, day, group;
}

/// <summary>What a chest may hold; the weight is its chance.</summary>
public sealed class RandomRewardConfig : RewardsConfig
{
    public int weight;
}

/// <summary>Something that the shop sells for money.</summary>
public sealed class ShopItemConfig : RewardsConfig
{
    public int id;
    public string name = "";
    [Saved] private string packId = "";
    public float price;
    /// <summary>How often one player may buy it; 0 is any number.</summary>
    public int limit;
    /// <summary>The bonus in percent that the item boasts.</summary>
    public int bonusValue;

    /// <summary>The product's name at the store.</summary>
    public string PackId => packId;
}
