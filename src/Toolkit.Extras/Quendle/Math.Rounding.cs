/*
 * Rounds floats and vectors down, up or to the nearest whole number or multiple, axis by axis. The
 * ToInt variants round in floating point first and convert afterwards, so their results must fit
 * in an int.
 */
namespace Quendle;

public static partial class Math
{
    public static float Floor(float value) => MathF.Floor(value);
    public static Vector2 Floor(Vector2 v) => new(Floor(v.X), Floor(v.Y));
    public static Vector3 Floor(Vector3 v) => new(Floor(v.XY()), Floor(v.Z));
    public static Vector4 Floor(Vector4 v) => new(Floor(v.AsVector3()), Floor(v.W));

    public static float Ceil(float value) => MathF.Ceiling(value);
    /// <summary>
    /// Negating before and after turns rounding down into rounding up: 1.2 becomes -1.2, then -2,
    /// then 2.
    /// </summary>
    public static Vector2 Ceil(Vector2 v) => -Floor(-v);
    public static Vector3 Ceil(Vector3 v) => -Floor(-v);
    public static Vector4 Ceil(Vector4 v) => -Floor(-v);

    /// <summary>Rounds to the nearest integer, ties to even.</summary>
    public static float Round(float value) => MathF.Round(value);
    public static Vector2 Round(Vector2 v) => Vector2.Round(v);
    public static Vector3 Round(Vector3 v) => Vector3.Round(v);
    public static Vector4 Round(Vector4 v) => Vector4.Round(v);

    /// <summary>Rounds to the nearest multiple of the interval, ties to even.</summary>
    public static float Round(float value, float snapInterval) => Round(value / snapInterval) * snapInterval;
    /// <summary>
    /// One interval serves all axes and must not be zero: with 5, an axis at 7 becomes 1.4, then 1,
    /// then 5.
    /// </summary>
    public static Vector2 Round(Vector2 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector3 Round(Vector3 v, float snapInterval) => Round(v / snapInterval) * snapInterval;
    public static Vector4 Round(Vector4 v, float snapInterval) => Round(v / snapInterval) * snapInterval;

    public static int FloorToInt(float value) => (int)Floor(value);
    public static Vector2Int FloorToInt(Vector2 v) => ToInt(Floor(v));
    public static Vector3Int FloorToInt(Vector3 v) => ToInt(Floor(v));

    public static int CeilToInt(float value) => (int)Ceil(value);
    public static Vector2Int CeilToInt(Vector2 v) => ToInt(Ceil(v));
    public static Vector3Int CeilToInt(Vector3 v) => ToInt(Ceil(v));

    /// <summary>
    /// Ties go to the even neighbour here too: 2.5 gives 2 and 3.5 gives 4.
    /// </summary>
    public static int RoundToInt(float value) => (int)Round(value);
    public static Vector2Int RoundToInt(Vector2 v) => ToInt(Round(v));
    public static Vector3Int RoundToInt(Vector3 v) => ToInt(Round(v));

    /// <summary>
    /// The casts cut toward zero, so callers must round first: -1.5 cast directly gives -1, while
    /// Floor makes it -2 beforehand.
    /// </summary>
    private static Vector2Int ToInt(Vector2 v) => new((int)v.X, (int)v.Y);
    private static Vector3Int ToInt(Vector3 v) => new((int)v.X, (int)v.Y, (int)v.Z);
}
