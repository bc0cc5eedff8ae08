/*
 * Changes or reads one, two or three axes of a transform's LocalScale. The setters that keep an
 * axis read the vector, alter the rest and assign it back. Overloads that take a Transform, a
 * Vector2 or a single number unpack it and call the two-float overload of the same plane. Relative
 * changes are sums, not factors, so the same amount matters more to a small object than to a large
 * one. The scale of the parents is not taken into account.
 */
namespace Runtime.Extensions;

// Single axes of the local scale. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    public static void SetScaleX(this Transform t, float x) => t.LocalScale = t.LocalScale.With(x: x);
    public static void SetScaleY(this Transform t, float y) => t.LocalScale = t.LocalScale.With(y: y);
    public static void SetScaleZ(this Transform t, float z) => t.LocalScale = t.LocalScale.With(z: z);
    /// <summary>
    /// Sets the three axes alike without reading the old scale, so any earlier proportions are
    /// lost.
    /// </summary>
    public static void SetScale(this Transform t, float value) => t.LocalScale = new Vector3(value);

    public static void SetScaleXY(this Transform t, float x, float y) => t.LocalScale = t.LocalScale.With(x: x, y: y);
    public static void SetScaleXY(this Transform t, Vector2 v) => t.SetScaleXY(v.X, v.Y);
    /// <summary>
    /// Copies the source's local scale; under parents of different scale the two can still differ
    /// in size in the world.
    /// </summary>
    public static void SetScaleXY(this Transform t, Transform source) => t.SetScaleXY(source.LocalScale.XY());
    /// <summary>
    /// One number for both axes, with Z kept: 2 turns (1, 1, 5) into (2, 2, 5).
    /// </summary>
    public static void SetScaleXY(this Transform t, float value) => t.SetScaleXY(value, value);

    public static void SetScaleXZ(this Transform t, float x, float z) => t.LocalScale = t.LocalScale.With(x: x, z: z);
    /// <summary>
    /// v.Y is the scale for Z, and the Y scale stays as it is.
    /// </summary>
    public static void SetScaleXZ(this Transform t, Vector2 v) => t.SetScaleXZ(v.X, v.Y);
    public static void SetScaleXZ(this Transform t, Transform source) => t.SetScaleXZ(source.LocalScale.XZ());
    public static void SetScaleXZ(this Transform t, float value) => t.SetScaleXZ(value, value);

    public static void SetScaleYZ(this Transform t, float y, float z) => t.LocalScale = t.LocalScale.With(y: y, z: z);
    public static void SetScaleYZ(this Transform t, Vector2 v) => t.SetScaleYZ(v.X, v.Y);
    public static void SetScaleYZ(this Transform t, Transform source) => t.SetScaleYZ(source.LocalScale.YZ());
    public static void SetScaleYZ(this Transform t, float value) => t.SetScaleYZ(value, value);

    /// <summary>
    /// Adds rather than multiplies: a scale of 2 with x 0.5 becomes 2.5, not 1. An x of 0 changes
    /// nothing, and -2 would bring it to 0.
    /// </summary>
    public static void SetRelativeScaleX(this Transform t, float x) => t.LocalScale += new Vector3(x, 0, 0);
    public static void SetRelativeScaleY(this Transform t, float y) => t.LocalScale += new Vector3(0, y, 0);
    public static void SetRelativeScaleZ(this Transform t, float z) => t.LocalScale += new Vector3(0, 0, z);
    /// <summary>
    /// The same amount on three axes changes the proportions unless they were equal: (1, 2, 4) plus
    /// 1 becomes (2, 3, 5).
    /// </summary>
    public static void SetRelativeScale(this Transform t, float value) => t.LocalScale += new Vector3(value);

    public static void SetRelativeScaleXY(this Transform t, float x, float y) => t.LocalScale += new Vector3(x, y, 0);
    public static void SetRelativeScaleXY(this Transform t, Vector2 v) => t.SetRelativeScaleXY(v.X, v.Y);
    /// <summary>
    /// Adds the source's scale to that of t: a source at (1, 1, 1) raises X and Y by 1 instead of
    /// leaving them unchanged.
    /// </summary>
    public static void SetRelativeScaleXY(this Transform t, Transform source) => t.SetRelativeScaleXY(source.LocalScale.XY());
    public static void SetRelativeScaleXY(this Transform t, float value) => t.SetRelativeScaleXY(value, value);

    public static void SetRelativeScaleXZ(this Transform t, float x, float z) => t.LocalScale += new Vector3(x, 0, z);
    public static void SetRelativeScaleXZ(this Transform t, Vector2 v) => t.SetRelativeScaleXZ(v.X, v.Y);
    public static void SetRelativeScaleXZ(this Transform t, Transform source) => t.SetRelativeScaleXZ(source.LocalScale.XZ());
    public static void SetRelativeScaleXZ(this Transform t, float value) => t.SetRelativeScaleXZ(value, value);

    public static void SetRelativeScaleYZ(this Transform t, float y, float z) => t.LocalScale += new Vector3(0, y, z);
    public static void SetRelativeScaleYZ(this Transform t, Vector2 v) => t.SetRelativeScaleYZ(v.X, v.Y);
    public static void SetRelativeScaleYZ(this Transform t, Transform source) => t.SetRelativeScaleYZ(source.LocalScale.YZ());
    /// <summary>
    /// The number goes to Y and Z alike, and X gets 0 added.
    /// </summary>
    public static void SetRelativeScaleYZ(this Transform t, float value) => t.SetRelativeScaleYZ(value, value);

    public static Vector2 GetScaleXZ(this Transform t) => t.LocalScale.XZ();
    public static void GetScaleXZ(this Transform t, ref Vector2 result) => result = t.GetScaleXZ();
    public static Vector2 GetScaleYZ(this Transform t) => t.LocalScale.YZ();
    /// <summary>
    /// Y scale goes to result.X and Z scale to result.Y.
    /// </summary>
    public static void GetScaleYZ(this Transform t, ref Vector2 result) => result = t.GetScaleYZ();
}
