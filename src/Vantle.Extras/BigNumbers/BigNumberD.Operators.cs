/*
 * Gives BigNumberD its ready-made values, Create factories and arithmetic operators. An operator
 * that gets a float or a BigNumberF wraps that operand in a BigNumberD and passes on to the form
 * with two BigNumberD operands. That form copies its left side and runs Add, Subtract, Multiply,
 * Divide or Mod on the copy, which becomes the result. The power operator has a single form, with
 * a float exponent.
 */
namespace Vantle;

// Operators work on a copy of their left side.
public sealed partial class BigNumberD
{
    /// <summary>
    /// Each read builds a new object, as do Two, Ten and OneHundred, so two callers never hold the
    /// same instance.
    /// </summary>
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
    /// C# gives ^ a lower precedence than * and +, so a * b ^ 2 means (a * b) ^ 2. Put the power in
    /// brackets when it should come first.
    /// </summary>
    public static BigNumberD operator ^(BigNumberD a, float b) => new BigNumberD(a).Pow(b);
}
