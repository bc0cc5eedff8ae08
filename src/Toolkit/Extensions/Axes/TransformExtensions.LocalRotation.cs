/*
 * Changes or reads one or two of the angles in a transform's LocalEuler. Setters work on the three
 * angles as a vector: they read it, replace or add to some components, and assign it back.
 * Overloads that take a Transform or a Vector2 unpack their argument and pass it down to the float
 * overload of the same plane. No quaternion is composed here, so a relative change is plain
 * addition on the angles.
 */
namespace Runtime.Extensions;

// Single axes of the local rotation, in degrees. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    /// <summary>
    /// The Y and Z angles written back are the ones LocalEuler reports at this moment, so the
    /// result depends on how the property expresses the current rotation.
    /// </summary>
    public static void SetLocalRotationX(this Transform t, float x) => t.LocalEuler = t.LocalEuler.With(x: x);
    public static void SetLocalRotationY(this Transform t, float y) => t.LocalEuler = t.LocalEuler.With(y: y);
    public static void SetLocalRotationZ(this Transform t, float z) => t.LocalEuler = t.LocalEuler.With(z: z);

    /// <summary>
    /// Reads the angles once and assigns both changes together, so no rotation with just one of
    /// them changed is ever set in between.
    /// </summary>
    public static void SetLocalRotationXY(this Transform t, float x, float y) => t.LocalEuler = t.LocalEuler.With(x: x, y: y);
    public static void SetLocalRotationXY(this Transform t, Vector2 v) => t.SetLocalRotationXY(v.X, v.Y);
    public static void SetLocalRotationXY(this Transform t, Transform source) => t.SetLocalRotationXY(source.LocalEuler.XY());

    public static void SetLocalRotationXZ(this Transform t, float x, float z) => t.LocalEuler = t.LocalEuler.With(x: x, z: z);
    /// <summary>
    /// v.Y is the angle for Z here; the Y angle is left alone.
    /// </summary>
    public static void SetLocalRotationXZ(this Transform t, Vector2 v) => t.SetLocalRotationXZ(v.X, v.Y);
    public static void SetLocalRotationXZ(this Transform t, Transform source) => t.SetLocalRotationXZ(source.LocalEuler.XZ());

    public static void SetLocalRotationYZ(this Transform t, float y, float z) => t.LocalEuler = t.LocalEuler.With(y: y, z: z);
    public static void SetLocalRotationYZ(this Transform t, Vector2 v) => t.SetLocalRotationYZ(v.X, v.Y);
    public static void SetLocalRotationYZ(this Transform t, Transform source) => t.SetLocalRotationYZ(source.LocalEuler.YZ());

    /// <summary>
    /// The sum is not wrapped here: an angle read as 350 plus 20 is handed to the property as 370.
    /// </summary>
    public static void SetRelativeLocalRotationX(this Transform t, float x) => t.LocalEuler += new Vector3(x, 0, 0);
    public static void SetRelativeLocalRotationY(this Transform t, float y) => t.LocalEuler += new Vector3(0, y, 0);
    public static void SetRelativeLocalRotationZ(this Transform t, float z) => t.LocalEuler += new Vector3(0, 0, z);

    public static void SetRelativeLocalRotationXY(this Transform t, float x, float y) => t.LocalEuler += new Vector3(x, y, 0);
    public static void SetRelativeLocalRotationXY(this Transform t, Vector2 v) => t.SetRelativeLocalRotationXY(v.X, v.Y);
    /// <summary>
    /// The source's angles serve as the amount to turn by. With t at (10, 20, 30) and the source at
    /// (5, 15, 25), the angles assigned are (15, 35, 30).
    /// </summary>
    public static void SetRelativeLocalRotationXY(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationXY(source.LocalEuler.XY());

    public static void SetRelativeLocalRotationXZ(this Transform t, float x, float z) => t.LocalEuler += new Vector3(x, 0, z);
    public static void SetRelativeLocalRotationXZ(this Transform t, Vector2 v) => t.SetRelativeLocalRotationXZ(v.X, v.Y);
    public static void SetRelativeLocalRotationXZ(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationXZ(source.LocalEuler.XZ());

    public static void SetRelativeLocalRotationYZ(this Transform t, float y, float z) => t.LocalEuler += new Vector3(0, y, z);
    public static void SetRelativeLocalRotationYZ(this Transform t, Vector2 v) => t.SetRelativeLocalRotationYZ(v.X, v.Y);
    public static void SetRelativeLocalRotationYZ(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationYZ(source.LocalEuler.YZ());

    public static Vector2 GetLocalRotationXZ(this Transform t) => t.LocalEuler.XZ();
    public static void GetLocalRotationXZ(this Transform t, ref Vector2 result) => result = t.GetLocalRotationXZ();
    /// <summary>
    /// The Y angle comes back in the pair's X and the Z angle in its Y, the order the Vector2
    /// setters for this plane expect.
    /// </summary>
    public static Vector2 GetLocalRotationYZ(this Transform t) => t.LocalEuler.YZ();
    public static void GetLocalRotationYZ(this Transform t, ref Vector2 result) => result = t.GetLocalRotationYZ();
}
