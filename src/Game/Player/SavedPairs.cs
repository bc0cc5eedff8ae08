namespace LiveOps.Data;

/// <summary>Lists of pairs do the work of maps in saved records, which hold no maps.</summary>
public static class SavedPairs
{
    public static SerializableKeyValue<TKey, TValue>? Entry<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> pairs, TKey key) =>
        pairs.Find(p => EqualityComparer<TKey>.Default.Equals(p.k, key));

    /// <summary>The key's pair; when it is missing it is added with this value.</summary>
    public static SerializableKeyValue<TKey, TValue> Entry<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> pairs, TKey key, TValue first)
    {
        if (pairs.Entry(key) is { } found) return found;
        pairs.Add(new(key, first));
        return pairs[^1];
    }
}
