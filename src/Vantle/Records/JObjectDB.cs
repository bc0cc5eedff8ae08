namespace Vantle.Data.JObject;

/// <summary>Loads records from the preferences, and keeps the list of all keys that were ever used.</summary>
public static class JObjectDB
{
    private const string COLLECTIONS = "JObjectDB";

    /// <summary>The stored record, or a new one.</summary>
    public static T CreateCollection<T>(string key) where T : JObjectData, new()
    {
        var record = new T { key = key };
        record.Load();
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
