namespace Runtime.Extensions;

/// <summary>Queries on arrays of slots, in which null is a free slot.</summary>
public static class ArrayExtension
{
    /// <summary>True if every slot is null.</summary>
    public static bool IsEmpty<T>(this T?[] array) => Array.TrueForAll(array, static slot => slot is null);

    /// <summary>The first slot that holds this object; −1 when there is none, and for null.</summary>
    public static int IndexOfNonNull<T>(this T?[] array, T? obj) => obj is null ? -1 : Array.IndexOf(array, obj);
}
