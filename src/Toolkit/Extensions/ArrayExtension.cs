namespace Runtime.Extensions;

/// <summary>Arrays whose places may be free.</summary>
public static class ArrayExtension
{
    /// <summary>No slot holds anything.</summary>
    public static bool IsEmpty<T>(this T?[] array) => Array.TrueForAll(array, static slot => slot is null);
}
