using Analytics;

namespace LiveOps.UI;

/// <summary>Reports that a feature's screen at home was seen or closed.</summary>
internal static class FeatureReports
{
    public static void Shown(string feature) => Tracker.LogEventLiveOps(new()
    {
        action_name = Feature_EVENTS_TRACK.ACTION_NAME._impression,
        event_liveops_name = feature,
        is_qualified = 1,
        view_from = "_home",
    });

    public static void Closed(string feature) =>
        Tracker.LogEventLiveOps(new() { action_name = Feature_EVENTS_TRACK.ACTION_NAME._close, event_liveops_name = feature });
}
