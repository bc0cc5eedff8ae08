using Runtime.Extensions;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Turns the colour groups of a level record into at most so many colours. The newer way gives items beyond the budget
/// a colour that still lacks one or two for a full box; the older way folds them onto the first colours in turn.
/// </summary>
public sealed class ColorBudget(int maxUniqueIDs, bool useNewMatch3logic)
{
    private const float RepeatChance = 75;

    /// <summary>Items by colour, in the order in which the colours were met.</summary>
    private readonly OrderedDictionary<int, int> _counts = [];
    private readonly Queue<int> _lastPicked2IDs = new();
    private bool _clonePreviousID;

    public IEnumerable<int> IDs => _counts.Keys.Take(maxUniqueIDs);

    public void StartLayer() => _clonePreviousID = false;

    /// <summary>The colour id for an item of this group.</summary>
    public int Choose(int group)
    {
        if (!useNewMatch3logic)
        {
            _counts.TryAdd(group, 0);
            return _counts.GetAt(_counts.IndexOf(group) % maxUniqueIDs).Key;
        }
        var id = _counts.ContainsKey(group) || _counts.Count < maxUniqueIDs ? group : Substitute();
        _counts[id] = _counts.GetValueOrDefault(id) + 1;
        _lastPicked2IDs.Enqueue(id);
        if (_lastPicked2IDs.Count > 2) _lastPicked2IDs.Dequeue();
        return id;
    }

    private int Substitute()
    {
        if (_clonePreviousID && _lastPicked2IDs.Count > 0)
        {
            _clonePreviousID = false;
            return _lastPicked2IDs.Last();
        }
        var best = 3;
        var choice = 0;
        foreach (var (id, count) in _counts)
        {
            var rest = count % 3;
            if (rest == 0 || rest >= best || _lastPicked2IDs.Contains(id)) continue;
            best = rest;
            choice = id;
            if (rest != 1) continue;
            Dice.Seed(Dice.Range(0, 500));
            _clonePreviousID = Dice.Range(0f, 100f) <= RepeatChance;
        }
        if (best < 3) return choice;
        var fewest = _counts.Values.Min();
        return _counts.Where(c => c.Value == fewest).Select(static c => c.Key).GetRandomElements(1)[0];
    }
}
