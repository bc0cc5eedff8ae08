using Newtonsoft.Json;

namespace Vantle.Data.JObject;

/// <summary>Loads records from the preferences, and keeps the list of all keys that were ever used.</summary>
public static class JObjectDB
{
    private const string COLLECTIONS = "JObjectDB";

    private static readonly PerRun<Dictionary<string, JObjectData>> s_collections = new(() => []);
    private static readonly PerRun<IReadOnlyCollection<string>> s_ownKeys = new(static () => []);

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

    // The whole saved state at once, for tools: export, backup, import, reset and deletion.

    /// <summary>The live records by key.</summary>
    public static Dictionary<string, JObjectData> collections => s_collections.Value;

    /// <summary>The keys of this game's records, which a backup may name before any of them is loaded.</summary>
    public static IReadOnlyCollection<string> OwnKeys { get => s_ownKeys.Value; set => s_ownKeys.Value = value; }

    public static JObjectData? GetCollection(string key) => collections.GetValueOrDefault(key);
    public static List<string> GetCollectionKeys() => collections.Count > 0 ? [.. collections.Keys] : GetSavedCollectionKeys();
    public static void SaveCollectionKeys(params string[] pKeys) => Array.ForEach(pKeys, SaveCollectionKey);

    /// <summary>The texts of the live records, or the stored texts while none is loaded.</summary>
    public static Dictionary<string, string> GetAllData() => GetCollectionKeys()
        .Select(static key => (Key: key, Text: GetCollection(key)?.ToJson() ?? Preferences.GetText(key)))
        .Where(static record => record.Text.Length > 0).ToDictionary();

    /// <summary>The live records, or the stored ones as trees while none is loaded. Damaged ones are left out.</summary>
    public static Dictionary<string, object> GetAllDataObjects()
    {
        var objects = new Dictionary<string, object>();
        foreach (var (key, text) in GetAllData())
        {
            try { objects[key] = (object?)GetCollection(key) ?? GeneralJson.Parse(text); }
            catch (JsonException error) { Log.Warning($"The record {key} cannot be read: {error.Message}"); }
        }
        return objects;
    }

    public static string ToJson() => GeneralJson.Write(GetAllData());
    public static string GetFilePath(string fileName) => DataFiles.PathOf(fileName + ".json");
    public static void Reload() => collections.Values.ToList().ForEach(static record => record.Load());
    public static void Save() => collections.Values.ToList().ForEach(static record => record.Save());

    public static void CopyAllData()
    {
        Debug.Log(ToJson());
        Application.Clipboard = ToJson();
    }

    public static void Backup(string? customFileName = null)
    {
        var dated = $"{Application.PackageId.Split('.')[^1]}_{Time.UtcNow.ToLocalTime():yMMdd_HH'h'mm}";
        Files.Replace(GetFilePath(string.IsNullOrEmpty(customFileName) ? dated : customFileName), ToJson());
    }

    public static void Restore(string filePath)
    {
        if (File.ReadAllText(filePath) is { Length: > 0 } text) Import(text);
    }

    /// <summary>Throws, and changes nothing, if the text is damaged or names a record that this game has never had.</summary>
    public static void Import(string jsonData)
    {
        if (!GeneralJson.TryRead<Dictionary<string, string>>(jsonData, out var texts))
            throw new FormatException("The backup cannot be read");
        HashSet<string> known = [.. collections.Keys, .. GetSavedCollectionKeys(), .. OwnKeys];
        foreach (var (key, text) in texts)
        {
            if (!known.Contains(key)) throw new FormatException($"The backup names the unknown record {key}");
            FieldJson.ReadInto(text, GetCollection(key) is { } live ? NewLike(live) : new object());
        }
        foreach (var (key, text) in texts)
        {
            Preferences.Set(key, text);
            GetCollection(key)?.Load(text);
            SaveCollectionKey(key);
        }
        Preferences.Save();
    }

    /// <summary>
    /// Loads into each of these records its text from an export, and stores nothing. False for an empty export; throws for one that is
    /// no JSON object of texts.
    /// </summary>
    public static bool LoadExport(string jsonData, IEnumerable<JObjectData> records)
    {
        if (string.IsNullOrWhiteSpace(jsonData) || GeneralJson.Read<Dictionary<string, string>>(jsonData) is not { } texts) return false;
        foreach (var record in records)
            if (texts.TryGetValue(record.key, out var text)) record.Load(text);
        return true;
    }

    public static void Reset(string key)
    {
        if (!GetSavedCollectionKeys().Contains(key)) return;
        if (GetCollection(key) is { } live) live.Load(NewLike(live).ToJson());
        Preferences.Set(key, "{}");
        Preferences.Save();
    }

    public static void Delete(string key)
    {
        var keys = GetSavedCollectionKeys();
        if (keys.Remove(key))
        {
            Preferences.Set(COLLECTIONS, JsonHelper.ToJson(keys));
            Preferences.Delete(key);
        }
        collections.Remove(key);
        Preferences.Save();
    }

    public static void DeleteAll()
    {
        foreach (var key in GetSavedCollectionKeys().Append(COLLECTIONS)) Preferences.Delete(key);
        collections.Clear();
        Preferences.Save();
    }

    private static JObjectData NewLike(JObjectData record) => (JObjectData)Activator.CreateInstance(record.GetType())!;
}
