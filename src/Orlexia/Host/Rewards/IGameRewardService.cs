namespace Orlexia.Shared;

/// <summary>Grants rewards to the player, and saves them before it returns.</summary>
public interface IGameRewardService
{
    Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow);
    Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow);
    /// <summary>
    /// Grants without a popup. The rewards fly into their counters from <paramref name="pTransform"/>, unless it is null.
    /// </summary>
    void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow);
}

/// <summary>A reward of a module: a type, an id and an amount.</summary>
public interface IGameRewardData
{
    ERewardType RewardType { get; set; }
    /// <summary>The item within its type, by the host's ids.</summary>
    int RewardID { get; set; }
    int RewardValue { get; set; }
    string GetAmount();
    string ToJsonString();

    static string ToJsonArray(IEnumerable<IGameRewardData> rewards) =>
        $"[{string.Join(',', rewards.Select(static r => r.ToJsonString()))}]";
}

/// <summary>Shows rewards that were granted already, so that a module can pay first and celebrate later.</summary>
public interface IGameRewardPresenter
{
    void ShowRewardPopup(IReadOnlyList<IGameRewardData> rewards);
    /// <summary>Lets the rewards fly from this place into their counters.</summary>
    void FlyRewards(IReadOnlyList<IGameRewardData> rewards, Transform from);
}

/// <summary>The kinds of rewards that modules can grant. A host need not support all of them.</summary>
public enum ERewardType
{
    None = -1, Currency, Booster, PowerUp, InfiniteDuration, Avatar, Frame, Badge, NameStyle, CardPack, RemoveAds,
}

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
