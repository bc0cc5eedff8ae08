namespace Quendle;

/// <summary>
/// Single-precision maths. Unlike the runtime's, nothing here throws for crossed bounds. This file has the elementary functions.
/// </summary>
public static partial class Math
{
    public const float TWO_PI = 6.2831855f;
    public const float PI = 3.1415927f;
    public const float PI_2 = 1.5707964f;
    public const float PI_3 = 1.0471976f;
    public const float PI_4 = .7853982f;
    public const float PI_8 = .3926991f;
    public const float PI_16 = .19634955f;
    public const float THREE_PI_2 = 4.712389f;
    public const float E = 2.7182817f;
    public const float GOLDEN_RATIO = 1.618034f;
    public const float SQRT2 = 1.4142135f;
    public const float RSQRT2 = .70710677f;
    public const float DEG_TO_RAD = .017453292f;
    public const float RAD_TO_DEG = 57.29578f;
    public const double DBL_EPSILON = 9.99999943962493e-11;
    public const float Infinity = float.PositiveInfinity;
    public const float NegativeInfinity = float.NegativeInfinity;

    public static readonly float Epsilon = float.Epsilon;

    public static float Sqrt(float value) => MathF.Sqrt(value);
    public static Vector2 Sqrt(Vector2 value) => Vector2.SquareRoot(value);
    public static Vector3 Sqrt(Vector3 value) => Vector3.SquareRoot(value);
    public static Vector4 Sqrt(Vector4 value) => Vector4.SquareRoot(value);

    /// <summary>The smallest int stays itself.</summary>
    public static int Abs(int value) => value < 0 ? unchecked(-value) : value;
    public static float Abs(float value) => MathF.Abs(value);
    public static Vector2 Abs(Vector2 value) => Vector2.Abs(value);
    public static Vector3 Abs(Vector3 value) => Vector3.Abs(value);
    public static Vector4 Abs(Vector4 value) => Vector4.Abs(value);

    public static float Pow(float value, float exponent) => (float)double.Pow(value, exponent);
    public static float Exp(float power) => (float)double.Exp(power);
    public static float Log(float value, float @base) => (float)double.Log(value, @base);
    public static float Log(float value) => (float)double.Log(value);
    public static float Log10(float value) => (float)double.Log10(value);

    public static float Cos(float angRad) => (float)double.Cos(angRad);
    public static float Sin(float angRad) => (float)double.Sin(angRad);
    public static float Tan(float angRad) => (float)double.Tan(angRad);
    public static float Acos(float value) => (float)double.Acos(value);
    public static float Asin(float value) => (float)double.Asin(value);
    public static float Atan(float value) => (float)double.Atan(value);
    public static float Atan2(float y, float x) => (float)double.Atan2(y, x);
    public static float Csc(float angRad) => 1 / Sin(angRad);
    public static float Sec(float angRad) => 1 / Cos(angRad);
    public static float Cot(float angRad) => 1 / Tan(angRad);

    /// <summary>The versine.</summary>
    public static float Ver(float angRad) => 1 - Cos(angRad);
    /// <summary>The coversine.</summary>
    public static float Cvs(float angRad) => 1 - Sin(angRad);
    /// <summary>The chord.</summary>
    public static float Crd(float angRad) => 2 * Sin(angRad * .5f);

    public static float Cosh(float x) => (float)double.Cosh(x);
    public static float Sinh(float x) => (float)double.Sinh(x);
    public static float Tanh(float x) => (float)double.Tanh(x);
    public static float Acosh(float x) => Log(x + Sqrt(x * x - 1));
    public static float Asinh(float x) => Log(x + Sqrt(x * x + 1));
    public static float Atanh(float x) => (float)(.5 * double.Log((1 + x) / (1 - x)));

    /// <summary>True if the two differ by less than a millionth of the larger one.</summary>
    public static bool Approximately(float a, float b) => Abs(b - a) < Max(.000001f * Max(Abs(a), Abs(b)), 8 * Epsilon);
    public static bool Approximately(Vector2 a, Vector2 b) => Approximately(a.X, b.X) && Approximately(a.Y, b.Y);
    public static bool Approximately(Vector3 a, Vector3 b) => Approximately(a.XY(), b.XY()) && Approximately(a.Z, b.Z);
    public static bool Approximately(Vector4 a, Vector4 b) => Approximately(a.AsVector3(), b.AsVector3()) && Approximately(a.W, b.W);
    public static bool Approximately(Color a, Color b) => Approximately(new Vector4(a.R, a.G, a.B, a.A), new Vector4(b.R, b.G, b.B, b.A));
}
