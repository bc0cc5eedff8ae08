/*
 * Completes live-ops reports and sends them on. LogEventLiveOpsRewards builds a report for each
 * reward and hands it to LogEventLiveOps, which adds the player's segment, writes the report to
 * the log for testers and passes it to LogEvent. The small helpers below turn a reward into a
 * readable name and a worth in coins.
 */
using System.Globalization;

namespace Analytics;

public static partial class Tracker
{
    /// <summary>What happens around events, with the kind of player it happens to.</summary>
    public static void LogEventLiveOps(Feature_EVENTS_TRACK e)
    {
        // The struct came by value, so this changes only the local copy. It has to precede the
        // dump, or the log would lack the segment.
        e.config_id = DataManager.Instance.PlayerData.currentUserSegmentGroupIndex.GetName();
        DumpLiveOpsToConsole(e);
        LogEvent(e);
    }

    /// <summary>Testers read in the log what an event reports.</summary>
    private static void DumpLiveOpsToConsole(Feature_EVENTS_TRACK e)
    {
        if (!DeveloperTools.IsOpen) return;
        // Members keeps empty texts; they are hidden only in the log line and not taken from the
        // report.
        var members = FirebaseManager.Members(e).Where(static m => m.Value is not "").Select(static m => $"{m.Name}={m.Value}  ");
        Log.Info("[LiveOps] " + string.Concat(members)
            + (FirebaseManager.Instance.IsFirebaseReady ? "" : "<< NOT SENT: firebase not ready yet"));
    }

    /// <summary>One report for each reward that was given.</summary>
    public static void LogEventLiveOpsRewards(RewardConfig[] rewards, string liveOpsName, string placement,
        string placementID, int attemptNumber, float event_duration, float progress_time)
    {
        // An empty array sends nothing.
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
    /// Halves go to the even neighbour: 2.5 gives "2" and 3.5 gives "4".
    /// </summary>
    private static string Whole(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Each arm is boxed as its own enum, so the caller's interpolation prints a member's name; an
    /// id the enum does not define prints as its number.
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
        // Multiplied by the reward's amount in the caller: 50 coins at 1 each give "50", while
        // other currencies count as 0.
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
