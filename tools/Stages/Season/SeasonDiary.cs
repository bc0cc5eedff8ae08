/*
 * Gathers a season's record from two sides: the game's events, which Subscribe wires to the win
 * and loss counts and the coin book, and direct calls that report panels and faults. Both add to
 * the same totals across launches, until Print writes them out.
 */
using LiveOps;
using LiveOps.Config;
using LiveOps.Data;
using Vantle;

namespace Stages;

/// <summary>What a season's player met and was paid, and what went wrong.</summary>
public sealed class SeasonDiary
{
    /// <summary>
    /// Keeps the order of insertion, so Print lists panels as the player met them.
    /// </summary>
    private readonly OrderedDictionary<string, string> _firstSeen = [];
    private readonly SortedDictionary<string, (int In, int Out)> _coins = [];

    public int Day { get; internal set; }
    public int Wins { get; private set; }
    public int Losses { get; private set; }
    public List<string> Faults { get; } = [];

    /// <summary>The type names of all panels that were shown.</summary>
    public IEnumerable<string> Panels => _firstSeen.Keys;

    private string Now => $"day {Day}, level {DataManager.Instance.CurrentLevel}";

    public void Print()
    {
        foreach (var (panel, when) in _firstSeen) Console.WriteLine($"  {panel,-34} first on {when}");
        Console.WriteLine($"  {"Coins by source",-34}{"in",8}{"out",8}");
        foreach (var (source, sum) in _coins) Console.WriteLine($"  {source,-34}{sum.In,8}{sum.Out,8}");
        // The coins left are the sum of booked changes, not the purse: coins that came without an
        // event are missing.
        Console.WriteLine($"  {Wins} wins, {Losses} losses, {_coins.Values.Sum(static sum => sum.In - sum.Out)} coins left");
        foreach (var fault in Faults) Console.WriteLine("  FAULT " + fault);
    }

    /// <summary>Subscribes to the game's events. They end with the app, so call it after every start.</summary>
    internal void Subscribe()
    {
        EventDispatcher.AddListener<CurrencyChangedEvent>(Book);
        EventDispatcher.AddListener<LevelWonEvent>(_ => Wins++);
        EventDispatcher.AddListener<LevelLostEvent>(_ => Losses++);
    }

    /// <summary>
    /// TryAdd leaves an existing entry alone, so a panel seen again keeps its first moment.
    /// </summary>
    internal void Saw(object panel) => _firstSeen.TryAdd(panel.GetType().Name, Now);

    internal void Fault(string what) => Faults.Add($"{Now}: {what}");

    private void Book(CurrencyChangedEvent change)
    {
        if (change.currency != IDs.Currency.c_Coin) return;
        var amount = change.curValue - change.preValue;
        var sum = _coins.GetValueOrDefault(change.placement);
        // One signed change feeds one side only: from 100 to 70 coins, amount is -30, In gains 0
        // and Out gains 30.
        _coins[change.placement] = (sum.In + Math.Max(0, amount), sum.Out - Math.Min(0, amount));
    }
}
