/*
 * Writes a season's diary to the console as aligned text: the feature table, the coin and helper
 * ledgers, the season's totals, the arrivals at home, the heap and, last, the faults. Print drives
 * the private helpers in that order and only reads the diary. Faults must therefore be recorded
 * first, as SeasonRules.Check does, or they are missing from the output. Days count from 1 but the
 * lists of evenings from 0, so index 6 is day 7.
 */
namespace Stages;

/// <summary>Prints a season's diary.</summary>
public static class SeasonReport
{
    private const int FullestArrivals = 3;

    /// <summary>
    /// Needs at least one recorded evening, because Max and Average throw on an empty list of
    /// numbers.
    /// </summary>
    public static void Print(SeasonDiary diary)
    {
        PrintFeatures(diary);
        PrintLedger("Coins", diary.Coins, diary.Now.Day);
        PrintLedger("Helpers", diary.Helpers, diary.Now.Day);
        Console.WriteLine();
        Console.WriteLine($"  {diary.Wins} wins, {diary.Losses} losses");
        // Empty for a season of seven evenings or fewer; the text below then leaves the minimum
        // out, since Min would throw.
        var later = diary.EveningCoins.Skip(SeasonRules.FirstWeek).ToList();
        // For ten evenings ByWeek prints days 7 and 10.
        Console.WriteLine($"  Coins in the evening: {ByWeek(diary.EveningCoins, "0")}; at most {diary.EveningCoins.Max()}"
            + (later.Count == 0 ? "" : $", after the first week at least {later.Min()}"));
        var helpers = diary.EveningHelpers;
        Console.WriteLine($"  Helpers in the evening: {ByWeek(helpers, "0")}; {helpers.Average():0.0} on average");
        Console.WriteLine($"  Videos watched: {diary.Videos}; bought for money: {diary.Purchases.Count}"
            + string.Concat(diary.Purchases.CountBy(static product => product).Select(static p => $", {p.Value} {p.Key}")));
        Console.WriteLine("  Avatar frames won: " + (diary.Frames.Count == 0 ? "none" : string.Join("; ", diary.Frames)));
        Console.WriteLine($"  Forced advertisements: {diary.Adverts.Shown}, {diary.Adverts.PerHour:0.0} an hour");
        Console.WriteLine($"  At once, at most: {diary.Menus.MostOffers} offers, {diary.Menus.MostButtons} buttons in a column");
        PrintArrivals(diary.Arrivals);
        Console.WriteLine("  Managed heap in MB: " + ByWeek(diary.Heaps, "0.0"));
        foreach (var fault in diary.Faults) Console.WriteLine("  FAULT " + fault);
    }

    private static void PrintFeatures(SeasonDiary diary)
    {
        // These widths must match those of the rows below; a negative width aligns left, a
        // positive one right.
        Console.WriteLine($"  {"Feature",-20}{"opened",-20}{"first paid",-20}{"last paid",-20}{"times",6}");
        foreach (var feature in SeasonFeature.All)
        {
            var opened = diary.MomentsOf(feature.Opens);
            var paid = diary.MomentsOf(feature.Pays);
            Console.WriteLine($"  {feature.Name,-20}{At(opened, 0),-20}{At(paid, 0),-20}{At(paid, ^1),-20}{paid.Count,6}");
        }

        // The empty check comes before the indexing, so both 0 and ^1 are valid; with a single
        // payment, first and last are the same moment.
        static string At(List<SeasonMoment> moments, Index index) => moments.Count == 0 ? "-" : $"{moments[index]}";
    }

    private static void PrintLedger(string what, Ledger ledger, int days)
    {
        Console.WriteLine();
        // One column for each week up to the current one, even if nothing was booked in it.
        var weeks = Enumerable.Range(1, Ledger.WeekOf(days)).ToList();
        Console.WriteLine($"  {what + " by source",-30}{"in",8}{"out",8}{"a day",8}" + Cells(week => $"week {week}"));
        // Sorted by net gain, so the largest drains come last. A source without an entry for a
        // week shows 0.
        foreach (var (source, sum) in ledger.Sources.OrderByDescending(static source => source.Value.In - source.Value.Out))
            PrintRow(source, sum.In, sum.Out, week => ledger.Weeks.GetValueOrDefault((source, week)));
        PrintRow("all", ledger.Earned, ledger.Spent, week => ledger.Weeks.Where(entry => entry.Key.Week == week).Sum(static e => e.Value));

        // The cast keeps the fraction: 100 in and 25 out over 7 days gives 10.7, not 10.
        void PrintRow(string name, int earned, int spent, Func<int, int> inWeek) =>
            Console.WriteLine($"  {name,-30}{earned,8}{spent,8}{(earned - spent) / (float)days,8:0.0}" + Cells(week => $"{inWeek(week)}"));

        string Cells(Func<int, string> text) => string.Concat(weeks.Select(week => $"{text(week),8}"));
    }

    private static void PrintArrivals(ArrivalCount arrivals)
    {
        var counts = arrivals.All.CountBy(static arrival => arrival.Popups.Count).OrderBy(static count => count.Key);
        // An arrival counts once, however many of its popups were unasked.
        var unasked = arrivals.All.Count(static arrival => arrival.Popups.Any(ArrivalCount.IsUnasked));
        Console.WriteLine($"  Arrivals at home: {arrivals.All.Count}, {unasked} with an unasked popup. By all popups: "
            + string.Join(", ", counts.Select(static c => $"{c.Value} with {c.Key}")));
        // The sort is stable, so arrivals with equally many popups keep their order in the list.
        foreach (var (when, popups) in arrivals.All.OrderByDescending(static arrival => arrival.Popups.Count).Take(FullestArrivals))
            Console.WriteLine($"    {when}: {string.Join(", ", popups)}");
        var byName = arrivals.All.SelectMany(static arrival => arrival.Popups).CountBy(static popup => popup);
        Console.WriteLine("    In all: "
            + string.Join(", ", byName.OrderByDescending(static n => n.Value).Select(static n => $"{n.Value} {n.Key}")));
    }

    /// <summary>The value of every seventh day, and of the last.</summary>
    private static string ByWeek<T>(List<T> days, string format) where T : IFormattable => string.Join(", ", days.Index()
        .Where(day => (day.Index + 1) % SeasonRules.FirstWeek == 0 || day.Index == days.Count - 1)
        .Select(day => $"{day.Item.ToString(format, null)} on day {day.Index + 1}"));
}
