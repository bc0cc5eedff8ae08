/*
 * Holds one collection's pairs in a list, read from KeyValueDB at construction and changed in
 * memory until Save writes it back as JSON. With an encryption, values are encrypted in the list
 * itself, so reads decrypt each time. Nodes remember positions in the list and compare Generation
 * to know whether these still hold.
 */
namespace Vantle.Data.KeyValue;

/// <summary>Pairs of texts that are stored together under one id.</summary>
public sealed class KeyValueCollection(string pSaverIdString, IEncryption? pEncryption)
{
    /// <summary>Scrambles keys as well as values, in collections that have an encryption.</summary>
    public static bool ENCRYPT_KEY;

    public readonly string idString = pSaverIdString;
    public readonly IEncryption? encryption = pEncryption;
    private bool m_isChanged;

    public List<KeyValueSS> dataList { get; private set; } = KeyValueDB.GetCollectionKeys(pSaverIdString) ?? [];
    /// <summary>Grows whenever remembered positions become invalid.</summary>
    internal int Generation { get; private set; }

    /// <summary>Returns the pair's position.</summary>
    public int Set(string pKey, string pValue)
    {
        var index = IndexOf(pKey);
        if (index < 0)
        {
            // Appending leaves earlier positions valid, so Generation need not grow.
            index = dataList.Count;
            dataList.Add(new(StoredKey(pKey), ""));
        }
        Set(index, pValue);
        return index;
    }

    public void Set(int pIndex, string pValue)
    {
        dataList[pIndex].v = Encrypt(pValue);
        m_isChanged = true;
    }

    public string? Get(string pKey, out int pIndex) => Get(pIndex = IndexOf(pKey));
    /// <summary>
    /// An index of -1, as for a key not found, gives null.
    /// </summary>
    public string? Get(int pIndex) => dataList.ElementAtOrDefault(pIndex) is { } pair ? Decrypt(pair.v) : null;
    public bool GetBoolean(string pKey, out int pIndex, bool pDefaultValue = false) =>
        bool.TryParse(Get(pKey, out pIndex), out var value) ? value : pDefaultValue;

    public void Remove(string pKey) => RemoveKeys([IndexOf(pKey)]);

    public void RemoveKeys(List<int> pCleanableKeys)
    {
        // These are positions, not keys: removing 1 from three pairs moves the last from 2 to 1,
        // so Replace must raise Generation.
        Replace([.. dataList.Where((_, i) => !pCleanableKeys.Contains(i))]);
        m_isChanged = true;
    }

    public void RemoveAll()
    {
        Replace([]);
        Save(true);
    }

    public void Save(bool pForce)
    {
        if (pForce || m_isChanged) SetSavedData(JsonHelper.ToJson(dataList));
        m_isChanged = false;
    }

    public string GetCurrentData() => JsonHelper.ToJson(dataList.Order().ToList());
    public string GetSavedData() => KeyValueDB.GetData(idString);
    public void SetSavedData(string pContent) => KeyValueDB.SetData(idString, pContent);
    public string Encrypt(string value) => encryption?.Encrypt(value) ?? value;
    public string Decrypt(string encryptStr) => encryption?.Decrypt(encryptStr) ?? encryptStr;

    /// <summary>
    /// Does not set m_isChanged, so storing is up to the caller: RemoveAll forces a save, and
    /// RemoveKeys sets the mark.
    /// </summary>
    internal void Replace(List<KeyValueSS> pairs)
    {
        dataList = pairs;
        Generation++;
    }

    private string StoredKey(string key) => ENCRYPT_KEY ? Encrypt(key) : key;
    /// <summary>
    /// Keys are compared as stored, so a pair is found only if ENCRYPT_KEY is as it was when the
    /// pair was added and Encrypt repeats its result.
    /// </summary>
    private int IndexOf(string key) => dataList.Select(static pair => pair.k).ToList().IndexOf(StoredKey(key));
}
