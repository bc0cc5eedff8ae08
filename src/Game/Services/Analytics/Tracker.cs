/*
 * Takes in the game's analytics reports, decides which of them may go out and forwards those to
 * FirebaseManager. LogEvent is the common end of the path: level analysis, screen and live-ops
 * reports reach it through methods that first check a condition or fill in a field. After each
 * event it sends the player's and the device's current values as user properties. The class keeps
 * no state of its own; it reads the player and the remote configuration from DataManager at each
 * call. Before Firebase is ready, neither events nor the refreshed properties are sent, and
 * nothing is queued here.
 */
using System.Globalization;
using System.Runtime.InteropServices;
using static Analytics.USER_PROPERTIES_TYPE;

namespace Analytics;

/// <summary>The entry point for all analytics reports. After each one the player's user properties are updated.</summary>
public static class Tracker
{
    /// <summary>
    /// Inclusive: a screen can still be reported at level 20, but not at 21.
    /// </summary>
    private const int LastLevelOfScreens = 20;

    /// <param name="eventType">One of the Feature_ records.</param>
    public static void LogEvent(object eventType)
    {
        // The event goes first and the properties follow, so the values sent below are those read
        // after the report.
        FirebaseManager.Instance.LogEvent(eventType);
        TrackUserProperties();
    }

    /// <summary>Only where a player's first levels are studied.</summary>
    public static void LogEventLevelAnalysis(Feature_LEVEL_ANALYSIS eventType)
    {
        // With the flag off, the refresh of the user properties is skipped too, as it hangs on
        // LogEvent.
        if (DataManager.Instance.RemoteConfig.EnableTrackingLevelAnalysis) LogEvent(eventType);
    }

    /// <summary>Each screen once for a player, and only in the first levels.</summary>
    public static void LogEventScreenTracking(Feature_SCREEN_TRACK eventType)
    {
        var player = DataManager.Instance.PlayerData;
        // The level is tested first, so the player's record of screens is not consulted above the
        // limit. A null name is looked up as an empty text, while the report keeps its null and
        // goes out without the parameter.
        if (player.level <= LastLevelOfScreens && player.CheckCanTrackScreenName(eventType.screen_name ?? "")) LogEvent(eventType);
    }

    /// <inheritdoc cref="LogEventScreenTracking"/>
    public static void LogScreen(string name) => LogEventScreenTracking(new() { screen_name = name });

    /// <summary>
    /// Sends a single property at once, without the readiness check that TrackUserProperties makes.
    /// </summary>
    public static void SetUserProperties(USER_PROPERTIES eventType) => FirebaseManager.Instance.SetUserProperties(eventType);

