/*
 * Pays out a full collection bar and moves it on to the next milestone. StartClaim launches
 * ClaimCollectionRewardAsync, which waits its turn, claims through a transaction, reports, lets
 * PresentAsync fly the reward, and ends in RollOverAsync. The fields m_curState and m_transiting
 * keep claims apart: a new one waits until both show that the last is over. Rolling over calls
 * SetValue, which may itself start the next claim when enough items are left.
 */
using Analytics;

namespace LiveOps.UI;

// A full bar pays: the reward is granted and saved, then shown, and then the next milestone takes its place.
public sealed partial class CollectionItemProgressBar
{
    private const int WeekSeconds = Constant.TIME_OF_A_WEEK_IN_SECONDS, WeekMinutes = WeekSeconds / 60;

    /// <summary>
    /// Claims that were called but still wait for an earlier one to end.
    /// </summary>
    private int m_waitingClaims;

    /// <summary>Does nothing unless the saved milestone is complete. A reward waits for the one before it.</summary>
    public async Task ClaimCollectionRewardAsync()
    {
        m_waitingClaims++;
        await Frames.Until(() => m_curState != State.CollectingReward && !m_transiting, Owner.DestroyToken);
        m_waitingClaims--;
        // Null or an empty array leaves here before the state is changed, so there is nothing to
        // undo. Otherwise the reward is already granted, and a failure in the show below cannot
        // take it back.
        if (DataManager.Instance.Transact(QuestsModel.ClaimCollectionReward) is not { Length: > 0 } rewards) return;

        m_curState = State.CollectingReward;
        try
        {
            m_collectionMilestone = QuestsModel.GetCurCollectionMilestone();
            if (m_collectionMilestone == null) Week.end = true;
            else
            {
                ReportMilestone(rewards, m_collectionMilestone);
                await PresentAsync(rewards);
            }
            if (Week.end) Owner.SetActive(false);
            else await RollOverAsync();
        }
        finally
        {
            // Runs on errors and cancellation too, since a flag left set would make later claims
            // wait forever.
            m_transiting = false;
            // Only the claim's own state is replaced: the SetValue call in RollOverAsync may have
            // set FillingBar, and that run has to end by itself.
            if (m_curState == State.CollectingReward) m_curState = State.Finished;
        }
    }

    private void StartClaim() => ClaimCollectionRewardAsync().Forget(ToString());

    /// <summary>Waits until nothing hides it: neither the loading cover nor a popup.</summary>
    private async Task PresentAsync(RewardConfig[] rewards)
    {
        var home = HomeUIRoot.Instance!;
        await Frames.Until(() => home.HaveFlyInsBegun && !HomeUIRoot.PanelHome!.IsBusy(queueInvolved: true), Owner.DestroyToken);
        var block = m_futureRwGroup;
        var hasLanded = false;
        block.Init(rewards[0]); // a random booster shows what was drawn
        // Below the configured level the reward flies straight from its plate; from that level on
        // it is shown in a popup that can double it. Either way the callback ends the wait below.
        if (PlayerModel.Level < DataManager.Instance.UserSegmentConfig.reward_liveops)
            home.TweenFXManager.CloneAndTweenRewardOnWayPoint(block.Owner, block.Transform, rewards[0], () => hasLanded = true);
        else
            home.TweenFXManager.ShowPopupTweenReward(rewards[0], block.Owner, () => hasLanded = true, pCanX2: true, "collection");
        // Hidden only after the flight was started from it; RollOverAsync shows it again with the
        // next reward.
        block.SetActive(false);
        await Frames.Until(() => hasLanded, Owner.DestroyToken);
        if (rewards.Length > 1) home.TweenRewards(rewards[1..], block.Transform);
    }

    /// <summary>The bar starts again with the items that are left over, while the next item and reward fly to their plates.</summary>
    private async Task RollOverAsync()
    {
        m_collectionMilestone = QuestsModel.GetCurCollectionMilestone();
        if (m_collectionMilestone is not { } next) return;
        var itemIcon = GetTweenItemIcon();
        var rewardIcon = next.GetRewardIcon();
        if (itemIcon == null) Log.Error($"Could not find collection item icon for itemId: {Week.itemIdx}. Transition may look incorrect.");
        if (rewardIcon == null) Log.Error($"Could not find reward icon for milestone: {next.id}. Transition may look incorrect.");

        // Set before SetValue, because leftovers that fill the next milestone start another claim,
        // which must wait until this transition is over.
        m_transiting = true;
        ProcessingValue = 0;
        // SetValue starts from the fill that is shown, so the bar is emptied first. With 2 items
        // left of 5 needed, it then runs from 0 to 2 in 0.4 seconds.
        m_main.ShowCount(0, next.requiredNumber);
        SetValue(QuestsModel.GetCollectionProgress().Have);
        // The item flies only when the picture changes; a missing icon leaves the old one in
        // place.
        if (itemIcon != null && itemIcon != ImgArchivedItem.Sprite)
        {
            await FlyAsync(landed => Flights.TweenCollectionItem(itemIcon, ImgArchivedItem.Rect, landed));
            ImgArchivedItem.Sprite = itemIcon;
        }
        // Prepared while still hidden, so the plate shows the new reward only once the flight has
        // ended.
        m_futureRwGroup.Init(next);
        var amount = next.GetRewardStrValue();
        await FlyAsync(landed => Flights.TweenCollectionReward(rewardIcon, m_futureRwGroup.ImgIcon.Rect, landed, amount));
        m_futureRwGroup.SetActive(true);
    }

    /// <summary>Also ends when the flight fails and never lands.</summary>
    private Task FlyAsync(Action<Action> start)
    {
        var hasLanded = false;
        start(() => hasLanded = true);
        return Frames.Until(() => hasLanded || TweenFXManager.Instance is not { Processing: true }, Owner.DestroyToken);
    }

    private static void ReportMilestone(RewardConfig[] rewards, CollectionMilestoneConfig current)
    {
        // Joins milestone and required number: milestone 2 with 15 items gives "2_15".
        var id = $"{current.milestone}_{current.requiredNumber}";
        var attempt = PlayerModel.data.GetLiveOpsAttemptNumber(LiveOpsFeature.Collection);
        var progress = (TimeHelper.GetNowTimestamp(utcTime: false) - Week.endTime + WeekSeconds) / WeekSeconds;
        Tracker.LogEventLiveOpsRewards(rewards, "Collection", "_milestone", id, attempt, WeekMinutes, progress);
        Tracker.LogEventLiveOps(new()
        {
            action_name = Feature_EVENTS_TRACK.ACTION_NAME._completed_milestone,
            event_liveops_name = "Collection",
            attempt_number = $"{attempt}",
            placement = "_milestone",
            placement_id = id,
            event_duration = $"{WeekMinutes}",
            progress_time = $"{progress}",
        });
    }
}
