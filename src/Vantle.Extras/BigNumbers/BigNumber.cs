using System.Globalization;

namespace Vantle;

/// <summary>
/// A mantissa and a power of ten: what <see cref="BigNumberF"/> and <see cref="BigNumberD"/> share. The arithmetic methods change the
/// number in place and return it.
/// </summary>
public abstract class BigNumber<TSelf, T> : IComparable<TSelf>
    where TSelf : BigNumber<TSelf, T>, new() where T : struct, IFloatingPoint<T>
{
    public T readableValue;
    public int pow;
    /// <summary>The number of digits before the mantissa's point.</summary>
    public int valueLength = 1;

    protected abstract int MaxLength { get; }
    private double Mantissa => WorthOf(readableValue);
    private TSelf Self => (TSelf)this;

    public abstract int GetLength(double pNumber);
    public int Length() => pow + valueLength;
    public bool HasValue() => readableValue > T.Zero;
    public void UpdateValueLength() => valueLength = GetLength(Mantissa);

    /// <summary>Normalises: the mantissa holds as many digits as fit, and the power is never negative.</summary>
    public void ConvertMaximum()
    {
        if (T.IsZero(readableValue) || !T.IsFinite(readableValue)) pow = 0;
        ConvertMaximum(Self);
        UpdateValueLength();
    }

    /// <summary>Moves as many digits as fit from the other number's power into its mantissa.</summary>
    public void ConvertMaximum(TSelf pAlpha)
    {
        if (!T.IsFinite(pAlpha.readableValue)) return;
        var digits = Math.Min(pAlpha.pow, MaxLength - DigitsOf(pAlpha.Mantissa));
        pAlpha.readableValue = Shift(pAlpha.readableValue, digits);
        pAlpha.pow -= digits;
    }

    public TSelf Add(TSelf pNumber) => Add(pNumber.readableValue, pNumber.pow);
    public TSelf Subtract(TSelf pNumber) => Add(-pNumber.readableValue, pNumber.pow);
    public TSelf Add(float pValue) => Add(Of(pValue));
    public TSelf Add(int pValue) => Add(Of(pValue));
    public TSelf Subtract(float pValue) => Subtract(Of(pValue));
    public TSelf Subtract(int pValue) => Subtract(Of(pValue));
    public TSelf Multiply(float pValue) => Multiply(Of(pValue));
    public TSelf Multiply(int pValue) => Multiply(Of(pValue));
    public TSelf Divide(float pValue) => Divide(Of(pValue));
    public TSelf Divide(int pValue) => Divide(Of(pValue));

    public TSelf Multiply(TSelf pNumber)
    {
        // Two long decimal mantissas would overflow, so one of them gives its digits to the power first.
        var digits = valueLength + pNumber.valueLength > 28 ? pNumber.valueLength - 1 : 0;
        return Set(readableValue * Shift(pNumber.readableValue, -digits), pow + pNumber.pow + digits);
    }

    /// <summary>A division by zero is logged and changes nothing.</summary>
    public TSelf Divide(TSelf pNumber)
    {
        if (T.IsZero(readableValue)) return Self;
        if (T.IsZero(pNumber.readableValue))
        {
            Debug.LogError("Could not divide to Zero!");
            return Self;
        }
        var digits = Math.Min(0, (int)Math.Log10(Math.Abs(pNumber.Mantissa))); // a tiny divisor would overflow the quotient
        return Set(readableValue / Shift(pNumber.readableValue, -digits), pow - pNumber.pow - digits);
    }

    /// <summary>A negative number keeps its sign if the whole part of the exponent is odd. It has no roots.</summary>
    public TSelf Pow(float pHat)
    {
        if (pHat == 1) return Self;
        if (readableValue < T.Zero && MathF.Abs(pHat) is > 0 and < 1) return Set(double.NaN);
        var sign = readableValue < T.Zero && (long)pHat % 2 != 0 ? -1 : 1;
        var direct = Math.Pow(Math.Abs(Mantissa), pHat);
        if (T.IsZero(readableValue) || (pow == 0 && double.IsFinite(direct))) return SetResult(sign * direct);
        var logarithm = (Math.Log10(Math.Abs(Mantissa)) + pow) * pHat;
        var whole = (int)Math.Floor(logarithm);
        return Set(T.CreateSaturating(sign * Math.Pow(10, logarithm - whole)), whole);
    }

    public TSelf Sqrt() => Set(Math.Sqrt(pow % 2 == 0 ? Mantissa : Mantissa * 10), pow / 2);

    /// <summary>The remainder, as a new number.</summary>
    public TSelf Mod(TSelf pNumber)
    {
        if (CompareTo(pNumber) < 0) return Copy();
        if (pow == 0 && pNumber.pow == 0 && pNumber.HasValue()) return new TSelf().Set(readableValue % pNumber.readableValue, 0);
        var quotient = Copy().Divide(pNumber).readableValue;
        return new TSelf().Set(quotient - T.Truncate(quotient), 0).Multiply(pNumber);
    }

    public int CompareTo(TSelf? other)
    {
        if (other is null) return 1;
        var sign = readableValue.CompareTo(T.Zero);
        if (sign != other.readableValue.CompareTo(T.Zero)) return readableValue.CompareTo(other.readableValue);
        var common = Math.Max(pow, other.pow);
        return Shift(readableValue, pow - common).CompareTo(Shift(other.readableValue, other.pow - common));
    }

    public int CompareTo(float other) => CompareTo(Of(other));
    public bool GreaterThan(TSelf other) => CompareTo(other) > 0;

    public static TSelf Max(TSelf p1, TSelf p2) => p1.GreaterThan(p2) ? p1 : p2;
    public static TSelf Sqrt(TSelf pNumber) => pNumber.Copy().Sqrt();
    public static int GetPowFromUnit(string pUnit) => BigNumberHelper.PowerOf(pUnit);

    /// <summary>A random number from 0 up to the larger of the two.</summary>
    public static TSelf Random(TSelf p1, TSelf p2) => Max(p1, p2).Copy().Multiply(Dice.Range(0f, 1f));

    /// <summary>The logarithm to a base. Base 1 is logged and gives zero.</summary>
    public static TSelf Lg(TSelf pLeft, float pRight)
    {
        if (pRight != 1) return new TSelf().SetResult((Math.Log10(pLeft.Mantissa) + pLeft.pow) / Math.Log10(pRight));
        Debug.LogError("Infinity");
        return new();
    }

    protected TSelf Set(T mantissa, int power)
    {
        readableValue = mantissa;
        pow = power;
        ConvertMaximum();
        return Self;
    }

    protected TSelf Set(double value, int power = 0)
    {
        if (!double.IsFinite(value) && typeof(T) == typeof(decimal))
        {
            Debug.LogError($"Could not convert value {value}");
            value = Math.Clamp(value, double.MinValue, double.MaxValue); // not a number becomes zero below
        }
        var digits = Math.Max(0, DigitsOf(value) - MaxLength);
        return Set(Shift(value, -digits), power + digits);
    }

    /// <summary>Takes another number as it is, normalised or not.</summary>
    protected void TakeOver(T mantissa, int power, int length)
    {
        readableValue = mantissa;
        pow = power;
        valueLength = length;
    }

    protected static int DigitsOf(double value)
    {
        if (value == 0 || !double.IsFinite(value)) return 1;
        var digits = (int)Math.Floor(Math.Log10(Math.Abs(value))) + 1;
        return Math.Abs(value) < Math.Pow(10, digits - 1) ? digits - 1 : digits; // the logarithm of a long row of nines is rounded up
    }

    /// <summary>A float counts by its text: .1f as .1, and 1E+11f, which is a little less, as a number of twelve digits.</summary>
    protected static double WorthOf<TValue>(TValue value) where TValue : INumber<TValue> =>
        value is float number ? double.Parse(number.ToString()) : double.CreateChecked(value);

    private static TSelf Of<TValue>(TValue value) where TValue : INumber<TValue> => new TSelf().Set(WorthOf(value));

    /// <summary>Decimals have no infinity: such a result gives zero.</summary>
    private TSelf SetResult(double value) => Set(typeof(T) == typeof(decimal) && double.IsInfinity(value) ? double.NaN : value);

    private static T Shift(T value, int digits)
    {
        if (value is float) return Shift(WorthOf(value), digits);
        if (digits < -28) return T.Zero;
        return digits < 0 ? value / T.CreateChecked(Math.Pow(10, -digits)) : value * T.CreateChecked(Math.Pow(10, digits));
    }

    /// <summary>Rounds to all digits that a double surely has, or 2.72E+27 would become a little more than 2.72E+11.</summary>
    private static T Shift(double value, int digits)
    {
        var shifted = digits < 0 ? value / Math.Pow(10, -digits) : value * Math.Pow(10, digits);
        return T.CreateSaturating(double.Parse(shifted.ToString("G15")));
    }

    private TSelf Copy() => (TSelf)MemberwiseClone();

    private TSelf Add(T mantissa, int power)
    {
        var common = Math.Max(pow, power);
        return Set(Shift(readableValue, pow - common) + Shift(mantissa, power - common), common);
    }

    // To and from texts and integers.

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
        if (pow == 0) return AllDigits(pStripDecimal ? "0" : "0.##########", null);
        var parts = AllDigits("0.############################", CultureInfo.InvariantCulture).Split('.');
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

    private string AllDigits(string format, IFormatProvider? culture) =>
        readableValue is float ? Mantissa.ToString(format, culture) : readableValue.ToString(format, culture); // floats write only seven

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
