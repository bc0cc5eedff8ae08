namespace Vantle;

/// <summary>A stored table of values by key.</summary>
public sealed class RPlayerPrefDict<TKey, TVal> : RPlayerPref where TKey : notnull
{
    private Dictionary<TKey, TVal> m_values;
    private bool m_hadValues;

    public RPlayerPrefDict(string pKey, Dictionary<TKey, TVal>? pDefaultValues = null) : base(pKey)
    {
        m_values = pDefaultValues ?? [];
        if (Engine.Preferences.Has(pKey))
        {
            // An unreadable text stays in the store until the table changes.
            if (!GeneralJson.TryRead<Dictionary<TKey, TVal>>(Engine.Preferences.GetText(pKey), out var stored))
                Debug.LogError($"The stored table {pKey} cannot be read");
            m_values = stored ?? [];
        }
        m_hadValues = m_values.Count > 0;
    }

    /// <summary>The table. A direct change is saved only if it empties the table: use the methods below. Null empties it.</summary>
    [AllowNull]
    public Dictionary<TKey, TVal> Values
    {
        get => m_values;
        set
        {
            m_values = value ?? [];
            changed = true;
        }
    }

    public TVal this[TKey pKey]
    {
        get => m_values[pKey];
        set => Add(pKey, value);
    }

    /// <summary>Sets the entry, whether it was there or not.</summary>
    public void Add(TKey pKey, TVal pVal)
    {
        m_values[pKey] = pVal;
        changed = true;
    }

    public bool Contain(TKey value) => m_values.ContainsKey(value);

    public void Remove(TKey pValue) => changed |= m_values.Remove(pValue);

    public void Clear()
    {
        m_values.Clear();
        changed = true;
    }

    public override void SaveChange()
    {
        changed |= m_hadValues && m_values.Count == 0;
        m_hadValues = m_values.Count > 0;
        base.SaveChange();
    }

    protected override void Write()
    {
        if (m_values.Count == 0) Delete();
        else Engine.Preferences.Set(key, GeneralJson.Write(m_values));
    }
}
