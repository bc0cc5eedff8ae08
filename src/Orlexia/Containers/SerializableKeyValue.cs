/*
 * Adds constructors and an implicit conversion from the standard pair to a base class that
 * receives the key and value.
 */
namespace Orlexia.Shared;

/// <summary>A pair that a module's configuration can hold.</summary>
public class SerializableKeyValue<TKey, TValue> : Vantle.SerializableKeyValue<TKey, TValue>
{
    public SerializableKeyValue() { }
    public SerializableKeyValue(TKey pKey, TValue pValue) : base(pKey, pValue) { }

    public static implicit operator SerializableKeyValue<TKey, TValue>(KeyValuePair<TKey, TValue> pair) => new(pair.Key, pair.Value);
}
