namespace LiveOps.Data;

/// <summary>Lists of pairs do the work of maps in saved records, which hold no maps.</summary>
public static class SavedPairs
{
    public static SerializableKeyValue<TKey, TValue>? Entry<TKey, TValue>(this List<SerializableKeyValue<TKey, TValue>> pairs, TKey key)
    {
        // A plain loop, because counters call this in every frame and a closure would allocate.
        foreach (var pair in pairs)
            if (EqualityComparer<TKey>.Default.Equals(pair.k, key)) return pair;
        return null;
    }

    /// <summary>The key's pair; when it is missing it is added with this value.</summary>
    public static SerializableKeyValue<TKey, TValue> Entry<TKey,
        TValue>(this List<SerializableKeyValue<TKey, TValue>> pairs, TKey key, TValue first)
    {
        if (pairs.Entry(key) is { } found) return found;
        pairs.Add(new(key, first));
        return pairs[^1];
    }
}
