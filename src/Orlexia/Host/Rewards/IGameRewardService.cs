namespace Orlexia.Shared;

/// <summary>Gives rewards to the player.</summary>
public interface IGameRewardService
{
    Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow);
    Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow);
    /// <summary>Without a popup of its own: the rewards fly from this place into their counters.</summary>
    void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow);
}
