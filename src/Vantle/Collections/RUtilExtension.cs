namespace Vantle;

/// <summary>The search methods of lists, for arrays.</summary>
public static class RUtilExtension
{
    public static T? Find<T>(this T[] pArray, Predicate<T> match) => Array.Find(pArray, match);
    public static int IndexOf<T>(this T[] pArray, T pObj) => Array.IndexOf(pArray, pObj);
}
