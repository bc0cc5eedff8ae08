namespace Quendle;

public static partial class Math
{
    /// <summary>The lower bound is tested first: with crossed bounds, a value below min gives min and every other one max.</summary>
    public static int Clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static Vector2 Clamp(Vector2 v, Vector2 min, Vector2 max) => new(Clamp(v.X, min.X, max.X), Clamp(v.Y, min.Y, max.Y));
    public static Vector3 Clamp(Vector3 v, Vector3 min, Vector3 max) => new(Clamp(v.XY(), min.XY(), max.XY()), Clamp(v.Z, min.Z, max.Z));

    public static Vector4 Clamp(Vector4 v, Vector4 min, Vector4 max) =>
        new(Clamp(v.AsVector3(), min.AsVector3(), max.AsVector3()), Clamp(v.W, min.W, max.W));

    public static float Clamp01(float value) => Clamp(value, 0, 1);
    public static Vector2 Clamp01(Vector2 v) => Clamp(v, Vector2.Zero, Vector2.One);
    public static Vector3 Clamp01(Vector3 v) => Clamp(v, Vector3.Zero, Vector3.One);
    public static Vector4 Clamp01(Vector4 v) => Clamp(v, Vector4.Zero, Vector4.One);

    public static float ClampNeg1To1(float value) => Clamp(value, -1, 1);
    public static Vector2 ClampNeg1To1(Vector2 v) => Clamp(v, -Vector2.One, Vector2.One);
    public static Vector3 ClampNeg1To1(Vector3 v) => Clamp(v, -Vector3.One, Vector3.One);
    public static Vector4 ClampNeg1To1(Vector4 v) => Clamp(v, -Vector4.One, Vector4.One);

    public static T Min<T>(T a, T b) where T : INumber<T> => a < b ? a : b;
    public static T Min<T>(T a, T b, T c) where T : INumber<T> => Min(Min(a, b), c);
    public static T Min<T>(T a, T b, T c, T d) where T : INumber<T> => Min(Min(a, b), Min(c, d));
    public static float Min(Vector2 v) => Min(v.X, v.Y);
    public static float Min(Vector3 v) => Min(v.X, v.Y, v.Z);
    public static float Min(Vector4 v) => Min(v.X, v.Y, v.Z, v.W);

    /// <summary>The largest int for an empty array.</summary>
    public static int Min(int[] values) => values.Length == 0 ? int.MaxValue : values.Min();
    /// <summary>NaN if any value is NaN, and at most the largest finite float.</summary>
    public static float Min(float[] values) => values.Length == 0 ? float.MaxValue : MathF.Min(values.Min(), float.MaxValue);

    public static T Max<T>(T a, T b) where T : INumber<T> => a > b ? a : b;
    public static T Max<T>(T a, T b, T c) where T : INumber<T> => Max(Max(a, b), c);
    public static T Max<T>(T a, T b, T c, T d) where T : INumber<T> => Max(Max(a, b), Max(c, d));
    public static float Max(Vector2 v) => Max(v.X, v.Y);
    public static float Max(Vector3 v) => Max(v.X, v.Y, v.Z);
    public static float Max(Vector4 v) => Max(v.X, v.Y, v.Z, v.W);

    /// <summary>The smallest int for an empty array.</summary>
    public static int Max(int[] values) => values.Length == 0 ? int.MinValue : values.Max();
    /// <summary>Ignores NaN unless all values are NaN. Throws for an empty array.</summary>
    public static float Max(float[] values) => values.Max();
}
