namespace Orlexia.Shared;

/// <summary>The words of the reports; the analytics service receives them as they stand.</summary>
public static class EventLiveOps
{
    public enum VIEW_FROM { NONE, _home, _force_popup, _popup, click_leaderboard }
    public enum PLACEMENT_NAME { NONE, _progression, _rank, _task }
    public enum ACTION_NAME { NONE, _impression, _joined, _completed_milestone, _claim_reward, _completed_task, _in, _out, _action, _invite_frineds, _click }
}

/// <summary>The run of an event that a report is about.</summary>
public readonly record struct EventRun(string pNameLiveOps, int pAttemptNum, int pConfigId, int pPoolId);

/// <summary>What was reached in it, after how many seconds.</summary>
public readonly record struct EventMoment(EventLiveOps.PLACEMENT_NAME pPlacement, string pPlacementId, string pPlacementName, int pEventDuration, int pProgressTime);

/// <summary>Reports how players take part in events.</summary>
public interface ILiveOpsEventTracking
{
    void ViewEvent(EventRun run, int pQualified, EventLiveOps.VIEW_FROM pViewFrom);
    void JoinEvent(EventRun run);
    void EligibleForRewardEvent(EventRun run, EventMoment moment);
    void ClaimRewardEvent(EventRun run, EventMoment moment);
    void CompletedTaskEvent(EventRun run, EventMoment moment);
    void CompletedMilestoneEvent(EventRun run, EventMoment moment, int pMilestone);
    /// <summary>Points were earned or spent.</summary>
    void InOutPointEvent(EventRun run, EventLiveOps.ACTION_NAME pActionName, string pPlacement, int pEventDuration, int pProgressTime, string pType, int pValue);
    void OnChangeRankEvent(EventRun run, EventMoment moment);
}
