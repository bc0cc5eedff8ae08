namespace Vantle.Data.KeyValue;

/// <summary>A stored list. After a change inside an item, call <see cref="MarkChange"/>.</summary>
public sealed class ListData<T>(int pId, IEnumerable<T>? pDefaultValues = null) : LeafData(pId)
{
    private List<T> m_values = [];

    public int Count => m_values.Count;
    public T this[int index] { get => m_values[index]; set => Changing()[index] = value; }

    /// <summary>Replaces the list. Null counts as empty.</summary>
    public List<T>? Values
    {
        set
        {
            m_changed |= value != m_values;
            m_values = value ?? [];
        }
    }

    public List<T> GetValues() => m_values;
    public List<T> GetSavedValues() =>
        GetStringValue() is { Length: > 0 } text ? JsonHelper.ToList<T>(text) ?? [] : [.. pDefaultValues ?? []];
    public bool Contain(T value) => m_values.Contains(value);
    public void MarkChange() => m_changed = true;
    public void Add(T value) => Changing().Add(value);
    public void AddRange(IEnumerable<T> values) => Changing().AddRange(values);
    public void Insert(int pIndex, T value) => Changing().Insert(pIndex, value);
    public void Remove(T value) => Changing().Remove(value);
    public void RemoveAt(int pIndex) => Changing().RemoveAt(pIndex);
    public void Replace(T newValue, T oldValue) => this[m_values.IndexOf(oldValue)] = newValue;
    public void Sort() => Changing().Sort();
    public void Reverse() => Changing().Reverse();
    public void Clear() => Values = [];
    public override void Reset() => Values = [.. pDefaultValues ?? []];
    protected override void Read() => m_values = GetSavedValues();
    protected override string Write() => JsonHelper.ToJson(m_values);

    private List<T> Changing()
    {
        MarkChange();
        return m_values;
    }
}
