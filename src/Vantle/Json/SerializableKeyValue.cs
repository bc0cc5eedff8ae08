using Newtonsoft.Json;

namespace Vantle;

/// <summary>A pair that saved records can hold, where a map could not be stored.</summary>
public class SerializableKeyValue<TKey, TValue>
{
    public TKey k = default!;
    public TValue v = default!;

    public SerializableKeyValue() { }
    public SerializableKeyValue(TKey pKey, TValue pValue)
    {
        k = pKey;
        v = pValue;
    }

    [JsonIgnore] public TKey Key => k;
    [JsonIgnore] public TValue Value { get => v; set => v = value; }

    public static implicit operator SerializableKeyValue<TKey, TValue>(KeyValuePair<TKey, TValue> pair) => new(pair.Key, pair.Value);
    public static implicit operator KeyValuePair<TKey, TValue>(SerializableKeyValue<TKey, TValue> pair) => new(pair.k, pair.v);
}
