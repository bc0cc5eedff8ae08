namespace LiveOps.Config;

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
