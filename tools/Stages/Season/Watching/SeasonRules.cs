/*
 * Judges a season by its diary and records each broken rule with diary.Fault instead of throwing,
 * so one call to Check can report several. Features and menus are judged after a season of any
 * length, the heap and the coins only from day 7 on. Whether the player pays decides which
 * features must have paid and how many coins may pile up.
 */
using LiveOps;
using Runtime;

namespace Stages;

/// <summary>What a season must have been like as a whole. Each broken rule becomes a fault in the diary.</summary>
internal static class SeasonRules
{
    /// <summary>
    /// SeasonReport also uses this as the step between the days it prints.
    /// </summary>
    public const int FirstWeek = 7;
    private const int MostOffers = 2;
    private const int MostButtonsInAColumn = 6;
    private const double MostHeapGrowth = 10;
    /// <summary>A player may own what so many continues cost. Coins beyond that mean nothing.</summary>
    private const int MostContinuesSaved = 12, MostContinuesOfPayers = 25;

    public static void Check(SeasonDiary diary, bool pays, MonetConfig prices)
    {
        CheckFeatures(diary, pays);
        if (diary.Menus.MostOffers > MostOffers) diary.Fault($"{diary.Menus.MostOffers} offers were on sale at once");
        if (diary.Menus.MostButtons > MostButtonsInAColumn) diary.Fault($"{diary.Menus.MostButtons} buttons stood in one column");
        // Also guards what follows: the heap of day 7 is read by index, and a shorter season has
        // no such entry.
        if (diary.Now.Day < FirstWeek) return;
        if (diary.Heaps[^1] - diary.Heaps[FirstWeek - 1] > MostHeapGrowth)
            diary.Fault($"the heap went from {diary.Heaps[FirstWeek - 1]:0.0} MB on day {FirstWeek} to {diary.Heaps[^1]:0.0} MB");
        CheckCoins(diary, prices, pays ? MostContinuesOfPayers : MostContinuesSaved);
    }

    private static void CheckFeatures(SeasonDiary diary, bool pays)
    {
        foreach (var feature in SeasonFeature.All)
        {
            // The else keeps a feature that was never reached from being reported a second time as
            // never paid. The tray, due to open by day 1 and to pay by day 14, needs only to be
            // reached in a 7-day season.
            if (diary.Now.Day >= feature.OpensByDay && diary.MomentsOf(feature.Opens) is [])
                diary.Fault($"{feature.Name} was never reached");
            else if (diary.Now.Day >= feature.PaysByDay && (pays || !feature.IsForPayers) && diary.MomentsOf(feature.Pays) is [])
                diary.Fault($"{feature.Name} never paid");
        }
    }

    private static void CheckCoins(SeasonDiary diary, MonetConfig prices, int mostContinues)
    {
        // With a continue at 900 and the dearest booster at 500, the larger need is 1000.
        var needed = Math.Max(prices.revivePrice, 2 * Enum.GetValues<IDs.Booster>().Max(prices.GetBoosterPrice));
        // Whole division, rounded down; the day is at least 7 here, so never zero.
        var earned = diary.Coins.Earned / diary.Now.Day;
        if (earned < needed) diary.Fault($"{earned} coins a day do not buy a continue or two boosters");
        if (diary.EveningCoins.Max() is var most && most > mostContinues * prices.revivePrice)
            diary.Fault($"the player heaped up {most} coins");
    }
}
