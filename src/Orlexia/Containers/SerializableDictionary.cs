namespace Orlexia.Shared;

/// <summary>A dictionary that a module's configuration can hold. It is stored as a list of entries; of equal keys the first wins.</summary>
public class SerializableDictionary<TKey, TValue> : Vantle.SerializableDictionary<TKey, TValue> where TKey : notnull;
