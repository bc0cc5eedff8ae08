/*
 * Grants the rewards of live-ops modules and shows them. ClaimReward and CollectRewardData both
 * store the rewards through Grant first, and only then show a popup, start a flight or refresh the
 * counters. ShowRewardPopup and FlyRewards are display only and store nothing.
 */
using LiveOps.UI;

namespace Orlexia.Shared;

public sealed partial class OrlexBridge : IGameRewardService, IGameRewardPresenter
{
    /// <summary>
    /// The returned task is already complete, so a caller that awaits it does not wait for the
    /// popup to close.
    /// </summary>
    public Task ClaimReward(IReadOnlyList<IGameRewardData> rewards, Transform? pTransform, string placement, bool isSaveToServerNow)
    {
        Grant(rewards, placement);
        ShowRewardPopup(rewards);
        return Task.CompletedTask;
    }

    /// <summary>This game has no chest ceremony for modules, and grants nothing here.</summary>
    public Task ClaimRewardChest(IReadOnlyList<IGameRewardData> rewards, string placement, bool isSaveToServerNow) => Task.CompletedTask;

    public void CollectRewardData(IReadOnlyList<IGameRewardData> pData, Transform? pTransform, string pPlacement, bool isSaveToServerNow)
    {
        var granted = Grant(pData, pPlacement);
        // Without a start point or a flight manager nothing can fly, so the counters are told
        // directly.
        if (pTransform != null && TweenFXManager.Instance is { } flights) flights.TweenRewards(granted, pTransform);
        else RefreshCounters(granted);
    }

    public void ShowRewardPopup(IReadOnlyList<IGameRewardData> rewards) => HomeUIRoot.PanelHome?.ShowPopupReward(rewards.ToRewardConfigs());

    public void FlyRewards(IReadOnlyList<IGameRewardData> rewards, Transform from) =>
        TweenFXManager.Instance?.TweenRewards(rewards.ToRewardConfigs(), from);

    /// <summary>One write takes the rewards to the disk, together with what the module has stored before this call.</summary>
    private RewardConfig[] Grant(IReadOnlyList<IGameRewardData> rewards, string placement)
    {
        var rows = rewards.ToRewardConfigs();
        return _data.Transact(() => _data.DataCollection.reward.ClaimRewards(placement, Constant.PLACEMENT_GROUP_EVENT, rows));
    }

    private static void RefreshCounters(RewardConfig[] granted)
    {
        foreach (var row in granted)
        {
            // Lives have two sources, a higher maximum and a timed unlimited supply, and both
            // refresh the lives counter. A currency row carries the currency in its id. Other rows
            // give null and raise no event.
            IDs.Currency? counter = row switch
            {
                { type: IDs.RwType.r_MaxLive } or { type: IDs.RwType.r_InfDuration, id: IDs.inf_Live } => IDs.Currency.c_Live,
                { type: IDs.RwType.r_Currency } => (IDs.Currency)row.id,
                _ => null,
            };
            if (counter is { } currency) EventDispatcher.Raise(new RefreshCurrencyViewEvent([currency]));
        }
    }
}
