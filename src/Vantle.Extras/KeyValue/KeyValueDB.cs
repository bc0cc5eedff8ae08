namespace Vantle.Data.KeyValue;

/// <summary>Knows all key-value collections, stores them, and exports and imports them together.</summary>
public static class KeyValueDB
{
    private const string COLLECTIONS = "8808914473840362";
    private static readonly PerRun<Dictionary<string, KeyValueCollection>> s_collections = new(() => []);

    public static bool USE_PLAYERPREFS = true;
    public static bool USE_BINARY;

    public static Dictionary<string, KeyValueCollection> collections => s_collections.Value;
    private static IEnumerable<string> Ids => GetCollectionKeys().Where(static id => id.Length > 0).Distinct();

    public static string GetData(string pSaverKey) =>
        USE_BINARY ? BinaryDataSaver.Load(pSaverKey) : USE_PLAYERPREFS ? Preferences.GetText(pSaverKey) : "";

    public static void SetData(string pSaverKey, string pData)
    {
        Write(pSaverKey, pData);
        Preferences.Save();
    }

    public static KeyValueCollection? GetCollection(string key) => collections.GetValueOrDefault(key);

    /// <summary>Null, with a logged error, if this run has created the collection before. Throws for an id that cannot be listed.</summary>
    public static KeyValueCollection? CreateCollection(string key, IEncryption? pEncryption = null)
    {
        if (collections.ContainsKey(key))
        {
            Debug.LogError($"Collection {key} Existed");
            return null;
        }
        // Ids are listed between colons. Under any other one lies only what older versions have stored, and no backup holds that.
        if ((key.Length == 0 || key.Contains(':')) && GetData(key).Length == 0)
            throw new ArgumentException($"Not an id for a collection: \"{key}\"");
        // Made first: in binary mode it refuses a key that is no file name, and such a key must not stay in the stored list.
        var collection = new KeyValueCollection(key, pEncryption);
        SaveCollectionKey(key);
        return collections[key] = collection;
    }

    public static void SaveCollectionKey(string key)
    {
        if (!Ids.Contains(key)) Preferences.Set(COLLECTIONS, $"{Preferences.GetText(COLLECTIONS)}:{key}");
        Preferences.Save();
    }

    public static string[] GetCollectionKeys() => Preferences.GetText(COLLECTIONS) is { Length: > 0 } ids ? ids.Split(':') : [];
    public static List<KeyValueSS>? GetCollectionKeys(string pSaverKey) => ReadPairs(GetData(pSaverKey));
    public static Dictionary<string, List<KeyValueSS>?> GetAllDataKeyValues() => Ids.ToDictionary(id => id, id => GetCollectionKeys(id));
    public static string GetAllData() => JsonHelper.ToJson(Ids.Select(static id => new KeyValueSS(id, GetData(id))).ToList());
    public static void BackupData(string filePath) => Files.Replace(filePath, GetAllData());
    public static void RestoreData(string filePath) => ImportData(File.ReadAllText(filePath));

    /// <summary>Throws, and changes nothing, if the text is damaged or names a collection that was never created here.</summary>
    public static void ImportData(string pJsonData)
    {
        var stored = ReadPairs(pJsonData) ?? throw new FormatException("The backup cannot be read");
        if (stored.Find(static pair => !CanImport(pair)) is { } bad)
            throw new FormatException($"The backup's collection {bad.k} is unknown or damaged");
        foreach (var pair in stored)
        {
            Write(pair.k, pair.v);
            GetCollection(pair.k)?.Replace(ReadPairs(pair.v)!);
        }
        Preferences.Save();
    }

    /// <summary>Empties the collections of this run.</summary>
    public static void DeleteAll()
    {
        foreach (var collection in collections.Values) collection.RemoveAll();
    }

    public static void LogData()
    {
        foreach (var line in Ids.Select(static id => $"Key {id}: {GetData(id)}").DefaultIfEmpty("No Data")) Debug.Log(line);
    }

    private static List<KeyValueSS>? ReadPairs(string text) => string.IsNullOrEmpty(text) ? [] : JsonHelper.ToList<KeyValueSS>(text);

    private static bool CanImport(KeyValueSS collection)
    {
        if (!Ids.Contains(collection.k) || ReadPairs(collection.v) is not { } pairs) return false;
        try
        {
            // A value that cannot be unscrambled would make every later load throw.
            foreach (var pair in pairs) GetCollection(collection.k)?.Decrypt(pair.v);
            return true;
        }
        catch (FormatException)
        {
            return false;
        }
    }

    private static void Write(string id, string text)
    {
        if (USE_BINARY) BinaryDataSaver.Save(text, id);
        if (USE_PLAYERPREFS) Preferences.Set(id, text);
    }
}
