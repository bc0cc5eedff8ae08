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

/// <summary>A stored switch.</summary>
public sealed class BoolData(int pId, bool pDefaultValue = default) : ValueData<bool>(pId, pDefaultValue, " to bool");

/// <summary>A stored fractional number.</summary>
public sealed class FloatData(int pId, float pDefaultValue = default) : ValueData<float>(pId, pDefaultValue, " to float");

/// <summary>A stored whole number.</summary>
public sealed class IntegerData(int pId, int pDefaultValue = default) : ValueData<int>(pId, pDefaultValue, " to int");

/// <summary>A stored long whole number.</summary>
public sealed class LongData(int pId, long pDefaultValue = default) : ValueData<long>(pId, pDefaultValue, " to long");

/// <summary>A stored text. An empty one stays empty.</summary>
public sealed class StringData(int pId, string pDefaultValue = "") : ValueData<string>(pId, pDefaultValue, "")
{
    public override string? GetSavedValue() => GetStringValue();
}

/// <summary>A date stored as Unix seconds; 0 means none.</summary>
public sealed class DateTimeData(int pId, DateTime? pDefaultValue = null) : ValueData<int>(pId, SecondsOf(pDefaultValue ?? default), "")
{
    private DateTime Date => TimeHelper.UnixTimestampToDateTime(Value);

    public DateTime Get() => Value < 1 ? default : Date;
    public void Set(DateTime time) => Value = SecondsOf(time);
    public void Set(int timestamp) => Value = timestamp;
    public bool IsNullOrEmpty() => Value == 0;
    public void AddYears(int pYears) => Set(Date.AddYears(pYears));
    public void AddMonths(int pMonths) => Set(Date.AddMonths(pMonths));
    public void AddDays(double pDays) => Set(Date.AddDays(pDays));
    public void AddHours(double pHours) => Set(Date.AddHours(pHours));
    public void AddMinutes(double pMinutes) => Set(Date.AddMinutes(pMinutes));
    public void AddSeconds(double pSeconds) => Set(Date.AddSeconds(pSeconds));

    private static int SecondsOf(DateTime time) => time == default ? 0 : time.ToUnixTimestampInt();
}

/// <summary>A big number stored as mantissa and power.</summary>
public sealed class BigNumberData : DataGroup
{
    private readonly FloatData m_readable;
    private readonly IntegerData m_pow;

    public BigNumberData(int pId, BigNumberF? pDefaultNumber = null) : base(pId)
    {
        m_readable = AddData(new FloatData(0, pDefaultNumber?.readableValue ?? 0));
        m_pow = AddData(new IntegerData(1, pDefaultNumber?.pow ?? 0));
    }

    public BigNumberF Value
    {
        get => new(m_readable.Value, m_pow.Value);
        set
        {
            m_readable.Value = value.readableValue;
            m_pow.Value = value.pow;
        }
    }
}
