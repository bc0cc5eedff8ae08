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
