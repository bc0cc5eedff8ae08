namespace Orlexia.Shared;

/// <summary>Converts the rewards of live-ops modules to the game's reward rows.</summary>
public static class OrlexRewardsExtensions
{
    /// <summary>Throws for a type that this game does not have.</summary>
    public static IDs.RwType ToRwType(this ERewardType type) => type switch
    {
        ERewardType.Currency => IDs.RwType.r_Currency,
        ERewardType.Booster => IDs.RwType.r_Booster,
        ERewardType.PowerUp => IDs.RwType.r_PowerUp,
        ERewardType.InfiniteDuration => IDs.RwType.r_InfDuration,
        ERewardType.Avatar => IDs.RwType.r_Avatar,
        ERewardType.Frame => IDs.RwType.r_AvatarFrame,
        ERewardType.RemoveAds => IDs.RwType.r_NoAds,
        _ => throw new ArgumentOutOfRangeException(nameof(type), $"No RwType mapping for {type}"),
    };

    public static RewardConfig ToRewardConfig(this IGameRewardData reward) =>
        new(reward.RewardType.ToRwType(), reward.RewardID, reward.RewardValue);

    public static RewardConfig[] ToRewardConfigs(this IEnumerable<IGameRewardData> rewards) => [.. rewards.Select(ToRewardConfig)];
}
