/*
 * Changes or reads one or two of the angles in a transform's Euler, its rotation in world space. A
 * setter fetches the three angles, replaces or adds to some of them, and assigns the set back. The
 * Transform overloads take a pair of angles from the source, the Vector2 overloads split a pair,
 * and both finish in the float overload of that plane. Relative changes add angle to angle rather
 * than applying one rotation after another.
 */
namespace Runtime.Extensions;

// Single axes of the world rotation, in degrees. Set replaces them, SetRelative adds to them.
public static partial class TransformExtensions
{
    /// <summary>
    /// World angles are read and written, so the parent's rotation is already included in x; use
    /// SetLocalRotationX for an angle relative to the parent.
    /// </summary>
    public static void SetRotationX(this Transform t, float x) => t.Euler = t.Euler.With(x: x);
    public static void SetRotationY(this Transform t, float y) => t.Euler = t.Euler.With(y: y);
    public static void SetRotationZ(this Transform t, float z) => t.Euler = t.Euler.With(z: z);

    public static void SetRotationXY(this Transform t, float x, float y) => t.Euler = t.Euler.With(x: x, y: y);
    public static void SetRotationXY(this Transform t, Vector2 v) => t.SetRotationXY(v.X, v.Y);
    /// <summary>
    /// Matches the source's world X and Y angles while t keeps its own Z angle, so the two need not
    /// end up facing alike.
    /// </summary>
    public static void SetRotationXY(this Transform t, Transform source) => t.SetRotationXY(source.Euler.XY());

    public static void SetRotationXZ(this Transform t, float x, float z) => t.Euler = t.Euler.With(x: x, z: z);
    public static void SetRotationXZ(this Transform t, Vector2 v) => t.SetRotationXZ(v.X, v.Y);
    public static void SetRotationXZ(this Transform t, Transform source) => t.SetRotationXZ(source.Euler.XZ());

    public static void SetRotationYZ(this Transform t, float y, float z) => t.Euler = t.Euler.With(y: y, z: z);
    /// <summary>
    /// v.X is the Y angle and v.Y the Z angle: (90, 45) turns Y to 90 and Z to 45.
    /// </summary>
    public static void SetRotationYZ(this Transform t, Vector2 v) => t.SetRotationYZ(v.X, v.Y);
    public static void SetRotationYZ(this Transform t, Transform source) => t.SetRotationYZ(source.Euler.YZ());

    /// <summary>
    /// Repeated calls accumulate, as the sum starts from the current angles; to reach a fixed angle
    /// use SetRotationX.
    /// </summary>
    public static void SetRelativeRotationX(this Transform t, float x) => t.Euler += new Vector3(x, 0, 0);
    public static void SetRelativeRotationY(this Transform t, float y) => t.Euler += new Vector3(0, y, 0);
    public static void SetRelativeRotationZ(this Transform t, float z) => t.Euler += new Vector3(0, 0, z);

    public static void SetRelativeRotationXY(this Transform t, float x, float y) => t.Euler += new Vector3(x, y, 0);
    public static void SetRelativeRotationXY(this Transform t, Vector2 v) => t.SetRelativeRotationXY(v.X, v.Y);
    public static void SetRelativeRotationXY(this Transform t, Transform source) => t.SetRelativeRotationXY(source.Euler.XY());

    public static void SetRelativeRotationXZ(this Transform t, float x, float z) => t.Euler += new Vector3(x, 0, z);
    public static void SetRelativeRotationXZ(this Transform t, Vector2 v) => t.SetRelativeRotationXZ(v.X, v.Y);
    public static void SetRelativeRotationXZ(this Transform t, Transform source) => t.SetRelativeRotationXZ(source.Euler.XZ());

    public static void SetRelativeRotationYZ(this Transform t, float y, float z) => t.Euler += new Vector3(0, y, z);
    public static void SetRelativeRotationYZ(this Transform t, Vector2 v) => t.SetRelativeRotationYZ(v.X, v.Y);
    /// <summary>
    /// Passing t as its own source doubles its Y and Z angles, because the source is read before t
    /// is written.
    /// </summary>
    public static void SetRelativeRotationYZ(this Transform t, Transform source) => t.SetRelativeRotationYZ(source.Euler.YZ());

    public static Vector2 GetRotationXZ(this Transform t) => t.Euler.XZ();
    /// <summary>
    /// The ref parameter serves as output here; nothing of its earlier value survives.
    /// </summary>
    public static void GetRotationXZ(this Transform t, ref Vector2 result) => result = t.GetRotationXZ();
    public static Vector2 GetRotationYZ(this Transform t) => t.Euler.YZ();
    public static void GetRotationYZ(this Transform t, ref Vector2 result) => result = t.GetRotationYZ();
}
