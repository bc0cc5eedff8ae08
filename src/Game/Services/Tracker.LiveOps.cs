using LiveOps.Config;

namespace Analytics;

public static partial class Tracker
{
    public static void LogEventLiveOps(Feature_EVENTS_TRACK e) { }

    public static void LogEventLiveOpsRewards(RewardConfig[] rewards, string liveOpsName, string placement, string placementID, int attemptNumber, float event_duration, float progress_time) { }
}
