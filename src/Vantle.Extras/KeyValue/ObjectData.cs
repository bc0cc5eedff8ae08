namespace Vantle.Data.KeyValue;

/// <summary>A stored object. Changes inside it are noticed, as far as its comparison sees them.</summary>
public sealed class ObjectData<T>(int pId, T? pDefaultValue = null) : LeafData(pId) where T : class, IComparable<T>, new()
{
    private T? m_Value, m_CompareValue;

    public T? Value
    {
        get => m_Value ?? pDefaultValue;
        set
        {
            value ??= Clone(pDefaultValue); // a copy, or a change inside it would go into the default
            if (!Differ(m_Value, value)) return;
            m_CompareValue = Clone(value);
            m_Value = value;
            m_changed = true;
        }
    }

    public T? GetSavedValue()
    {
        try { return GetStringValue() is { Length: > 0 } text ? FieldJson.Read<T>(text) : Clone(pDefaultValue); }
        catch (FormatException error)
        {
            Debug.LogException(error);
            m_changed = true;
            return Clone(pDefaultValue);
        }
    }

    public T? Clone(T? source) => RUtil.Clone(source);
    public override void Reset() => Value = Clone(pDefaultValue);

    public override bool Stage()
    {
        m_changed |= Differ(m_Value, m_CompareValue);
        if (m_changed) m_CompareValue = Clone(m_Value);
        return base.Stage();
    }

    protected override void Read()
    {
        m_Value = GetSavedValue();
        m_CompareValue = null; // or a change back to what was there before an import would go unnoticed
    }

    protected override string Write() => m_Value == null ? "" : FieldJson.Write(m_Value);
    private static bool Differ(T? a, T? b) => Comparer<T>.Default.Compare(a, b) != 0;
}
