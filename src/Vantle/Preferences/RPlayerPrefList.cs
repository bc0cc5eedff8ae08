namespace Vantle;

/// <summary>A stored list of numbers or records. An emptied list comes back as its default at the next start.</summary>
public sealed class RPlayerPrefList<T> : RPlayerPref
{
    private List<T> m_values;
    private bool m_hadValues;

    public RPlayerPrefList(string pKey, List<T>? pDefaultValues = null) : base(pKey)
    {
        m_values = pDefaultValues ?? [];
        // An unreadable text stays in the store until the list changes.
        if (Engine.Preferences.Has(pKey)) m_values = JsonHelper.ToList<T>(Engine.Preferences.GetText(pKey)) ?? m_values;
        m_hadValues = m_values.Count > 0;
    }

    /// <summary>The list. A direct change is saved only if it empties the list: use the methods below. Null empties it.</summary>
    [AllowNull]
    public List<T> Values
    {
        get => m_values;
        set
        {
            m_values = value ?? [];
            changed = true;
        }
    }

    public void Add(T pValue)
    {
        m_values.Add(pValue);
        changed = true;
    }

    public T this[int index]
    {
        get => m_values[index];
        set
        {
            m_values[index] = value;
            changed = true;
        }
    }

    /// <summary>Adds the value unless the list has it.</summary>
    public void TryAdd(T pValue)
    {
        if (!Contain(pValue)) Add(pValue);
    }

    public void AddRange(IEnumerable<T> pValues)
    {
        m_values.AddRange(pValues);
        changed = true;
    }

    public void Remove(T pValue) => changed |= m_values.Remove(pValue);

    public void RemoveAt(int pIndex)
    {
        m_values.RemoveAt(pIndex);
        changed = true;
    }

    public void Clear()
    {
        m_values.Clear();
        changed = true;
    }

    public bool Contain(T value) => m_values.Contains(value);

    public override void SaveChange()
    {
        changed |= m_hadValues && m_values.Count == 0;
        m_hadValues = m_values.Count > 0;
        base.SaveChange();
    }

    protected override void Write()
    {
        if (m_values.Count == 0) Delete();
        else Engine.Preferences.Set(key, JsonHelper.ToJson(m_values));
    }
}
