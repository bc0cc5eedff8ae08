/*
 * Changes or reads one or two axes of a transform's LocalPosition. The property is handled as a
 * whole vector, so a setter reads it, alters the chosen axes and assigns the vector back. The
 * Transform overloads reduce their source to a pair, the Vector2 overloads split a pair into two
 * floats, and the float overloads do the writing. A change to how a plane is written therefore
 * belongs in its float overload.
 */
namespace Runtime.Extensions;

// Single axes of the local position. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    /// <summary>
    /// The axes not named in With go back as they were read: (1, 2, 3) with x 9 becomes (9, 2, 3).
    /// </summary>
    public static void SetLocalPositionX(this Transform t, float x) => t.LocalPosition = t.LocalPosition.With(x: x);
    public static void SetLocalPositionY(this Transform t, float y) => t.LocalPosition = t.LocalPosition.With(y: y);
    public static void SetLocalPositionZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition.With(z: z);

    public static void SetLocalPositionXY(this Transform t, float x, float y) => t.LocalPosition = t.LocalPosition.With(x: x, y: y);
    public static void SetLocalPositionXY(this Transform t, Vector2 v) => t.SetLocalPositionXY(v.X, v.Y);
    /// <summary>
    /// Copies the numbers without converting between parents, so two transforms under different
    /// parents need not line up in the world afterwards.
    /// </summary>
    public static void SetLocalPositionXY(this Transform t, Transform source) => t.SetLocalPositionXY(source.LocalPosition.XY());

    public static void SetLocalPositionXZ(this Transform t, float x, float z) => t.LocalPosition = t.LocalPosition.With(x: x, z: z);
    /// <summary>
    /// The pair's second component lands on Z, not Y: (4, 5) sets X to 4 and Z to 5.
    /// </summary>
    public static void SetLocalPositionXZ(this Transform t, Vector2 v) => t.SetLocalPositionXZ(v.X, v.Y);
    public static void SetLocalPositionXZ(this Transform t, Transform source) => t.SetLocalPositionXZ(source.LocalPosition.XZ());

    public static void SetLocalPositionYZ(this Transform t, float y, float z) => t.LocalPosition = t.LocalPosition.With(y: y, z: z);
    /// <summary>
    /// Here the pair is shifted by one axis: v.X becomes Y and v.Y becomes Z.
    /// </summary>
    public static void SetLocalPositionYZ(this Transform t, Vector2 v) => t.SetLocalPositionYZ(v.X, v.Y);
    public static void SetLocalPositionYZ(this Transform t, Transform source) => t.SetLocalPositionYZ(source.LocalPosition.YZ());

    public static void SetRelativeLocalPositionX(this Transform t, float x) => t.LocalPosition += new Vector3(x, 0, 0);
    public static void SetRelativeLocalPositionY(this Transform t, float y) => t.LocalPosition += new Vector3(0, y, 0);
    public static void SetRelativeLocalPositionZ(this Transform t, float z) => t.LocalPosition += new Vector3(0, 0, z);

    public static void SetRelativeLocalPositionXY(this Transform t, float x, float y) => t.LocalPosition += new Vector3(x, y, 0);
    public static void SetRelativeLocalPositionXY(this Transform t, Vector2 v) => t.SetRelativeLocalPositionXY(v.X, v.Y);
    /// <summary>
    /// Adds the source's own coordinates, not the distance to it: (1, 2, 3) with a source at (10,
    /// 20, 30) becomes (11, 22, 3).
    /// </summary>
    public static void SetRelativeLocalPositionXY(this Transform t, Transform source) =>
        t.SetRelativeLocalPositionXY(source.LocalPosition.XY());

    public static void SetRelativeLocalPositionXZ(this Transform t, float x, float z) => t.LocalPosition += new Vector3(x, 0, z);
    public static void SetRelativeLocalPositionXZ(this Transform t, Vector2 v) => t.SetRelativeLocalPositionXZ(v.X, v.Y);
    public static void SetRelativeLocalPositionXZ(this Transform t, Transform source) =>
        t.SetRelativeLocalPositionXZ(source.LocalPosition.XZ());

    public static void SetRelativeLocalPositionYZ(this Transform t, float y, float z) => t.LocalPosition += new Vector3(0, y, z);
    public static void SetRelativeLocalPositionYZ(this Transform t, Vector2 v) => t.SetRelativeLocalPositionYZ(v.X, v.Y);
    public static void SetRelativeLocalPositionYZ(this Transform t, Transform source) =>
        t.SetRelativeLocalPositionYZ(source.LocalPosition.YZ());

    public static Vector2 GetLocalPositionXZ(this Transform t) => t.LocalPosition.XZ();
    /// <summary>
    /// The old content of result is overwritten without being read, but ref still obliges the
    /// caller to assign the variable first.
    /// </summary>
    public static void GetLocalPositionXZ(this Transform t, ref Vector2 result) => result = t.GetLocalPositionXZ();
    public static Vector2 GetLocalPositionYZ(this Transform t) => t.LocalPosition.YZ();
    public static void GetLocalPositionYZ(this Transform t, ref Vector2 result) => result = t.GetLocalPositionYZ();
}
