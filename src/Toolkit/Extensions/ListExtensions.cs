namespace Runtime.Extensions;

/// <summary>Picks and shuffles. Each says whether it uses the shared random sequence, which decides how levels turn out.</summary>
public static class ListExtensions
{
    /// <summary>Draws the even picks of every level.</summary>
    public const int EvenSeed = 289;

    /// <summary>A random element, drawn from the shared sequence; the default for an empty list.</summary>
    public static T? GetRandomFromList<T>(this IReadOnlyList<T> list) => list.Count == 0 ? default : list[Dice.Range(0, list.Count)];

    public static T GetRandomFromArray<T>(this T[] array) => array[Dice.Range(0, array.Length)];

    /// <summary>The first element with the smallest value; the default for an empty list.</summary>
    public static T? ElementWithMin<T>(this IReadOnlyList<T> list, Func<T, float> selector) =>
        list.ElementWithMax(element => -selector(element));

    /// <summary>The first element with the largest value, or the default. One whose value is the lowest float never wins.</summary>
    public static T? ElementWithMax<T>(this IReadOnlyList<T> list, Func<T, float> selector)
    {
        var best = default(T);
        var most = float.MinValue;
        foreach (var element in list)
            if (selector(element) is var value && value > most)
            {
                best = element;
                most = value;
            }
        return best;
    }

    /// <summary>A random subset in random order. Does not touch the shared sequence.</summary>
    public static List<T> GetRandomElements<T>(this IEnumerable<T> list, int elementsCount)
    {
        var random = new RandomSource(Dice.NewSeed());
        return [.. list.OrderBy(_ => random.NextBits()).Take(elementsCount)];
    }

    /// <summary>
    /// One element from each of so many equal slices, the same ones for the same list at every call: the shared sequence
    /// is reseeded before the picks.
    /// </summary>
    public static List<T> GetEvenlyDistributedRandomElements<T>(this IReadOnlyList<T> list, int elementsCount)
    {
        Dice.Seed(EvenSeed);
        return list.PickEvenly(elementsCount, Dice.Source);
    }

    /// <summary>One element from each of so many equal slices. Does not touch the shared sequence.</summary>
    public static List<T> PickEvenly<T>(this IReadOnlyList<T> list, int elementsCount, RandomSource random)
    {
        if (elementsCount >= list.Count) return [.. list];
        var picks = new List<T>(Math.Max(0, elementsCount));
        var slice = list.Count / (float)elementsCount;
        for (var i = 0; i < elementsCount; i++)
        {
            var end = i == elementsCount - 1 ? list.Count : (int)(slice * (i + 1));
            picks.Add(list[random.Range((int)(slice * i), end)]);
        }
        return picks;
    }

    public static bool KIsNullOrMT<T>([NotNullWhen(false)] this IList<T>? list) => list is not { Count: > 0 };

    public static void KSwap<T>(this IList<T> list, int i, int j) => (list[i], list[j]) = (list[j], list[i]);

    /// <summary>Shuffles in place without touching the shared random sequence.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        var random = new RandomSource(Dice.NewSeed());
        for (var i = list.Count - 1; i > 0; i--) list.KSwap(i, random.Range(0, i + 1));
    }

    /// <summary>Like <see cref="Shuffle"/>, but does nothing for null.</summary>
    public static void KShuffle<T>(this IList<T>? list) => list?.Shuffle();

    /// <summary>Shuffles in place, the same way for the same seed. Reseeds the shared random sequence.</summary>
    public static void KShuffle<T>(this IList<T> list, int seed)
    {
        Dice.Seed(seed);
        for (var i = 0; i < list.Count; i++) list.KSwap(i, Dice.Range(i, list.Count));
    }
}
