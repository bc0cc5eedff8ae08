namespace Dorvance.Extensions;

/// <summary>Unpredictable picks from lists, and an even split. Picking one element reseeds the shared random sequence.</summary>
public static class ListExtensions
{
    /// <summary>Wraps a list for field JSON, which needs a record at the top.</summary>
    public sealed class ListWrapper<T>
    {
        public List<T> list = [];
    }

    /// <summary>A random element; the default for an empty list.</summary>
    public static T? GetRandomFromList<T>(this IReadOnlyList<T> list)
    {
        if (list.Count == 0) return default;
        Dice.Seed(Dice.NewSeed());
        return list[Dice.Range(0, list.Count)];
    }

    /// <summary>
    /// A random element that satisfies the predicates, which come in rising importance: while no element satisfies them all,
    /// the first is dropped. The flag tells whether at least the last one holds.
    /// </summary>
    public static T? GetRandomFromListWithProrityPredicates<T>(this IReadOnlyList<T> list,
        out bool matchedAnyPrediactes, params Predicate<T>?[]? predicates)
    {
        var tests = predicates?.OfType<Predicate<T>>().ToArray() ?? [];
        // An element ranks by the most important predicate that it fails; a lower rank is better.
        var ranks = new int[list.Count];
        for (var i = 0; i < ranks.Length; i++)
            for (var test = tests.Length - 1; test >= 0 && ranks[i] == 0; test--)
                if (!tests[test](list[i])) ranks[i] = test + 1;
        var best = ranks.Length == 0 ? 0 : ranks.Min();
        matchedAnyPrediactes = ranks.Length > 0 && best < tests.Length;
        return list.Where((_, i) => ranks[i] == best).ToList().GetRandomFromList();
    }

    /// <summary>Whole groups in random order, until there are enough elements; the last group may be taken in part.</summary>
    public static List<T> GetRandomElementsInGroups<T, TKeySelector>(this IEnumerable<T> list, int elementsCount,
        Func<T, TKeySelector> keySelector)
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
        Log.Info($"Input list of {list.Count} items divided into {numberOfSubLists} sub-lists using sequential fill logic.");
        return runs;
    }
}
