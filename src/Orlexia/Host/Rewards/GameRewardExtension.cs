namespace Orlexia.Shared;

/// <summary>How a reward looks on a module's screens.</summary>
public static class GameRewardExtension
{
    /// <summary>Null when the host has no picture for it.</summary>
    public static Sprite? ConvertToRewardItemSprite(this IGameRewardData reward) =>
        IOptionalService<ISpriteProviderService>.Service?.GetRewardSprite(reward);

    /// <summary>The bare amount, for a reward that stands alone on the screen: "25", or whole minutes, "90m", for a timed one.</summary>
    public static string ToBareText(this IGameRewardData reward) =>
        reward.RewardType == ERewardType.InfiniteDuration ? $"{reward.RewardValue / 60}m" : reward.GetAmount();

    /// <summary>"x25", or "1h 30m" for a timed reward.</summary>
    public static string ToAmountText(this IGameRewardData reward) =>
        reward.RewardType == ERewardType.InfiniteDuration ? GameHelper.SecondToStringShort(reward.RewardValue) : "x" + reward.GetAmount();
}
