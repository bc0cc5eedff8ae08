using Runtime.Extensions;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Turns the colour groups of a level record into at most so many colours. The newer way gives items beyond the budget
/// a colour that still lacks one or two for a full box; the older way folds them onto the first colours in turn.
/// </summary>
public sealed class ColorBudget(int maxUniqueIDs, bool useNewMatch3logic)
{
    private const float RepeatChance = 75;

    /// <summary>The older way: the record's groups in the order in which they were met.</summary>
    private readonly List<int> unprocessedItemIDS = [];
    /// <summary>The newer way: items by colour, in the order in which the colours were met.</summary>
    private readonly OrderedDictionary<int, int> itemIDsCountDictionary = [];
    private readonly Queue<int> lastPicked2IDs = new();
    private bool clonePreviousID;

    public IEnumerable<int> IDs => useNewMatch3logic ? itemIDsCountDictionary.Keys : unprocessedItemIDS.Take(maxUniqueIDs);

    public void StartLayer() => clonePreviousID = false;

    /// <summary>The colour id for an item of this group.</summary>
    public int Choose(int group)
    {
        if (!useNewMatch3logic)
        {
            if (!unprocessedItemIDS.Contains(group)) unprocessedItemIDS.Add(group);
            return unprocessedItemIDS[unprocessedItemIDS.IndexOf(group) % maxUniqueIDs];
        }
        var id = itemIDsCountDictionary.ContainsKey(group) || itemIDsCountDictionary.Count < maxUniqueIDs ? group : Substitute();
        itemIDsCountDictionary[id] = itemIDsCountDictionary.GetValueOrDefault(id) + 1;
        lastPicked2IDs.Enqueue(id);
        if (lastPicked2IDs.Count > 2) lastPicked2IDs.Dequeue();
        return id;
    }

    private int Substitute()
    {
        if (clonePreviousID && lastPicked2IDs.Count > 0)
        {
            clonePreviousID = false;
            return lastPicked2IDs.Last();
        }
        var best = 3;
        var choice = 0;
        foreach (var (id, count) in itemIDsCountDictionary)
        {
            var rest = count % 3;
            if (rest == 0 || rest >= best || lastPicked2IDs.Contains(id)) continue;
            best = rest;
            choice = id;
            if (rest != 1) continue;
            Dice.Seed(Dice.Range(0, 500));
            clonePreviousID = Dice.Range(0f, 100f) <= RepeatChance;
        }
        if (best < 3) return choice;
        var minAmount = itemIDsCountDictionary.Values.Min();
        return itemIDsCountDictionary.Where(c => c.Value == minAmount).Select(static c => c.Key).GetRandomElements(1)[0];
    }
}
