using System.Globalization;
using System.Runtime.InteropServices;
using static Analytics.USER_PROPERTIES_TYPE;

namespace Analytics;

/// <summary>The entry point for all analytics reports. After each one the player's user properties are updated.</summary>
public static partial class Tracker
{
    private const int LastLevelOfScreens = 20;

    /// <param name="eventType">One of the Feature_ records.</param>
    public static void LogEvent(object eventType)
    {
        FirebaseManager.Instance.LogEvent(eventType);
        TrackUserProperties();
    }

    /// <summary>Only where a player's first levels are studied.</summary>
    public static void LogEventLevelAnalysis(Feature_LEVEL_ANALYSIS eventType)
    {
        if (DataManager.Instance.RemoteConfig.EnableTrackingLevelAnalysis) LogEvent(eventType);
    }

    /// <summary>Each screen once for a player, and only in the first levels.</summary>
    public static void LogEventScreenTracking(Feature_SCREEN_TRACK eventType)
    {
        var player = DataManager.Instance.PlayerData;
        if (player.level <= LastLevelOfScreens && player.CheckCanTrackScreenName(eventType.screen_name ?? "")) LogEvent(eventType);
    }

    /// <inheritdoc cref="LogEventScreenTracking"/>
    public static void LogScreen(string name) => LogEventScreenTracking(new() { screen_name = name });

    public static void SetUserProperties(USER_PROPERTIES eventType) => FirebaseManager.Instance.SetUserProperties(eventType);

    public static void TrackUserProperties()
    {
        if (!FirebaseManager.Instance.IsFirebaseReady) return;
        var player = DataManager.Instance.PlayerData;
        Set(unlock_level, player.level);
        Set(hard_currency_current, player.coins);
        Set(soft_currency_current, player.live);
        Set(status_internet, Http.Reachability);
        Set(device_ram, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        Set(device_chip, RuntimeInformation.ProcessArchitecture);
        Set(device_capacity, "No Info");
        Set(device_dpi, Screen.DotsPerInch);

        static void Set(USER_PROPERTIES_TYPE type, object value) =>
            SetUserProperties(new(type, Convert.ToString(value, CultureInfo.InvariantCulture)!));
    }
}
