/*
 * Adds helpers to arrays, collections, strings, callbacks and points, and keeps no state between
 * calls. Array methods leave their input alone and hand back a new array, while most list and
 * dictionary methods change the object they are called on. The duplicate removers share
 * KeepFirsts, and the random picks with a condition share RandomKeyWhere.
 */
using System.Globalization;
using System.Text.RegularExpressions;

namespace Vantle;

/// <summary>More for arrays, lists, dictionaries, texts and points.</summary>
public static partial class RUtilExtensionExtras
{
    public static T[] FindAll<T>(this T[] pArray, Predicate<T> match) => Array.FindAll(pArray, match);
    public static bool Exists<T>(this T[] pArray, Predicate<T> match) => Array.Exists(pArray, match);

    // Arrays that are built anew, clean-ups of lists, and dictionaries.

    public static void Add<T>(this T[] pArray, T pObj, out T[] output) => output = [.. pArray, pObj];
    /// <summary>
    /// The new array is complete before output is assigned, so a caller may pass the same variable
    /// as source and output.
    /// </summary>
    public static void AddRange<T>(this T[] pArray1, T[] pArray2, out T[] output) => output = [.. pArray1, .. pArray2];
    /// <summary>
    /// Drops every equal item, where List.Remove drops just the first: [1, 2, 1] without 1 is [2].
    /// </summary>
    public static void Remove<T>(this T[] pArray, T pObj, out T[] output) => pArray.RemoveAll(item => Equals(item, pObj), out output);
    public static void RemoveAll<T>(this T[] pArray, Predicate<T> match, out T[] output) => output = pArray.FindAll(item => !match(item));
    /// <summary>
    /// An index outside the array matches no position, so the result is then a full copy and
    /// nothing is thrown.
    /// </summary>
    public static void RemoveAt<T>(this T[] pArray, int pIndex, out T[] output) => output = [.. pArray.Where((_, i) => i != pIndex)];
    /// <summary>
    /// Gives the type's default if nothing fits; for an int array that is 0, which may also be a
    /// real item.
    /// </summary>
    public static T? FindLast<T>(this T[] pArray, Predicate<T> match) => Array.FindLast(pArray, match);
    public static int FindIndex<T>(this T[] pArray, Predicate<T> match) => Array.FindIndex(pArray, match);
    public static bool Contain(this int[] pArray, int pObj) => pArray.Contains(pObj);

