namespace Vantle.Data.KeyValue;

/// <summary>A plain value with a default, stored as its text.</summary>
public abstract class ValueData<T>(int pId, T pDefaultValue, string errorSuffix) : LeafData(pId) where T : IParsable<T>
{
    protected readonly T m_defaultValue = pDefaultValue;
    protected T m_value = pDefaultValue;

    public T Value
    {
        get => m_value;
        set
        {
            m_changed |= !Equals(m_value, value);
            m_value = value;
        }
    }

    /// <summary>The default if nothing is stored, or a text that does not parse.</summary>
    public virtual T? GetSavedValue()
    {
        var text = GetStringValue();
        if (T.TryParse(text, null, out var value)) return value;
        if (!string.IsNullOrEmpty(text)) Debug.LogError($"can not parse key {Key} with value {text}{errorSuffix}");
        return m_defaultValue;
    }

    public override void Reset() => Value = m_defaultValue;
    public override bool Cleanable() => Equals(m_value, m_defaultValue) && GetStringValue() != null;
    protected override void Read() => m_value = GetSavedValue() ?? m_defaultValue;
    protected override string Write() => $"{m_value}";
}
