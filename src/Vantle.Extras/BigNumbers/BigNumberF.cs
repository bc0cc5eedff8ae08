/*
 * Keeps a big number as a float value with a power beside it, trading exact digits for a smaller
 * value type. Constructors pass their input to Set, TakeOver or Parse, and the overrides hand the
 * base class this type's limits and rounding mode. Text with a unit goes through ToBigNumber,
 * which rewrites it with an E power and lets the string constructor read that. Operators calculate
 * on a copy of the left side, while Clear changes the number itself.
 */
using System.Text.RegularExpressions;

namespace Vantle;

/// <summary>A number of any size with about seven exact digits.</summary>
public sealed class BigNumberF : BigNumber<BigNumberF, float>
{
    public const int MAX_READ_LENGTH = 12;
    /// <summary>
    /// A float cannot hold twelve nines exactly; the nearest one, and so the real value of this
    /// constant, is 999999995904.
    /// </summary>
    public const float MAX_READ_VALUE = 999999999999f;

    public BigNumberF() { }
    /// <summary>
    /// The int is converted to float, which is exact only up to 16777216: 16777217 is stored as
    /// 16777216.
    /// </summary>
    public BigNumberF(int pValue) : this(pValue, 0) { }
    public BigNumberF(long pValue) : this(pValue, 0) { }
    public BigNumberF(float pValue) : this(pValue, 0) { }
    public BigNumberF(double pValue) => Set(pValue);
    public BigNumberF(decimal pValue) : this((float)pValue, 0) { }
    public BigNumberF(float pValue, int pPow) => Set(pValue, pPow);
    public BigNumberF(float pValue, string pKKKUnit) : this(pValue, GetPowFromUnit(pKKKUnit.ToUpperInvariant())) { }
    public BigNumberF(BigNumberF pNumber) => TakeOver(pNumber.readableValue, pNumber.pow, pNumber.valueLength);

    /// <summary>Reads "1500", "1.5" or "1.5E3".</summary>
    public BigNumberF(string? pValue)
    {
        // Only a capital E splits the text, so "1.5E3" gives "1.5" and "3", while "1.5e3" reaches
        // Parse whole. Null is read as empty text.
        var parts = (pValue ?? "").Split('E');
        // A power that is missing, not a whole number or too large for an int counts as 0.
        Parse(parts[0], int.TryParse(parts.ElementAtOrDefault(1), out var power) ? power : 0);
    }

    protected override int MaxLength => MAX_READ_LENGTH;
    protected override int PlainLength => 4;
    protected override int ShortDecimals => 2;
    /// <summary>
    /// Sends a half to the even neighbour: 2.5 becomes 2 and 3.5 becomes 4.
    /// </summary>
    protected override MidpointRounding IntRounding => MidpointRounding.ToEven;

    public override int GetLength(double pNumber) => DigitsOf(pNumber);
    public void Clear() => Set(0f, 0);

    public static BigNumberF AA(int pBase) => new(pBase, 10);
    public static BigNumberF Pow(BigNumberF pLeft, float pRight) => new BigNumberF(pLeft).Pow(pRight);
    public static BigNumberF Pow(float pLeft, float pRight) => new BigNumberF(pLeft).Pow(pRight);

    /// <summary>Reads "1.5K" or "2aa". A text that does not begin with a number gives zero.</summary>
    public static BigNumberF ToBigNumber(string pKKKNumber)
    {
        // The pattern can match nothing, so this never fails on text without a number. It takes no
        // sign or leading space: "-5" yields an empty match and therefore Zero.
        var number = Regex.Match(pKKKNumber, @"^[0-9]*\.?[0-9]*").Value;
        // The unit is cut off before the E is added, so the string constructor finds just that one
        // E to split at.
        return number is "" or "." ? Zero : new($"{number}E{GetPowFromUnit(pKKKNumber[number.Length..].ToUpperInvariant())}");
    }

    // Operators work on a copy of their left side.

    public static BigNumberF Zero => new(0);
    /// <summary>
    /// A new object on each read, so a caller that clears its number leaves those of others alone.
    /// </summary>
    public static BigNumberF One => new(1);
    public static BigNumberF Two => new(2);
    public static BigNumberF Ten => new(10);
    public static BigNumberF OneHundred => new(100);

    public static BigNumberF Create(int pValue) => new(pValue);
    public static BigNumberF Create(long pValue) => new(pValue);
    public static BigNumberF Create(float pValue) => new(pValue);
    public static BigNumberF Create(string pValue) => new(pValue);

    public static BigNumberF operator +(BigNumberF a, BigNumberF b) => new BigNumberF(a).Add(b);
    public static BigNumberF operator +(BigNumberF a, float b) => a + new BigNumberF(b);
    public static BigNumberF operator +(float a, BigNumberF b) => new BigNumberF(a) + b;

    public static BigNumberF operator -(BigNumberF a, BigNumberF b) => new BigNumberF(a).Subtract(b);
    public static BigNumberF operator -(BigNumberF a, float b) => a - new BigNumberF(b);
    public static BigNumberF operator -(float a, BigNumberF b) => new BigNumberF(a) - b;

    public static BigNumberF operator *(BigNumberF a, BigNumberF b) => new BigNumberF(a).Multiply(b);
    public static BigNumberF operator *(BigNumberF a, float b) => a * new BigNumberF(b);
    public static BigNumberF operator *(float a, BigNumberF b) => new BigNumberF(a) * b;

    public static BigNumberF operator /(BigNumberF a, BigNumberF b) => new BigNumberF(a).Divide(b);
    public static BigNumberF operator /(BigNumberF a, float b) => a / new BigNumberF(b);
    public static BigNumberF operator /(float a, BigNumberF b) => new BigNumberF(a) / b;

    public static BigNumberF operator %(BigNumberF a, BigNumberF b) => new BigNumberF(a).Mod(b);
    public static BigNumberF operator %(BigNumberF a, float b) => a % new BigNumberF(b);
}
