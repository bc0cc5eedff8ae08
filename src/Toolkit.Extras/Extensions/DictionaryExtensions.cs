/*
 * Lets callers read or overwrite dictionary entries without checking for the key.
 */
namespace Runtime.Extensions;

/// <summary>Reading and writing a key that may be absent.</summary>
public static class DictionaryExtensions
{
    /// <summary>
    /// A stored null is returned as it is, not replaced by the default.
    /// </summary>
    public static TValue GetOrDefault<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue defaultValue) =>
        dictionary.TryGetValue(key, out var value) ? value : defaultValue;

    public static void Replace<TKey, TValue>(this IDictionary<TKey, TValue> dictionary, TKey key, TValue value)
    {
        // Does nothing for an absent key; without it, Add throws on a present one.
        dictionary.Remove(key);
        dictionary.Add(key, value);
    }
}
