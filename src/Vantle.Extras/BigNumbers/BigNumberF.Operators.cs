/*
 * Gives BigNumberF its ready-made values, Create factories and arithmetic operators. A float
 * operand on either side is wrapped in a BigNumberF first, and the form with two BigNumberF
 * operands then copies the left side and calculates on the copy. Powers have no operator here.
 */
namespace Vantle;

// Operators work on a copy of their left side.
public sealed partial class BigNumberF
{
    /// <summary>
    /// Builds a new object on each read, as the other ready-made values do. That matters because
    /// Clear changes a number in place.
    /// </summary>
    public static BigNumberF Zero => new(0);
    public static BigNumberF One => new(1);
    public static BigNumberF Two => new(2);
    public static BigNumberF Ten => new(10);
    public static BigNumberF OneHundred => new(100);

    public static BigNumberF Create(int pValue) => new(pValue);
    public static BigNumberF Create(long pValue) => new(pValue);
    public static BigNumberF Create(float pValue) => new(pValue);
    /// <summary>
    /// Accepts a power after a capital E: "1.5E3" is read as value 1.5 with power 3.
    /// </summary>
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
    /// <summary>
    /// The remainder has no form with a float on the left, so such a float must be wrapped by the
    /// caller.
    /// </summary>
    public static BigNumberF operator %(BigNumberF a, float b) => a % new BigNumberF(b);
}
