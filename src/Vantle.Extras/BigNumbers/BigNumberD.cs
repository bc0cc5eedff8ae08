/*
 * Keeps a big number as a decimal value with a power beside it. The constructors bring each source
 * type to that form through Set, TakeOver or Parse, and the overrides hand the base class this
 * type's digit limits and rounding mode. Operators turn a float or BigNumberF operand into a
 * BigNumberD, copy the left side and call the inherited arithmetic on that copy.
 */
namespace Vantle;

/// <summary>A number of any size with exact decimal digits.</summary>
public sealed class BigNumberD : BigNumber<BigNumberD, decimal>
{
    public const int MAX_READ_LENGTH = 15;
    /// <summary>
    /// Fifteen nines, the largest whole number with MAX_READ_LENGTH digits, so the two constants
    /// must change together.
    /// </summary>
    public const decimal MAX_READ_VALUE = 999999999999999m;

    public BigNumberD() { }
    public BigNumberD(int pValue) : this(pValue, 0) { }
    public BigNumberD(long pValue) : this(pValue, 0) { }
    public BigNumberD(float pValue) => Set(WorthOf(pValue));
    public BigNumberD(double pValue) => Set(pValue);
    public BigNumberD(decimal pValue) : this(pValue, 0) { }
    public BigNumberD(decimal pValue, int pPow) => Set(pValue, pPow);
    /// <summary>
    /// Upper-cases the unit by invariant rules, because a culture such as Turkish would turn i into
    /// a dotted capital. A null unit throws.
    /// </summary>
    public BigNumberD(decimal pValue, string pKKKUnit) : this(pValue, GetPowFromUnit(pKKKUnit.ToUpperInvariant())) { }
    public BigNumberD(BigNumberD pNumber) => TakeOver(pNumber.readableValue, pNumber.pow, pNumber.valueLength);
    /// <summary>
    /// Only the readable value is converted to this type; the power is taken over unchanged.
    /// </summary>
    public BigNumberD(BigNumberF pNumber) => Set(WorthOf(pNumber.readableValue), pNumber.pow);
    public BigNumberD(string? pValue) => Parse(pValue, 0);

    protected override int MaxLength => MAX_READ_LENGTH;
    protected override int PlainLength => 6;
    protected override int ShortDecimals => 0;
    /// <summary>
    /// Cuts the fraction off: 2.9 becomes 2 and -2.9 becomes -2.
    /// </summary>
    protected override MidpointRounding IntRounding => MidpointRounding.ToZero;

    /// <summary>
    /// F0 writes out all digits, where the default format would shorten a large double to something
    /// like 1E+20. Rounding comes first, so 999.6 counts as 1000 and has length 4. The sign is not
    /// counted, and NaN or infinity gives 1.
    /// </summary>
    public override int GetLength(double pNumber) => double.IsFinite(pNumber) ? Math.Abs(Math.Round(pNumber)).ToString("F0").Length : 1;
    /// <summary>
    /// Compares lengths, not values: 14 against 5 differs by 9 and gives false, 15 against 5 gives
    /// true.
    /// </summary>
    public bool IsTooSmallTo(BigNumberD pOther) => pOther.Length() - Length() > 9;

    public static BigNumberD Pow(BigNumberD pLeft, int pRight) => pLeft ^ pRight;
    /// <summary>
    /// The conversion already makes a new object, so Pow can run on it without a further copy.
    /// </summary>
    public static BigNumberD Pow(BigNumberF pLeft, int pRight) => new BigNumberD(pLeft).Pow(pRight);
    public static BigNumberD Pow(float pLeft, int pRight) => new BigNumberD(pLeft).Pow(pRight);

    // Operators work on a copy of their left side.

    public static BigNumberD One => new(1);
    public static BigNumberD Two => new(2);
    public static BigNumberD Ten => new(10);
    public static BigNumberD OneHundred => new(100);

    public static BigNumberD Create(int pValue) => new(pValue);
    public static BigNumberD Create(long pValue) => new(pValue);
    public static BigNumberD Create(float pValue) => new(pValue);
    public static BigNumberD Create(string pValue) => new(pValue);

    public static BigNumberD operator +(BigNumberD a, BigNumberD b) => new BigNumberD(a).Add(b);
    public static BigNumberD operator +(BigNumberD a, float b) => a + new BigNumberD(b);
    public static BigNumberD operator +(float a, BigNumberD b) => new BigNumberD(a) + b;
    public static BigNumberD operator +(BigNumberD a, BigNumberF b) => a + new BigNumberD(b);

    public static BigNumberD operator -(BigNumberD a, BigNumberD b) => new BigNumberD(a).Subtract(b);
    public static BigNumberD operator -(BigNumberD a, float b) => a - new BigNumberD(b);
    public static BigNumberD operator -(float a, BigNumberD b) => new BigNumberD(a) - b;
    public static BigNumberD operator -(BigNumberD a, BigNumberF b) => a - new BigNumberD(b);

    public static BigNumberD operator *(BigNumberD a, BigNumberD b) => new BigNumberD(a).Multiply(b);
    public static BigNumberD operator *(BigNumberD a, float b) => a * new BigNumberD(b);
    public static BigNumberD operator *(float a, BigNumberD b) => new BigNumberD(a) * b;
    public static BigNumberD operator *(BigNumberD a, BigNumberF b) => a * new BigNumberD(b);

    public static BigNumberD operator /(BigNumberD a, BigNumberD b) => new BigNumberD(a).Divide(b);
    public static BigNumberD operator /(BigNumberD a, float b) => a / new BigNumberD(b);
    public static BigNumberD operator /(float a, BigNumberD b) => new BigNumberD(a) / b;
    public static BigNumberD operator /(BigNumberD a, BigNumberF b) => a / new BigNumberD(b);

    public static BigNumberD operator %(BigNumberD a, BigNumberD b) => new BigNumberD(a).Mod(b);
    public static BigNumberD operator %(BigNumberD a, float b) => a % new BigNumberD(b);
    public static BigNumberD operator %(BigNumberD a, BigNumberF b) => a % new BigNumberD(b);

    /// <summary>
    /// Binds more loosely than * and +, so a power inside a longer expression needs brackets.
    /// </summary>
    public static BigNumberD operator ^(BigNumberD a, float b) => new BigNumberD(a).Pow(b);
}
