namespace Dorvance.Extensions;

/// <summary>List operations that no player can foresee: each pick seeds the shared chance anew.</summary>
public static class ListExtensions
{
    /// <summary>One element, or the default of an empty list.</summary>
    public static T? GetRandomFromList<T>(this IReadOnlyList<T> list)
    {
        if (list.Count == 0) return default;
        Dice.Seed(Dice.NewSeed());
        return list[Dice.Range(0, list.Count)];
    }

    /// <summary>
    /// One of the elements that meet the most wishes. Wishes stand in rising importance: while nothing meets them all,
    /// the first is given up. The flag tells whether at least the last one holds.
    /// </summary>
    public static T? GetRandomFromListWithProrityPredicates<T>(this IReadOnlyList<T> list,
        out bool matchedAnyPrediactes, params Predicate<T>?[]? predicates)
    {
        var wishes = predicates?.OfType<Predicate<T>>().ToArray() ?? [];
        // The strongest wish that an element breaks decides: the weaker that one is, the better.
        var ranks = new int[list.Count];
        for (var i = 0; i < ranks.Length; i++)
            for (var wish = wishes.Length - 1; wish >= 0 && ranks[i] == 0; wish--)
                if (!wishes[wish](list[i])) ranks[i] = wish + 1;
        var best = ranks.Length == 0 ? 0 : ranks.Min();
        matchedAnyPrediactes = ranks.Length > 0 && best < wishes.Length;
        return list.Where((_, i) => ranks[i] == best).ToList().GetRandomFromList();
    }

    /// <summary>Whole groups in random order, until there are enough elements; the last group may be taken in part.</summary>
    public static List<T> GetRandomElementsInGroups<T,
        TKeySelector>(this IEnumerable<T> list, int elementsCount, Func<T, TKeySelector> keySelector)
    {
        var all = list.ToList();
        if (elementsCount >= all.Count) return all;
        var source = new RandomSource(Dice.NewSeed());
        return [.. all.GroupBy(keySelector).OrderBy(_ => source.NextBits()).SelectMany(static group => group).Take(elementsCount)];
    }

    /// <summary>Consecutive runs of almost the same length, the longer ones first.</summary>
    public static List<List<T>> DivideEqually<T>(this IReadOnlyList<T>? list, int numberOfSubLists)
    {
        if (list is not { Count: > 0 })
        {
            Log.Warning("Input list is empty. Nothing to divide.");
            return [];
        }
        if (numberOfSubLists <= 0)
        {
            Log.Error("Number of sub-lists must be greater than 0.");
            return [];
        }
        var (length, longer) = Math.DivRem(list.Count, numberOfSubLists);
        var runs = new List<List<T>>();
        var at = 0;
        for (var i = 0; i < numberOfSubLists; i++)
        {
            var end = at + length + (i < longer ? 1 : 0);
            runs.Add([.. list.Skip(at).Take(end - at)]);
            at = end;
        }
        return runs;
    }
}
