/*
 * Turns changes of coins, lives and tools, and completed purchases, into analytics records; it
 * only reports and changes no balance itself. A change is signed: its sign picks the action name,
 * in or out, and Amount sends its size without the sign. Coins, tools and purchases also carry the
 * progress and difficulty from LevelContext, while lives do not.
 */
using Analytics;

namespace LiveOps.Data;

/// <summary>Tells analytics of every change of a balance, what gave or took it, and how far the player was in a level.</summary>
public static class BalanceReports
{
    public static void Coins(int change, string group, string placement)
    {
        // Zero would otherwise fall to the else branch below and be reported as an out of 0.
        if (change == 0) return;
        // Outside a level all three are empty texts, and a missing difficulty point becomes one
        // too.
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_HARD_CURRENCY
        {
            progress = progress,
            difficulty = difficulty,
            point = point,
            placement = placement,
            currency = $"{IDs.Currency.c_Coin}",
            action_name = change > 0 ? Feature_HARD_CURRENCY.ACTION_NAME._in : Feature_HARD_CURRENCY.ACTION_NAME._out,
            action_type = Feature_HARD_CURRENCY.ACTION_TYPE._action,
            group_placement = group,
            value = Amount(change),
        });
    }

    public static void Lives(int change, string group, string placement)
    {
        if (change == 0) return;
        Tracker.LogEvent(new Feature_SOFT_CURRENCY
        {
            action_type = Feature_SOFT_CURRENCY.ACTION_TYPE._action,
            action_name = change > 0 ? Feature_SOFT_CURRENCY.ACTION_NAME._in : Feature_SOFT_CURRENCY.ACTION_NAME._out,
            group_placement = group,
            value = Amount(change),
            placement = placement,
            currency = $"{IDs.Currency.c_Live}",
        });
    }

    /// <summary>Boosters and power-ups.</summary>
    public static void Tools(string name, int change, string group, string placement)
    {
        // A change of -2 is sent as out with the value 2, and 2 as in with the same value.
        if (change == 0) return;
        var (progress, difficulty, point) = LevelContext;
        Tracker.LogEvent(new Feature_BOOSTER_TRACK
        {
            value = Amount(change),
            action_type = Feature_BOOSTER_TRACK.ACTION_TYPE._action,
            booster_name = name,
            action_name = change > 0 ? Feature_BOOSTER_TRACK.ACTION_NAME._in : Feature_BOOSTER_TRACK.ACTION_NAME._out,
            placement = placement,
            group_placement = group,
            progress = progress,
            difficulty = difficulty,
            point = point,
        });
    }

    public static void Purchase(string productId)
    {
        // A purchase has no amount or direction, so the product and the point in the level are all
        // that it tells.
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
    }

    /// <summary>
    /// The cast to long comes first because Math.Abs on an int throws for int.MinValue, which has
    /// no positive counterpart; as a long it gives 2147483648.
    /// </summary>
    private static string Amount(int change) => Math.Abs((long)change).ToString();

    /// <summary>Where in a level it happened; empty texts elsewhere.</summary>
    private static (string Progress, string Difficulty, string Point) LevelContext =>
        GameDirector.Current != null && GameDirector.Instance.GameDifficultyManager is { } difficulty
            ? ($"{difficulty.LevelProgress}", difficulty.CurrentDifficultyName, difficulty.CurrentDifficultyPoint ?? "")
            : ("", "", "");
}
