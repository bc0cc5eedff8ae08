namespace Stages;

/// <summary>All that a season's player got or spent of one kind, by the placement under which the game reports it.</summary>
public sealed class Ledger
{
    public SortedDictionary<string, (int In, int Out)> Sources { get; } = new(StringComparer.Ordinal);

    public int Earned => Sources.Values.Sum(static source => source.In);
    public int Spent => Sources.Values.Sum(static source => source.Out);
    public int Balance => Earned - Spent;

    /// <summary>Numbered placements, such as the steps of a ladder, are one source.</summary>
    internal void Book(string placement, int amount)
    {
        var name = placement.TrimEnd([.. "0123456789"]).Trim('_');
        var sum = Sources.GetValueOrDefault(name);
        Sources[name] = (sum.In + Math.Max(0, amount), sum.Out - Math.Min(0, amount));
    }
}
