namespace Orlexia.Shared;

/// <summary>The words of the reports; the analytics service receives them as they stand.</summary>
public static class EventLiveOps
{
    public enum VIEW_FROM { NONE, _home, _force_popup, _popup, click_leaderboard }
    public enum PLACEMENT_NAME { NONE, _progression, _rank, _task }
    public enum ACTION_NAME
    {
        NONE, _impression, _joined, _completed_milestone, _claim_reward, _completed_task,
        _in, _out, _action, _invite_frineds, _click
    }
}
