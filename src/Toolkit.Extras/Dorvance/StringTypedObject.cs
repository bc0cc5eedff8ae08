namespace Dorvance.Serializables;

/// <summary>One line of a small table of objects by name.</summary>
public readonly record struct StringTypedObject<TObject>(string key, TObject pairedObject);
