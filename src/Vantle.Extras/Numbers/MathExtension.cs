/*
 * Lets vectors, angles, transforms and numbers call common maths as methods on the value itself.
 * Most forms pass straight on to MathHelper or Vector3, and the DistanceTo overloads narrow a
 * component to its transform, then to a position.
 */
namespace Vantle;

/// <summary>Short forms for vectors, angles and distances.</summary>
public static class MathExtension
{
    public static Vector3 Round(this Vector3 pVector, int pDecimal) => MathHelper.Round(pVector, pDecimal);
    public static float ToPositiveAngle(this float pAngle) => MathHelper.PositiveAngle(pAngle);
    /// <summary>
    /// Adds one turn to a negative component and leaves the rest alone: -90 becomes 270.
    /// </summary>
    public static Vector3 ToPositiveAngle(this Vector3 pAngle) => pAngle.Each(static angle => angle < 0 ? angle + 360 : angle);
    public static float DistanceTo(this Vector3 pRoot, Vector3 pTarget) => Vector3.Distance(pRoot, pTarget);
    public static float DistanceTo(this Transform pRoot, Vector3 pTarget) => pRoot.Position.DistanceTo(pTarget);
    public static float DistanceTo<T>(this Transform pRoot, T pTarget) where T : Component => pRoot.DistanceTo(pTarget.Transform.Position);
    public static string ToBinary(this int val, int bits) => MathHelper.IntToBinary(val, bits);
    public static int Sign(this int x) => Math.Sign(x);
    /// <summary>
    /// Not a number fails both comparisons and gives 0, where Math.Sign would throw.
    /// </summary>
    public static int Sign(this float x) => x > 0 ? 1 : x < 0 ? -1 : 0;
    /// <summary>Unlike the forms for numbers, a component of 0 gives 1.</summary>
    public static Vector3 Sign(this Vector3 pVal) => pVal.Each(static x => x >= 0 ? 1 : -1);
    public static Vector3Int SetValue(this Vector3Int pVector, int pX, int pY, int pZ) => new(pX, pY, pZ);

    public static bool Approximately(this Vector3 pValue, Vector3 pRefValue) =>
        Near.Equal(pValue.X, pRefValue.X) && Near.Equal(pValue.Y, pRefValue.Y) && Near.Equal(pValue.Z, pRefValue.Z);

    private static Vector3 Each(this Vector3 v, Func<float, float> map) => new(map(v.X), map(v.Y), map(v.Z));
}
