namespace LiveOps.Config;

/// <summary>One reward: the type says what id and value mean.</summary>
public class RewardConfig
{
    public IDs.RwType type;
    public int id;
    /// <summary>An amount; seconds for unlimited use.</summary>
    public float value;

    public RewardConfig() { }
    public RewardConfig(IDs.RwType pType, int pId, int pValue)
    {
        type = pType;
        id = pId;
        value = pValue;
    }

    public static RewardConfig Coins(int amount) => new(IDs.RwType.r_Currency, IDs.c_Coin, amount);
    public static RewardConfig UnlimitedLives(int seconds) => new(IDs.RwType.r_InfDuration, IDs.inf_Live, seconds);

    /// <summary>Rewards of one kind become one row, in the order of their first appearance.</summary>
    public static RewardConfig[] Sum(IEnumerable<RewardConfig> rewards) =>
    [
        .. rewards.GroupBy(static row => (row.type, row.id))
            .Select(static kind => new RewardConfig(kind.Key.type, kind.Key.id, (int)MathF.Round(kind.Sum(static row => row.value)))),
    ];

    /// <summary>"x1250", shortened on demand to "x1.25K", or a time such as "1h 30m".</summary>
    public string GetRewardStrValue(bool useKKK = false) => type == IDs.RwType.r_InfDuration
        ? TimeHelper.FormatDHMs(value, 2)
        : "x" + (useKKK ? BigNumberHelper.ToKKKNumber(value, 3) : $"{value}");
}

/// <summary>What a chest may hold; the weight is its chance.</summary>
public sealed class RandomRewardConfig : RewardsConfig
{
    public int weight;
}

/// <summary>Several rewards in one row of a sheet, a column for each of their members.</summary>
public class RewardsConfig
{
    public IDs.RwType[] rwTypes = [];
    /// <summary>May be left out where ids mean nothing.</summary>
    public int[] rwIds = [];
    public int[] rwValues = [];

    public RewardConfig[] GetRewards() => Join(rwTypes, rwIds, rwValues);
    public bool RemovesAds() => rwTypes.Contains(IDs.RwType.r_NoAds);

    /// <summary>One reward for each type. Remote texts may hold null where a column is empty.</summary>
    internal static RewardConfig[] Join(IDs.RwType[]? types, int[]? ids, int[]? values) =>
        [.. (types ?? []).Select((type, i) => new RewardConfig(type, ids?.ElementAtOrDefault(i) ?? 0, values?.ElementAtOrDefault(i) ?? 0))];
}
