using System.Globalization;

namespace Vantle;

// To and from texts and integers.
public abstract partial class BigNumber<TSelf, T>
{
    /// <summary>Values with fewer digits than this are written without an exponent.</summary>
    protected abstract int PlainLength { get; }
    /// <summary>The decimals of a value that is too small for a unit.</summary>
    protected abstract int ShortDecimals { get; }
    protected abstract MidpointRounding IntRounding { get; }

    /// <summary>A value that does not fit is logged and gives the nearest limit.</summary>
    public int ToInt() => ToInteger<int>(T.Round(readableValue, IntRounding), "Integer");
    public long ToLong() => ToInteger<long>(T.Truncate(readableValue), "Long");

    public override string ToString() => GetString(true);

    /// <summary>All digits of the value.</summary>
    public string GetString(bool pStripDecimal)
    {
        if (Length() < 4) return Text(readableValue, pStripDecimal ? 0 : 2);
        if (pow == 0) return readableValue.ToString(pStripDecimal ? "0" : "0.##########", null);
        var parts = readableValue.ToString("0.############################", CultureInfo.InvariantCulture).Split('.');
        return parts[0] + (parts.ElementAtOrDefault(1) ?? "").PadRight(pow, '0')[..pow];
    }

    /// <summary>For example 123.46E+3 or 1.23E+14.</summary>
    public string GetNotationString()
    {
        if (pow < 1 && valueLength < PlainLength) return Text(readableValue, 2);
        var digits = valueLength - (pow < 1 ? 3 : 1);
        return $"{Text(Shift(readableValue, -digits), 2)}E+{digits + pow}";
    }

    /// <summary>Three digits and a unit, for example 1.23M.</summary>
    public string GetKKKString()
    {
        if (Length() < 4) return Text(readableValue, ShortDecimals);
        var lead = (Length() - 1) % 3 + 1;
        return Text(Shift(readableValue, lead - valueLength), 3 - lead) + GetKKKUnit();
    }

    public string GetKKKUnit() => BigNumberHelper.UnitOf(Length());

    /// <summary>Reads digits with an optional fraction. Throws for a short text that is no number.</summary>
    protected void Parse(string? text, int power)
    {
        if (string.IsNullOrEmpty(text)) return;
        var whole = text.Split('.')[0];
        if (whole.Length <= MaxLength) Set(T.Parse(text, CultureInfo.InvariantCulture), power);
        else if (T.TryParse(whole.AsSpan()[..MaxLength], CultureInfo.InvariantCulture, out var head))
            Set(head, power + whole.Length - MaxLength);
        else Debug.LogError("Could not convert value " + whole);
    }

    private static string Text(T value, int decimals) => (T.Round(value, decimals) + T.Zero).ToString("0.##", null);

    private TInteger ToInteger<TInteger>(T whole, string kind) where TInteger : IBinaryInteger<TInteger>, IMinMaxValue<TInteger>
    {
        if (pow < 1)
        {
            if (double.CreateChecked(T.Abs(whole)) > double.CreateChecked(TInteger.MaxValue))
                Debug.LogError($"Value is too big that can not be {kind}!");
            return TInteger.CreateSaturating(whole);
        }
        if (TInteger.TryParse(ToString(), null, out var parsed)) return parsed;
        Debug.LogError($"Value is invalid, can not be {kind}! {this}");
        return HasValue() ? TInteger.MaxValue : TInteger.MinValue;
    }
}
