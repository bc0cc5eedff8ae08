namespace Vantle.Data.KeyValue;

/// <summary>A node in a tree of stored values. The ids along its path make its key, for example 7.0.2.</summary>
public abstract class FunData(int pId)
{
    private string m_SaverIdString = "";
    private int m_Index = -1;
    private int m_Generation;

    public int Id { get; } = pId;
    public string Key { get; private set; } = "";
    /// <summary>The remembered position of the node's pair, or -1.</summary>
    public int Index => m_Index >= 0 && m_Generation == KeyValueCollection.Generation ? m_Index : -1;
    public KeyValueCollection KeyValueCollection => KeyValueDB.collections[m_SaverIdString];
    public virtual List<FunData>? Children => null;

    public virtual void Load(string pBaseKey, string pSaverIdString)
    {
        Key = string.IsNullOrEmpty(pBaseKey) ? $"{Id}" : $"{pBaseKey}.{Id}";
        m_SaverIdString = pSaverIdString;
    }

    public virtual void PostLoad() { }
    public virtual void ClearIndex() => m_Index = -1;
    public virtual void OnPause(bool pPaused) { }
    public virtual void OnQuit() { }
    public virtual void Reload() => ClearIndex();
    public abstract void Reset();
    /// <summary>Puts a changed value into the collection; true if there was a change.</summary>
    public abstract bool Stage();
    /// <summary>True if the node's pair can be removed without changing what is read back.</summary>
    public abstract bool Cleanable();

    public void SetStringValue(string pValue)
    {
        try
        {
            if (Index >= 0) KeyValueCollection.Set(Index, pValue);
            else m_Index = KeyValueCollection.Set(Key, pValue);
            m_Generation = KeyValueCollection.Generation;
        }
        catch (Exception error) { Debug.LogException(error); }
    }

    public string? GetStringValue()
    {
        if (Index >= 0) return KeyValueCollection.Get(Index);
        m_Generation = KeyValueCollection.Generation;
        return KeyValueCollection.Get(Key, out m_Index);
    }
}
