namespace Vantle;

/// <summary>
/// A map that sheets and saved records can hold: it is stored as a list of entries. Of two entries with one key the first counts;
/// the later one stays in the list, flagged.
/// </summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, ISavedMirror where TKey : notnull
{
    /// <summary>One entry of the stored list.</summary>
    public sealed class SerializedDictionary<TypeKey, TypeValue> : SerializableKeyValue<TypeKey, TypeValue>
    {
        /// <summary>Its position in the list at the last write.</summary>
        public int index;
        /// <summary>An earlier entry has the same key.</summary>
        public bool keyDuplicated;

        public SerializedDictionary() { }
        public SerializedDictionary(TypeKey key, TypeValue value) : base(key, value) { }

        public static implicit operator SerializedDictionary<TypeKey, TypeValue>(KeyValuePair<TypeKey, TypeValue> pair) =>
            new(pair.Key, pair.Value);
    }

    [Saved] private List<SerializedDictionary<TKey, TValue>> keyValues = [];

    /// <summary>Writing updates the stored list at once; all other changes reach it at the next write.</summary>
    public new TValue this[TKey key]
    {
        get => base[key];
        set
        {
            base[key] = value;
            Store(key, value);
        }
    }

    void ISavedMirror.BeforeWrite()
    {
        foreach (var (key, value) in this) Store(key, value);
        keyValues.RemoveAll(entry => !ContainsKey(entry.k));
        foreach (var (index, entry) in keyValues.Index()) entry.index = index;
    }

    void ISavedMirror.AfterRead()
    {
        Clear();
        keyValues.RemoveAll(static entry => entry is not { k: not null });
        foreach (var entry in keyValues) entry.keyDuplicated = !TryAdd(entry.k, entry.v);
    }

    private void Store(TKey key, TValue value)
    {
        if (keyValues.Find(entry => Comparer.Equals(entry.k, key)) is { } stored) stored.v = value;
        else keyValues.Add(new(key, value));
    }
}