    public static void RemoveDuplicated<T>(this List<T> list) => KeepFirsts(list, static item => item);
    /// <summary>
    /// Of several pairs with one key the earliest in the list stays, whatever the values of the
    /// others.
    /// </summary>
    public static void RemoveDuplicatedKey<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> list) =>
        KeepFirsts(list, p => p.Key);
    public static void RemoveDuplicatedValue<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> list) =>
        KeepFirsts(list, p => p.Value);
    public static bool ContainsKey<T>(this List<KeyValuePair<int, T>> pList, int pKey) => pList.Exists(pair => pair.Key == pKey);
    public static void Remove<T>(this List<KeyValuePair<int, T>> pList, int pKey) => pList.RemoveAll(pair => pair.Key == pKey);

    /// <summary>
    /// Changes the list itself and returns that same list, so calls can be chained.
    /// </summary>
    public static List<T> RemoveNull<T>(this List<T> pList)
    {
        pList.RemoveAll(static item => item is null);
        return pList;
    }

    /// <summary>Does nothing for a null list or an index outside it.</summary>
    public static void Swap<T>(this List<T>? list, int index1, int index2)
    {
        // The cast turns a negative index into a huge one (-1 becomes 4294967295), so one
        // comparison rejects both ends.
        if (list == null || (uint)index1 >= list.Count || (uint)index2 >= list.Count) return;
        (list[index1], list[index2]) = (list[index2], list[index1]);
    }

    /// <summary>
    /// Overwrites the value of an existing key, where the dictionary's own Add would throw.
    /// </summary>
    public static void AddOrSet<TKey, TValue>(this IDictionary<TKey, TValue> pSource, TKey pKey, TValue pVal) => pSource[pKey] = pVal;
    /// <summary>
    /// Keys that the dictionary does not hold are skipped silently.
    /// </summary>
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
        // Must come before Min, which throws on an empty sequence of a plain value type such as
        // int.
        if (pSource.Count == 0) return default;
        var lowest = pSource.Values.Min();
        // Ties are drawn by chance: with a=3, b=1, c=1 the result is b or c.
        return RandomKeyWhere(pSource, value => value.CompareTo(lowest) == 0);
    }

    /// <summary>Adds the other tally to this one.</summary>
    public static void Add(this Dictionary<int, int> pSource, Dictionary<int, int> pDict)
    {
        // A key that is new to this tally starts from 0: {1:2} plus {1:3, 2:4} gives {1:5, 2:4}.
        foreach (var (key, amount) in pDict) pSource[key] = pSource.GetValueOrDefault(key) + amount;
    }

    /// <summary>Subtracts the other tally, and removes the keys that it brings to 0 or less.</summary>
    public static void MinusAndRemove(this Dictionary<int, int> pSource, Dictionary<int, int> pDict)
    {
        // Keys missing from this tally are skipped, so no negative entry appears: {1:5, 2:1} minus
        // {1:2, 2:3, 4:1} leaves {1:3}.
        foreach (var (key, amount) in pDict)
            if (pSource.ContainsKey(key) && (pSource[key] -= amount) <= 0) pSource.Remove(key);
    }

    private static void KeepFirsts<T, TKey>(List<T> list, Func<T, TKey> keyOf)
    {
        var seen = new HashSet<TKey>();
        // Add returns false for a key seen before, which marks the item for removal. The list is
        // walked from the front, so first occurrences stay in their order: [3, 1, 3, 2] becomes
        // [3, 1, 2].
        list.RemoveAll(item => !seen.Add(keyOf(item)));
    }

    private static TKey? RandomKeyWhere<TKey, TValue>(IDictionary<TKey, TValue> source, Predicate<TValue> fits)
    {
        // The matches are put in a list so that the count and the drawn index refer to the same
        // items. Dice.Range has to stay below its upper argument for the index to be valid.
        var pairs = source.Where(pair => fits(pair.Value)).ToList();
        return pairs.Count == 0 ? default : pairs[Dice.Range(0, pairs.Count)].Key;
    }

    // Letter case, callbacks and points.

    [GeneratedRegex(@"(^|\.\s+)([a-z])")]
    private static partial Regex _sentenceCaseRegex { get; }

    /// <summary>
    /// The plus makes a whole run of other characters one match, so "a, b" with "_" as replacement
    /// becomes "a_b".
    /// </summary>
    [GeneratedRegex("[^a-zA-Z0-9_.]+")]
    private static partial Regex _specialCharRegex { get; }

    /// <summary>
    /// Lower-casing first lets the pattern look for a to z alone: "HELLO. bye" becomes "Hello.
    /// Bye". A full stop without white space after it starts no sentence.
    /// </summary>
    public static string? ToSentenceCase(this string? pString) =>
        pString == null ? null : _sentenceCaseRegex.Replace(pString.ToLower(), static match => match.Value.ToUpper());
    /// <summary>
    /// ToTitleCase leaves words in full capitals as they are, so the text is lower-cased first:
    /// "BIG red" becomes "Big Red".
    /// </summary>
    public static string? ToCapitalizeEachWord(this string? pString) =>
        pString == null ? null : CultureInfo.CurrentCulture.TextInfo.ToTitleCase(pString.ToLower());
    public static string? ToLowerCaseFirstChar(this string? pString) =>
        string.IsNullOrEmpty(pString) ? pString : char.ToLowerInvariant(pString[0]) + pString[1..];
    /// <summary>
    /// The replacement is given as a function so that it is inserted literally; as a plain string,
    /// "$1" would be read as a group reference.
    /// </summary>
    public static string RemoveSpecialCharacters(this string str, string replace = "") => _specialCharRegex.Replace(str, _ => replace);

    public static void Raise(this Action? pAction) => pAction?.Invoke();
    public static void Raise<T>(this Action<T>? pAction, T pParam) => pAction?.Invoke(pParam);

    /// <summary>
    /// Clamping leaves a point unchanged when it already lies in the box, so equality means inside,
    /// edges included.
    /// </summary>
    public static bool InsideBounds(this Vector2 pPosition, Bounds pBounds) =>
        pPosition == Vector2.Clamp(pPosition, pBounds.Min.XY(), pBounds.Max.XY());
    public static Vector3 ToVector3(this Vector3Int pVal) => new(pVal.X, pVal.Y, pVal.Z);
    public static Vector2 ToVector2(this Vector2Int pVal) => new(pVal.X, pVal.Y);

    /// <summary>
    /// Sorts the list in place, nearest first. List.Sort is not stable, so points at equal distance
    /// may change their order.
    /// </summary>
    public static void SortByDistanceToPosition(this List<Vector3> pPositions, Vector3 pPosition) =>
        pPositions.Sort((a, b) => Vector3.Distance(a, pPosition).CompareTo(Vector3.Distance(b, pPosition)));

    /// <summary>True if the parent is an ancestor; a null parent counts as everything's ancestor.</summary>
    public static bool IsChildOfParent(this Transform? pItem, Transform? pParent) =>
        pItem != null && (pItem.Parent == pParent || pItem.Parent.IsChildOfParent(pParent));
}
