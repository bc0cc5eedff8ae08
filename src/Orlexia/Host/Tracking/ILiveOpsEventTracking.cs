namespace Orlexia.Shared;

/// <summary>Sends the modules' analytics through the host.</summary>
public interface ILiveOpsEventTracking
{
    void ViewEvent(EventRun run, int pQualified, EventLiveOps.VIEW_FROM pViewFrom);
    void JoinEvent(EventRun run);
    void EligibleForRewardEvent(EventRun run, EventMoment moment);
    void ClaimRewardEvent(EventRun run, EventMoment moment);
    void CompletedTaskEvent(EventRun run, EventMoment moment);
    void CompletedMilestoneEvent(EventRun run, EventMoment moment, int pMilestone);
    /// <summary>Reports points that were earned or spent.</summary>
    void InOutPointEvent(EventRun run, EventLiveOps.ACTION_NAME pActionName, string pPlacement,
        int pEventDuration, int pProgressTime, string pType, int pValue);
    void OnChangeRankEvent(EventRun run, EventMoment moment);
}
