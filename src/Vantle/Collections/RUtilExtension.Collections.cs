/*
 * Extends arrays, lists and dictionaries with edits, searches and random picks. Array edits leave
 * the input alone and hand a new array to the out parameter, whereas list and dictionary edits
 * change the collection they are called on. The duplicate removers share KeepFirsts, and the key
 * picks that depend on a value share RandomKeyWhere.
 */
namespace Vantle;

// Arrays that are built anew, clean-ups of lists, and dictionaries.
public static partial class RUtilExtension
{
    public static void Add<T>(this T[] pArray, T pObj, out T[] output) => output = [.. pArray, pObj];
    public static void AddRange<T>(this T[] pArray1, T[] pArray2, out T[] output) => output = [.. pArray1, .. pArray2];
    /// <summary>
    /// Drops each item equal to pObj, not just the first: [1, 2, 1] without 1 gives [2].
    /// </summary>
    public static void Remove<T>(this T[] pArray, T pObj, out T[] output) => pArray.RemoveAll(item => Equals(item, pObj), out output);
    public static void RemoveAll<T>(this T[] pArray, Predicate<T> match, out T[] output) => output = pArray.FindAll(item => !match(item));
    /// <summary>
    /// An index outside the array matches nothing, so the output is then a full copy.
    /// </summary>
    public static void RemoveAt<T>(this T[] pArray, int pIndex, out T[] output) => output = [.. pArray.Where((_, i) => i != pIndex)];
    public static T? FindLast<T>(this T[] pArray, Predicate<T> match) => Array.FindLast(pArray, match);
    public static int FindIndex<T>(this T[] pArray, Predicate<T> match) => Array.FindIndex(pArray, match);
    public static bool Contain(this int[] pArray, int pObj) => pArray.Contains(pObj);

    public static void RemoveDuplicated<T>(this List<T> list) => KeepFirsts(list, static item => item);
    public static void RemoveDuplicatedKey<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> list) =>
        KeepFirsts(list, p => p.Key);
    public static void RemoveDuplicatedValue<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> list) =>
        KeepFirsts(list, p => p.Value);
    public static bool ContainsKey<T>(this List<KeyValuePair<int, T>> pList, int pKey) => pList.Exists(pair => pair.Key == pKey);
    public static void Remove<T>(this List<KeyValuePair<int, T>> pList, int pKey) => pList.RemoveAll(pair => pair.Key == pKey);

    /// <summary>
    /// Returns the same list, changed in place, so that calls can be chained.
    /// </summary>
    public static List<T> RemoveNull<T>(this List<T> pList)
    {
        pList.RemoveAll(static item => item is null);
        return pList;
    }

    /// <summary>Does nothing for a null list or an index outside it.</summary>
    public static void Swap<T>(this List<T>? list, int index1, int index2)
    {
        // The cast turns a negative index into a huge number, so one comparison checks both ends.
        if (list == null || (uint)index1 >= list.Count || (uint)index2 >= list.Count) return;
        (list[index1], list[index2]) = (list[index2], list[index1]);
    }

    public static void AddOrSet<TKey, TValue>(this IDictionary<TKey, TValue> pSource, TKey pKey, TValue pVal) => pSource[pKey] = pVal;
    public static void Remove<TKey, TValue>(this IDictionary<TKey, TValue> pSource, List<TKey> pKeys) =>
        pKeys.ForEach(k => pSource.Remove(k));
    public static List<KeyValuePair<TKey, TValue>> ToKeyValuePairs<TKey, TValue>(this IDictionary<TKey, TValue> pSource) => [.. pSource];

    /// <summary>Throws for an empty dictionary.</summary>
    public static TKey RandomKey<TKey, TValue>(this IDictionary<TKey, TValue> pSource) =>
        pSource.Keys.ElementAt(Dice.Range(0, pSource.Count));

    /// <summary>A key whose value is below this one; the default if there is none.</summary>
    public static TKey? RandomKey<TKey, TValue>(this IDictionary<TKey, TValue> pSource,
        TValue pMinVal) where TValue : IComparable<TValue> =>
        RandomKeyWhere(pSource, value => value.CompareTo(pMinVal) < 0);

    public static TKey? RandomKeyHasLowestValue<TKey, TValue>(this IDictionary<TKey, TValue> pSource) where TValue : IComparable<TValue>
    {
        if (pSource.Count == 0) return default;
        var lowest = pSource.Values.Min();
        // Keys tied for the lowest value are equally likely: {a: 3, b: 1, c: 1} gives b or c.
        return RandomKeyWhere(pSource, value => value.CompareTo(lowest) == 0);
    }

    /// <summary>Adds the other tally to this one.</summary>
    public static void Add(this Dictionary<int, int> pSource, Dictionary<int, int> pDict)
    {
        // A key missing here counts as 0: {1: 2} plus {1: 3, 4: 5} becomes {1: 5, 4: 5}.
        foreach (var (key, amount) in pDict) pSource[key] = pSource.GetValueOrDefault(key) + amount;
    }

    /// <summary>Subtracts the other tally, and removes the keys that it brings to 0 or less.</summary>
    public static void MinusAndRemove(this Dictionary<int, int> pSource, Dictionary<int, int> pDict)
    {
        // Keys absent here are skipped, as reading them would throw: {1: 5, 2: 1} minus {1: 2, 2:
        // 3, 9: 1} leaves {1: 3}.
        foreach (var (key, amount) in pDict)
            if (pSource.ContainsKey(key) && (pSource[key] -= amount) <= 0) pSource.Remove(key);
    }

    private static void KeepFirsts<T, TKey>(List<T> list, Func<T, TKey> keyOf)
    {
        var seen = new HashSet<TKey>();
        // RemoveAll tests items from first to last and Add returns false for a key already seen,
        // so the first item of each key stays, in order: [3, 1, 3, 2] becomes [3, 1, 2].
        list.RemoveAll(item => !seen.Add(keyOf(item)));
    }

    private static TKey? RandomKeyWhere<TKey, TValue>(IDictionary<TKey, TValue> source, Predicate<TValue> fits)
    {
        // Filtering comes before the draw, so the fitting keys are equally likely. Without a match
        // the default comes back, which for int keys looks the same as a real key 0.
        var pairs = source.Where(pair => fits(pair.Value)).ToList();
        return pairs.Count == 0 ? default : pairs[Dice.Range(0, pairs.Count)].Key;
    }
}
