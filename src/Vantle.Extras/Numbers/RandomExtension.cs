using System.Runtime.InteropServices;

namespace Vantle;

/// <summary>Shuffles that leave the game's <see cref="Dice"/> alone.</summary>
public static class RandomExtension
{
    public static void Shuffle<T>(this List<T> list) => Random.Shared.Shuffle(CollectionsMarshal.AsSpan(list));
    public static void Shuffle<T>(this T[] array) => Random.Shared.Shuffle(array);
}
