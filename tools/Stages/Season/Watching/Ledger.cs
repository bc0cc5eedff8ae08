namespace Stages;

/// <summary>All that a season's player got or spent of one kind, by the placement under which the game reports it.</summary>
public sealed class Ledger
{
    public SortedDictionary<string, (int In, int Out)> Sources { get; } = new(StringComparer.Ordinal);
    /// <summary>What each source gave or took in each week.</summary>
    public Dictionary<(string Source, int Week), int> Weeks { get; } = [];

    public int Earned => Sources.Values.Sum(static source => source.In);
    public int Spent => Sources.Values.Sum(static source => source.Out);
    public int Balance => Earned - Spent;

    /// <summary>Counted from 1, as days are.</summary>
    internal static int WeekOf(int day) => (day - 1) / 7 + 1;

    /// <summary>Numbered placements, such as the steps of a ladder, are one source.</summary>
    internal void Book(string placement, int amount, int day)
    {
        var name = placement.TrimEnd([.. "0123456789"]).Trim('_');
        var sum = Sources.GetValueOrDefault(name);
        var week = (name, WeekOf(day));
        Weeks[week] = Weeks.GetValueOrDefault(week) + amount;
        Sources[name] = (sum.In + Math.Max(0, amount), sum.Out - Math.Min(0, amount));
    }
}
