/*
 * Turns changes of balances, purchases and the player's segment into analytics events. The sign of
 * a change chooses between the in and out action, while the reported value is the bare amount as
 * text. Coins, boosters, power-ups and purchases also carry the place in the level, which
 * LevelContext reads from the running game. It checks GameDirector.Current before it touches
 * Instance, and gives empty texts when there is no director or no difficulty manager.
 */
using Analytics;

namespace LiveOps.Data;

// Every change of a balance is reported with what gave or took it.
public sealed partial class DataManager
{
    /// <summary>
    /// Coins are reported as hard currency with the level context, lives as soft currency without
    /// it. Another currency sends nothing from here; boosters have their own method.
    /// </summary>
    public void TrackCurrencyChange(IDs.Currency currency, int pValue, string pGroupPlacement, string pPlacement)
    {
        // A change of zero has no direction and would otherwise be reported as going out.
        if (pValue == 0) return;
        // LevelContext is worked out anew at each read, so one read fills all three values from
        // the same moment.
        var (progress, difficulty, point) = LevelContext;
        if (currency == IDs.Currency.c_Coin)
            Tracker.LogEvent(new Feature_HARD_CURRENCY
            {
                progress = progress,
                difficulty = difficulty,
                point = point,
                placement = pPlacement,
                currency = currency.ToString(),
                action_name = pValue > 0 ? Feature_HARD_CURRENCY.ACTION_NAME._in : Feature_HARD_CURRENCY.ACTION_NAME._out,
                action_type = Feature_HARD_CURRENCY.ACTION_TYPE._action,
                group_placement = pGroupPlacement,
                value = Amount(pValue),
            });
        else if (currency == IDs.Currency.c_Live)
            Tracker.LogEvent(new Feature_SOFT_CURRENCY
            {
                action_type = Feature_SOFT_CURRENCY.ACTION_TYPE._action,
                action_name = pValue > 0 ? Feature_SOFT_CURRENCY.ACTION_NAME._in : Feature_SOFT_CURRENCY.ACTION_NAME._out,
                group_placement = pGroupPlacement,
                value = Amount(pValue),
                placement = pPlacement,
                currency = currency.ToString(),
            });
    }

    /// <summary>
    /// Placement comes before the group here, the reverse of TrackCurrencyChange, and all of them
    /// are strings.
    /// </summary>
    public void TrackBoosterChange(IDs.Booster booster, int pValue, string pPlacement, string pGroupPlacement) =>
        TrackItem(booster.ToString(), pValue, pPlacement, pGroupPlacement);

    public void TrackPowerUpChange(IDs.PowerUp powerUp, int pValue, string pPlacement, string pGroupPlacement) =>
        TrackItem(powerUp.ToString(), pValue, pPlacement, pGroupPlacement);

    /// <summary>
    /// Boosters and power-ups share one event and differ only in the name, which is the enum
    /// member's text. Renaming a member therefore changes what is reported.
    /// </summary>
    private static void TrackItem(string name, int value, string placement, string group)
    {
        if (value == 0) return;
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_BOOSTER_TRACK
        {
            value = Amount(value),
            action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
            booster_name = name,
            action_name = value > 0 ? Feature_BOOSTER_TRACK.ACTION_NAME._in : Feature_BOOSTER_TRACK.ACTION_NAME._out,
            placement = placement,
            group_placement = group,
            progress = progress,
            difficulty = difficulty,
            point = point,
        });
    }

    /// <summary>After a purchase was granted.</summary>
    public void TrackIAPSuccess(string productId)
    {
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_IAP_TRACK
        {
            action_type = Feature_IAP_TRACK.ACTION_TYPE._action,
            action_name = Feature_IAP_TRACK.ACTION_NAME._purchase_success,
            product_id = productId,
            progress = progress,
            difficulty = difficulty,
            point = point,
        });
        // A purchase is saved at once and not with the usual delay, so that a game closed right
        // afterwards still knows it.
        Save(now: true);
    }

    /// <summary>
    /// The campaign is read when the event arrives, so it has to be stored before the segment is
    /// set, as GetCampaignInfoAsync does. The start flag separates a first segment from a later
    /// switch.
    /// </summary>
    private void OnUserSegmentationChanged(UserSegmentChangedEvent e) => Tracker.LogEvent(new Feature_AUDIENCE_TRACK
    {
        action_name = e.start ? Feature_AUDIENCE_TRACK.ACTION_NAME._start : Feature_AUDIENCE_TRACK.ACTION_NAME._switch,
        campaign_name = MiscModel.data.adjustCampaign,
        audience_name = PlayerData.UserSegmentation.GetName(),
    });

    /// <summary>
    /// Widened to long first, because Math.Abs throws for the lowest int. A change of -50 gives
    /// "50".
    /// </summary>
    private static string Amount(int change) => Math.Abs((long)change).ToString();

    /// <summary>Where in a level it happened; empty texts elsewhere.</summary>
    private static (string Progress, string Difficulty, string Point) LevelContext =>
        GameDirector.Current != null && GameDirector.Instance.GameDifficultyManager is { } difficulty
            ? ($"{difficulty.LevelProgress}", difficulty.CurrentDifficultyName, difficulty.CurrentDifficultyPoint ?? "")
            : ("", "", "");
}
