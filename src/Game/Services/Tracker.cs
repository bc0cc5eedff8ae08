/*
 * Accepts reports and does nothing with them, while IsDataFetched always answers true, so a check
 * on it passes at once.
 */
namespace Analytics;

/// <summary>Where all reports go out.</summary>
public static partial class Tracker
{
    public static void LogEvent(object eventType) { }
    public static void LogEventLevelAnalysis(Feature_LEVEL_ANALYSIS eventType) { }
    public static void LogEventScreenTracking(Feature_SCREEN_TRACK eventType) { }
}

/// <summary>The analytics service.</summary>
public static class FirebaseManager
{
    public static bool IsDataFetched => true;
}
