using LiveOps;

namespace Orlexia.Shared;

/// <summary>Says the rewards of live-ops modules in the game's words.</summary>
public static class OrlexRewardsExtensions
{
    /// <summary>An error for what this game has nothing of.</summary>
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
}