    public static void TrackUserProperties()
    {
        // FirebaseManager.SetUserProperties does not look at readiness itself, so this line covers
        // all the calls below.
        if (!FirebaseManager.Instance.IsFirebaseReady) return;
        var player = DataManager.Instance.PlayerData;
        Set(unlock_level, player.level);
        Set(hard_currency_current, player.coins);
        Set(soft_currency_current, player.live);
        Set(status_internet, Http.Reachability);
        // Shifting by 20 bits turns bytes into whole mebibytes: 8,589,934,592 becomes 8192. It is
        // the memory the garbage collector may count on, which can be less than the machine has.
        Set(device_ram, GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        // The architecture of the running process, such as Arm64, and not a chip's model name.
        Set(device_chip, RuntimeInformation.ProcessArchitecture);
        Set(device_capacity, "No Info");
        Set(device_dpi, Screen.DotsPerInch);

        // The invariant culture keeps a fraction's decimal point the same on devices of every
        // language.
        static void Set(USER_PROPERTIES_TYPE type, object value) =>
            SetUserProperties(new(type, Convert.ToString(value, CultureInfo.InvariantCulture)!));
    }

    /// <summary>What happens around events, with the kind of player it happens to.</summary>
    public static void LogEventLiveOps(Feature_EVENTS_TRACK e)
    {
        // Replaces any config_id the caller gave, but only in this copy of the struct, and before
        // both the log and the service get it.
        e.config_id = DataManager.Instance.PlayerData.currentUserSegmentGroupIndex.GetName();
        DumpLiveOpsToConsole(e);
        LogEvent(e);
    }

    /// <summary>Testers read in the log what an event reports.</summary>
    private static void DumpLiveOpsToConsole(Feature_EVENTS_TRACK e)
    {
        // Returning first spares the reflection when no tester is looking.
        if (!DeveloperTools.IsOpen) return;
        var members = FirebaseManager.Members(e).Where(static m => m.Value is not "").Select(static m => $"{m.Name}={m.Value}  ");
        Log.Info("[LiveOps] " + string.Concat(members)
            + (FirebaseManager.Instance.IsFirebaseReady ? "" : "<< NOT SENT: firebase not ready yet"));
    }

    /// <summary>One report for each reward that was given.</summary>
    public static void LogEventLiveOpsRewards(RewardConfig[] rewards, string liveOpsName, string placement,
        string placementID, int attemptNumber, float event_duration, float progress_time)
    {
        // Each pass sends a full event with its own refresh of the user properties. The event's
        // duration is rounded, the progress time is not.
        foreach (var reward in rewards)
            LogEventLiveOps(new()
            {
                action_name = Feature_EVENTS_TRACK.ACTION_NAME._claim_reward,
                event_liveops_name = liveOpsName,
                progress_time = progress_time.ToString(CultureInfo.InvariantCulture),
                event_duration = Whole(event_duration),
                attempt_number = attemptNumber.ToString(CultureInfo.InvariantCulture),
                placement = placement,
                placement_id = placementID,
                reward_name = $"{reward.type}{Member(reward)}",
                reward_value = Whole(reward.value * CoinPrice(reward)),
            });
    }

    /// <summary>
    /// MathF.Round takes halves to the even number, so 0.5 becomes "0" and 1.5 becomes "2".
    /// </summary>
    private static string Whole(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Returned as object so that each id keeps its enum type and prints as a name after the
    /// reward's type; an unlisted type prints the bare id.
    /// </summary>
    private static object Member(RewardConfig reward) => reward.type switch
    {
        IDs.RwType.r_Currency => (IDs.Currency)reward.id,
        IDs.RwType.r_Booster => (IDs.Booster)reward.id,
        IDs.RwType.r_PowerUp => (IDs.PowerUp)reward.id,
        IDs.RwType.r_InfDuration => (IDs.InfDuration)reward.id,
        _ => reward.id,
    };

    /// <summary>What one of it would cost.</summary>
    private static float CoinPrice(RewardConfig reward)
    {
        // Prices come from the configuration in force at the time of the report. At a price of
        // 120, a reward of 3 boosters is worth 3 * 120, sent as "360"; an unlisted type is sent as
        // "0".
        var prices = DataManager.Instance.RemoteConfig.coin_in_out_config.value;
        return reward.type switch
        {
            IDs.RwType.r_Currency => reward.id == IDs.c_Coin ? 1 : 0,
            IDs.RwType.r_Booster => prices.GetBoosterPrice((IDs.Booster)reward.id),
            IDs.RwType.r_PowerUp => prices.GetPowerUpPrice((IDs.PowerUp)reward.id),
            IDs.RwType.r_InfDuration => prices.GetInfDurationPrice(),
            _ => 0,
        };
    }
}

/// <summary>A new player saw a screen for the first time.</summary>
public struct Feature_SCREEN_TRACK
{
    public enum EVENT_NAME { screen_track }

    /// <summary>
    /// Never set by LogScreen, as the default value already names the event.
    /// </summary>
    public EVENT_NAME eventName { get; set; }
    public string? screen_name { get; set; }
}
