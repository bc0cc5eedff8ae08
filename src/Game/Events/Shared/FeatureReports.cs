using Analytics;

namespace LiveOps.Data;

/// <summary>The two reports that every feature makes about its screens. Callers add what else they know.</summary>
internal static class FeatureReports
{
    public static Feature_EVENTS_TRACK Shown(string feature, string viewFrom = "_home") => new()
    {
        action_name = Feature_EVENTS_TRACK.ACTION_NAME._impression,
        event_liveops_name = feature,
        is_qualified = 1,
        view_from = viewFrom,
    };

    public static Feature_EVENTS_TRACK Closed(string feature) =>
        new() { action_name = Feature_EVENTS_TRACK.ACTION_NAME._close, event_liveops_name = feature };
}
