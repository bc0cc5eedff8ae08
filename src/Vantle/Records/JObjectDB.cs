namespace Vantle.Data.JObject;

/// <summary>Loads records from the preferences, and keeps the list of all keys that were ever used.</summary>
public static partial class JObjectDB
{
    private const string COLLECTIONS = "JObjectDB";

    /// <summary>The stored record, or a new one. Null when the key holds a live record of another class, which stays as it is.</summary>
    public static T? CreateCollection<T>(string key, T? defaultVal = null) where T : JObjectData, new()
    {
        if (collections.ContainsKey(key)) Debug.LogError("Overwrite the existed Collection: " + key);
        if ((GetCollection(key) ?? new T { key = key }) is not T record) return null;
        if (!record.Load() && defaultVal != null) record.Load(defaultVal.ToJson());
        collections[key] = record;
        SaveCollectionKey(key);
        return record;
    }

    private static void SaveCollectionKey(string pKey)
    {
        var keys = GetSavedCollectionKeys();
        if (keys.Contains(pKey)) return;
        keys.Add(pKey);
        Engine.Preferences.Set(COLLECTIONS, JsonHelper.ToJson(keys));
    }

    public static List<string> GetSavedCollectionKeys() =>
        Engine.Preferences.Has(COLLECTIONS) ? JsonHelper.ToList<string>(Engine.Preferences.GetText(COLLECTIONS)) ?? [] : [];
}
