namespace Runtime.Extensions;

public static partial class ListExtensions
{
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
