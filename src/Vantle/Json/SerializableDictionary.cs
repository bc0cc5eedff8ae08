namespace Vantle;

/// <summary>
/// A map that sheets and saved records can hold: it is stored as a list of pairs. Of two pairs with one key the first counts.
/// </summary>
public class SerializableDictionary<TKey, TValue> : Dictionary<TKey, TValue>, ISavedMirror where TKey : notnull
{
    [Saved] private List<SerializableKeyValue<TKey, TValue>> keyValues = [];

    void ISavedMirror.BeforeWrite() => keyValues = [.. this];

    void ISavedMirror.AfterRead()
    {
        Clear();
        foreach (var pair in keyValues)
            if (pair is { k: not null }) TryAdd(pair.k, pair.v);
    }
}
