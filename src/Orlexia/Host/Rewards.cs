namespace Orlexia.Shared;

public enum ERewardType
{
    None = -1, Currency, Booster, PowerUp, InfiniteDuration, Avatar, Frame, Badge, NameStyle, CardPack, RemoveAds,
}

/// <summary>Something that a module gives.</summary>
public interface IGameRewardData
{
    ERewardType RewardType { get; set; }
    /// <summary>Which of its type, by the game's numbers.</summary>
    int RewardID { get; set; }
    int RewardValue { get; set; }
    string GetAmount();
    string ToJsonString();
}

/// <summary>Gives rewards to the player.</summary>
public interface IGameRewardService
{
    Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow);
    Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow);
    /// <summary>Without a popup of its own: the rewards fly from this place into their counters.</summary>
    void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow);
}

public interface ISpriteProviderService
{
    Sprite? GetRewardSprite(IGameRewardData reward);
}
