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
    public static T? GetRandomFromListWithProrityPredicates<T>(this IReadOnlyList<T> list, out bool matchedAnyPrediactes, params ReadOnlySpan<Predicate<T>> predicates)
    {
        // The strongest wish that an element breaks decides: the weaker that one is, the better.
        var ranks = new int[list.Count];
        for (var i = 0; i < ranks.Length; i++)
            for (var wish = predicates.Length - 1; wish >= 0 && ranks[i] == 0; wish--)
                if (!predicates[wish](list[i])) ranks[i] = wish + 1;
        var best = ranks.Length == 0 ? 0 : ranks.Min();
        matchedAnyPrediactes = ranks.Length > 0 && best < predicates.Length;
        return list.Where((_, i) => ranks[i] == best).ToList().GetRandomFromList();
    }
}
