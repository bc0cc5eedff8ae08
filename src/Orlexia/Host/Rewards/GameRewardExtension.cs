namespace Orlexia.Shared;

/// <summary>How a reward looks on a module's screens.</summary>
public static class GameRewardExtension
{
    /// <summary>Null when the host has no picture for it.</summary>
    public static Sprite? ConvertToRewardItemSprite(this IGameRewardData reward) =>
        IOptionalService<ISpriteProviderService>.Service?.GetRewardSprite(reward);

    /// <summary>"x25", or "30m" for a timed reward.</summary>
    public static string ToAmountText(this IGameRewardData reward) =>
        reward.RewardType == ERewardType.InfiniteDuration ? GameHelper.SecondToStringShort(reward.RewardValue) : "x" + reward.GetAmount();
}
