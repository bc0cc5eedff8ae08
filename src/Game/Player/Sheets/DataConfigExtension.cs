namespace LiveOps.Config;

/// <summary>Queries on rewards, and the names that reports use for identifiers.</summary>
public static class DataConfigExtension
{
    /// <summary>Holds more than coins, lives and unlimited use: that deserves a popup, the rest flies into its counter.</summary>
    public static bool IsSpecialRewards(this IEnumerable<RewardConfig> rewards) =>
        rewards.Any(static r => r.type is not (IDs.RwType.r_Currency or IDs.RwType.r_InfDuration));

    /// <summary>Leaves out the avatar frames that the player has for good. Without any, these are the same rows.</summary>
    public static RewardConfig[] WithoutOwnedFrames(this RewardConfig[] rewards)
    {
        return Array.Exists(rewards, IsOwnedFrame) ? Array.FindAll(rewards, static row => !IsOwnedFrame(row)) : rewards;

        static bool IsOwnedFrame(RewardConfig row) =>
            row.type == IDs.RwType.r_AvatarFrame && DataManager.Instance.PlayerData.unlockedAvatarFrames.Contains(row.id);
    }

    /// <summary>One row by weight; a row without rewards when there are no rows.</summary>
    public static RandomRewardConfig GetRandomReward(this IReadOnlyList<RandomRewardConfig> rows) =>
        rows.Count == 0 ? new()
        : rows[RUtil.GetRandomIndexOfChances([.. rows.Select(r => Math.Clamp(r.weight, 0, int.MaxValue / rows.Count))])];

    public static string GetName(this IDs.UserSegment id) => (int)id switch
    {
        IDs.us_Blended => "blended",
        IDs.us_Ads => "ads",
        IDs.us_BldPurchaser => "ad/bld_ purchaser",
        IDs.us_IAP => "IAP",
        IDs.us_BlendedAds => "Blended_Ads",
        IDs.us_GGHybrid => "GG Hybrid",
        IDs.us_BlendedIAP => "Blended_IAP",
        IDs.us_Moloco => "Moloco",
        _ => "Unknown",
    };
}
