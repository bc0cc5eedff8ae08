/*
 * Builds the reports about live events. LogEventLiveOpsRewards turns each reward into one event
 * and passes it to LogEventLiveOps, which adds the player's segment and hands it to LogEvent.
 * Segment and prices both come from DataManager, so its player data and remote config must be
 * loaded first.
 */
using System.Globalization;
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;

namespace Analytics;

public static partial class Tracker
{
    /// <summary>What happens around events, with the kind of player it happens to.</summary>
    public static void LogEventLiveOps(Feature_EVENTS_TRACK e)
    {
        // Written into the caller's own object, replacing any config_id already set there.
        e.config_id = DataManager.Instance.PlayerData.currentUserSegmentGroupIndex.GetName();
        LogEvent(e);
    }

    /// <summary>One report for each reward that was given.</summary>
    public static void LogEventLiveOpsRewards(RewardConfig[] rewards, string liveOpsName, string placement, string placementID, int attemptNumber, float event_duration, float progress_time)
    {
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
    /// Halves round to the even neighbour: 2.5 becomes "2" and 3.5 becomes "4".
    /// </summary>
    private static string Whole(float value) => MathF.Round(value).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// The id is cast to the enum of its type so that the report shows a name; an id without a
    /// member there prints as its number.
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
        var prices = DataManager.Instance.RemoteConfig.coin_in_out_config.value;
        // Coins are the unit, so 50 coins report 50 and any other currency reports 0. Three
        // boosters priced at 100 report 300.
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
