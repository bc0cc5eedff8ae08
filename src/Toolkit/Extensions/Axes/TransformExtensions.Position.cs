/*
 * Changes or reads one or two axes of a transform's Position, in world space. A setter takes the
 * current vector, replaces or adds to the chosen axes, and stores the result through the property.
 * Calls with a Transform or a Vector2 end in the float overload for the same plane, which holds
 * the arithmetic. The getters return a plane as a pair that can be passed straight back to the
 * matching setter.
 */
namespace Runtime.Extensions;

// Single axes of the world position. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    /// <summary>
    /// The axis is the world's, not the parent's: under a rotated parent, this one change can alter
    /// several components of the local position.
    /// </summary>
    public static void SetPositionX(this Transform t, float x) => t.Position = t.Position.With(x: x);
    public static void SetPositionY(this Transform t, float y) => t.Position = t.Position.With(y: y);
    public static void SetPositionZ(this Transform t, float z) => t.Position = t.Position.With(z: z);

    public static void SetPositionXY(this Transform t, float x, float y) => t.Position = t.Position.With(x: x, y: y);
    public static void SetPositionXY(this Transform t, Vector2 v) => t.SetPositionXY(v.X, v.Y);
    /// <summary>
    /// Lines t up with the source on X and Y whatever their parents are, since both sides are world
    /// coordinates; t keeps its own Z.
    /// </summary>
    public static void SetPositionXY(this Transform t, Transform source) => t.SetPositionXY(source.Position.XY());

    public static void SetPositionXZ(this Transform t, float x, float z) => t.Position = t.Position.With(x: x, z: z);
    /// <summary>
    /// For ground-plane pairs: (3, 7) puts the transform at X 3 and Z 7, with its height Y
    /// unchanged.
    /// </summary>
    public static void SetPositionXZ(this Transform t, Vector2 v) => t.SetPositionXZ(v.X, v.Y);
    public static void SetPositionXZ(this Transform t, Transform source) => t.SetPositionXZ(source.Position.XZ());

    public static void SetPositionYZ(this Transform t, float y, float z) => t.Position = t.Position.With(y: y, z: z);
    public static void SetPositionYZ(this Transform t, Vector2 v) => t.SetPositionYZ(v.X, v.Y);
    public static void SetPositionYZ(this Transform t, Transform source) => t.SetPositionYZ(source.Position.YZ());

    /// <summary>
    /// The offset follows the world axes, not the direction the transform faces; a negative value
    /// moves it the other way.
    /// </summary>
    public static void SetRelativePositionX(this Transform t, float x) => t.Position += new Vector3(x, 0, 0);
    public static void SetRelativePositionY(this Transform t, float y) => t.Position += new Vector3(0, y, 0);
    public static void SetRelativePositionZ(this Transform t, float z) => t.Position += new Vector3(0, 0, z);

    public static void SetRelativePositionXY(this Transform t, float x, float y) => t.Position += new Vector3(x, y, 0);
    public static void SetRelativePositionXY(this Transform t, Vector2 v) => t.SetRelativePositionXY(v.X, v.Y);
    /// <summary>
    /// Uses the source's distance from the world origin as the offset, so a source at the origin
    /// leaves t where it is.
    /// </summary>
    public static void SetRelativePositionXY(this Transform t, Transform source) => t.SetRelativePositionXY(source.Position.XY());

    public static void SetRelativePositionXZ(this Transform t, float x, float z) => t.Position += new Vector3(x, 0, z);
    public static void SetRelativePositionXZ(this Transform t, Vector2 v) => t.SetRelativePositionXZ(v.X, v.Y);
    public static void SetRelativePositionXZ(this Transform t, Transform source) => t.SetRelativePositionXZ(source.Position.XZ());

    public static void SetRelativePositionYZ(this Transform t, float y, float z) => t.Position += new Vector3(0, y, z);
    public static void SetRelativePositionYZ(this Transform t, Vector2 v) => t.SetRelativePositionYZ(v.X, v.Y);
    public static void SetRelativePositionYZ(this Transform t, Transform source) => t.SetRelativePositionYZ(source.Position.YZ());

    public static Vector2 GetPositionXZ(this Transform t) => t.Position.XZ();
    /// <summary>
    /// Writes into a variable the caller already holds; it gives the same value as the returning
    /// overload it calls.
    /// </summary>
    public static void GetPositionXZ(this Transform t, ref Vector2 result) => result = t.GetPositionXZ();
    public static Vector2 GetPositionYZ(this Transform t) => t.Position.YZ();
    public static void GetPositionYZ(this Transform t, ref Vector2 result) => result = t.GetPositionYZ();
}
