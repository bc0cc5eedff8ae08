namespace Orlexia.Shared.Extensions;

/// <summary>Random picks and shuffles.</summary>
public static class ListExtensions
{
    public static bool IsNullOrEmpty<T>([NotNullWhen(false)] this IReadOnlyCollection<T>? list) => list == null || list.Count == 0;

    /// <summary>A random subset without repeats; all elements when there are fewer. It leaves the game's dice alone.</summary>
    public static List<T> GetRandomElements<T>(this IEnumerable<T> list, int elementsCount) =>
        [.. list.OrderBy(static _ => Guid.NewGuid()).Take(elementsCount)];

    public static List<int> GetRandomElementsIndex<T>(this IReadOnlyCollection<T> list, int elementsCount) =>
        Enumerable.Range(0, list.Count).GetRandomElements(elementsCount);

    /// <summary>Shuffles in place, with the game's dice.</summary>
    public static void KShuffle<T>(this IList<T> list)
    {
        for (var i = 0; i < list.Count; i++) list.KSwap(i, Dice.Range(i, list.Count));
    }

    public static void KSwap<T>(this IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);
}
