/*
 * Changes one or two axes of a transform's position, rotation or scale and leaves the rest alone,
 * with a few helpers for children and components. The Set methods, apart from the uniform
 * SetScale, pass the current vector through With, swap in the given axes and assign the result
 * once; the SetRelative methods add a vector that is 0 on the axes left alone. Overloads taking a
 * Vector2, another transform or one value for two axes unpack it and end in the overload with
 * separate floats. XZ and YZ pack axes in the order those overloads unpack them.
 */
namespace Runtime.Extensions;

/// <summary>Single axes of transforms.</summary>
public static partial class TransformExtensionsExtras
{
    /// <summary>
    /// The request goes to the component's owner, so the result sits beside the given component on
    /// the same object, not on the component itself.
    /// </summary>
    public static T GetOrAddComponent<T>(this Component component) where T : Component, new() => component.Owner.GetOrAdd<T>();

    /// <summary>Destroys every child, the last one first: at once if forced, else at the end of the frame.</summary>
    public static void RemoveAllChildren(this Transform transform, bool force = false)
    {
        // ToArray takes a snapshot before the first child goes, so a child that leaves the
        // collection while being destroyed can't disturb the loop.
        foreach (var child in transform.Owner.Children.Reverse().ToArray())
        {
            if (force) child.DestroyNow();
            else child.Destroy();
        }
    }

    /// <summary>
    /// Offers no force flag and so takes the default, false: the children are still there for code
    /// that runs later in the same frame.
    /// </summary>
    public static void RemoveAllChildren(this SceneObject sceneObject) => sceneObject.Transform.RemoveAllChildren();

    /// <summary>
    /// The Y of the result holds the vector's Z: (1, 2, 3) becomes (1, 3). Read it as a pair of
    /// axes, not as a point in the XY plane.
    /// </summary>
    private static Vector2 XZ(this Vector3 v) => new(v.X, v.Z);
    private static Vector2 YZ(this Vector3 v) => new(v.Y, v.Z);

    /// <summary>
    /// Null means "keep this axis", while 0 is a value like any other: on (1, 2, 3), With(y: 0)
    /// gives (1, 0, 3). Callers name their arguments, because a bare first argument would land on
    /// x.
    /// </summary>
    private static Vector3 With(this Vector3 v, float? x = null, float? y = null, float? z = null) => new(x ?? v.X, y ?? v.Y, z ?? v.Z);

    // Single axes of the world position. Set replaces them, SetRelative adds to them.

    public static void SetPositionX(this Transform t, float x) => t.Position = t.Position.With(x: x);
    /// <summary>
    /// At (1, 2, 3), a y of 9 gives (1, 9, 3).
    /// </summary>
    public static void SetPositionY(this Transform t, float y) => t.Position = t.Position.With(y: y);
    public static void SetPositionZ(this Transform t, float z) => t.Position = t.Position.With(z: z);

    /// <summary>
    /// Both axes go into one vector and one assignment, so the transform never stands at a point
    /// where only X has changed.
    /// </summary>
    public static void SetPositionXY(this Transform t, float x, float y) => t.Position = t.Position.With(x: x, y: y);
    public static void SetPositionXY(this Transform t, Vector2 v) => t.SetPositionXY(v.X, v.Y);
    public static void SetPositionXY(this Transform t, Transform source) => t.SetPositionXY(source.Position.XY());

    public static void SetPositionXZ(this Transform t, float x, float z) => t.Position = t.Position.With(x: x, z: z);
    /// <summary>
    /// The vector's Y is used as the Z axis, matching what GetPositionXZ returns; (4, 5) sets X to
    /// 4 and Z to 5.
    /// </summary>
    public static void SetPositionXZ(this Transform t, Vector2 v) => t.SetPositionXZ(v.X, v.Y);
    /// <summary>
    /// Lines the transform up with the source in world space on X and Z, while its own Y stays. The
    /// source is only read, once, so it isn't followed afterwards.
    /// </summary>
    public static void SetPositionXZ(this Transform t, Transform source) => t.SetPositionXZ(source.Position.XZ());

    public static void SetPositionYZ(this Transform t, float y, float z) => t.Position = t.Position.With(y: y, z: z);
    /// <summary>
    /// Both components shift by one axis here: the vector's X becomes the world Y and its Y becomes
    /// the world Z.
    /// </summary>
    public static void SetPositionYZ(this Transform t, Vector2 v) => t.SetPositionYZ(v.X, v.Y);
    public static void SetPositionYZ(this Transform t, Transform source) => t.SetPositionYZ(source.Position.YZ());

    /// <summary>
    /// The step runs along the world's X axis, whichever way the transform is turned, since it is
    /// added to the world position.
    /// </summary>
    public static void SetRelativePositionX(this Transform t, float x) => t.Position += new Vector3(x, 0, 0);
    public static void SetRelativePositionY(this Transform t, float y) => t.Position += new Vector3(0, y, 0);
    public static void SetRelativePositionZ(this Transform t, float z) => t.Position += new Vector3(0, 0, z);

    public static void SetRelativePositionXY(this Transform t, float x, float y) => t.Position += new Vector3(x, y, 0);
    public static void SetRelativePositionXY(this Transform t, Vector2 v) => t.SetRelativePositionXY(v.X, v.Y);
    /// <summary>
    /// Adds the source's own world coordinates, not the distance to it: a transform at (1, 2, 3)
    /// with a source at (10, 20, 30) ends at (11, 22, 3).
    /// </summary>
    public static void SetRelativePositionXY(this Transform t, Transform source) => t.SetRelativePositionXY(source.Position.XY());

    public static void SetRelativePositionXZ(this Transform t, float x, float z) => t.Position += new Vector3(x, 0, z);
    public static void SetRelativePositionXZ(this Transform t, Vector2 v) => t.SetRelativePositionXZ(v.X, v.Y);
    /// <summary>
    /// Calling this again adds the source's X and Z again, unlike SetPositionXZ, which gives the
    /// same result however often it runs with an unmoved source.
    /// </summary>
    public static void SetRelativePositionXZ(this Transform t, Transform source) => t.SetRelativePositionXZ(source.Position.XZ());

    public static void SetRelativePositionYZ(this Transform t, float y, float z) => t.Position += new Vector3(0, y, z);
    public static void SetRelativePositionYZ(this Transform t, Vector2 v) => t.SetRelativePositionYZ(v.X, v.Y);
    public static void SetRelativePositionYZ(this Transform t, Transform source) => t.SetRelativePositionYZ(source.Position.YZ());

    /// <summary>
    /// World Z comes back in the result's Y. Passing the result to SetPositionXZ puts the same two
    /// axes back in place.
    /// </summary>
    public static Vector2 GetPositionXZ(this Transform t) => t.Position.XZ();
    /// <summary>
    /// Overwrites the caller's variable without reading it, but as a ref argument it must have been
    /// assigned before the call.
    /// </summary>
    public static void GetPositionXZ(this Transform t, ref Vector2 result) => result = t.GetPositionXZ();
    public static Vector2 GetPositionYZ(this Transform t) => t.Position.YZ();
    public static void GetPositionYZ(this Transform t, ref Vector2 result) => result = t.GetPositionYZ();

    // Single axes of the local position. Set replaces them, SetRelative adds to them.

    public static void SetLocalPositionY(this Transform t, float y) => t.LocalPosition = t.LocalPosition.With(y: y);
    /// <summary>
    /// Local values are measured from the parent, so the same z gives different world places under
    /// different parents.
    /// </summary>
    public static void SetLocalPositionZ(this Transform t, float z) => t.LocalPosition = t.LocalPosition.With(z: z);

    public static void SetLocalPositionXY(this Transform t, float x, float y) => t.LocalPosition = t.LocalPosition.With(x: x, y: y);
    public static void SetLocalPositionXY(this Transform t, Vector2 v) => t.SetLocalPositionXY(v.X, v.Y);
    /// <summary>
    /// Copies the numbers, not the place: the source's local position counts from its own parent,
    /// so the two transforms line up only if their parents' frames agree.
    /// </summary>
    public static void SetLocalPositionXY(this Transform t, Transform source) => t.SetLocalPositionXY(source.LocalPosition.XY());

    public static void SetLocalPositionXZ(this Transform t, float x, float z) => t.LocalPosition = t.LocalPosition.With(x: x, z: z);
    public static void SetLocalPositionXZ(this Transform t, Vector2 v) => t.SetLocalPositionXZ(v.X, v.Y);
    public static void SetLocalPositionXZ(this Transform t, Transform source) => t.SetLocalPositionXZ(source.LocalPosition.XZ());

    /// <summary>
    /// Local X is read and written back as it was, so the transform keeps its place along the
    /// parent's X axis.
    /// </summary>
    public static void SetLocalPositionYZ(this Transform t, float y, float z) => t.LocalPosition = t.LocalPosition.With(y: y, z: z);
    public static void SetLocalPositionYZ(this Transform t, Vector2 v) => t.SetLocalPositionYZ(v.X, v.Y);
    public static void SetLocalPositionYZ(this Transform t, Transform source) => t.SetLocalPositionYZ(source.LocalPosition.YZ());

    /// <summary>
    /// Moves along the parent's X axis. Under a turned or scaled parent, the world position
    /// therefore changes by something other than (x, 0, 0).
    /// </summary>
    public static void SetRelativeLocalPositionX(this Transform t, float x) => t.LocalPosition += new Vector3(x, 0, 0);
    public static void SetRelativeLocalPositionY(this Transform t, float y) => t.LocalPosition += new Vector3(0, y, 0);
    public static void SetRelativeLocalPositionZ(this Transform t, float z) => t.LocalPosition += new Vector3(0, 0, z);

    public static void SetRelativeLocalPositionXY(this Transform t, float x, float y) => t.LocalPosition += new Vector3(x, y, 0);
    public static void SetRelativeLocalPositionXY(this Transform t, Vector2 v) => t.SetRelativeLocalPositionXY(v.X, v.Y);
    /// <summary>
    /// Both operands are local coordinates, each counted from its own parent, and they are summed
    /// as plain numbers: local (1, 1, 5) with a source at local (2, 3, 4) gives (3, 4, 5).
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

    /// <summary>
    /// The result is in the parent's frame, so hand it to SetLocalPositionXZ rather than to
    /// SetPositionXZ.
    /// </summary>
    public static Vector2 GetLocalPositionXZ(this Transform t) => t.LocalPosition.XZ();
    public static void GetLocalPositionXZ(this Transform t, ref Vector2 result) => result = t.GetLocalPositionXZ();
    public static Vector2 GetLocalPositionYZ(this Transform t) => t.LocalPosition.YZ();
    public static void GetLocalPositionYZ(this Transform t, ref Vector2 result) => result = t.GetLocalPositionYZ();

    // Single axes of the world rotation, in degrees. Set replaces them, SetRelative adds to them.

    public static void SetRotationX(this Transform t, float x) => t.Euler = t.Euler.With(x: x);
    /// <summary>
    /// Replaces one of the three Euler angles outright; it doesn't turn the object about an axis
    /// from where it stands. The X and Z angles are read from Euler and assigned again with the new
    /// one.
    /// </summary>
    public static void SetRotationY(this Transform t, float y) => t.Euler = t.Euler.With(y: y);
    public static void SetRotationZ(this Transform t, float z) => t.Euler = t.Euler.With(z: z);

    /// <summary>
    /// Sets both angles from a single reading of Euler. Calling SetRotationX and then SetRotationY
    /// would read Euler again in between and build on whatever it returns then.
    /// </summary>
    public static void SetRotationXY(this Transform t, float x, float y) => t.Euler = t.Euler.With(x: x, y: y);
    public static void SetRotationXY(this Transform t, Vector2 v) => t.SetRotationXY(v.X, v.Y);
    public static void SetRotationXY(this Transform t, Transform source) => t.SetRotationXY(source.Euler.XY());

    public static void SetRotationXZ(this Transform t, float x, float z) => t.Euler = t.Euler.With(x: x, z: z);
    public static void SetRotationXZ(this Transform t, Vector2 v) => t.SetRotationXZ(v.X, v.Y);
    /// <summary>
    /// Takes two angles of the source and keeps the target's own Y angle, so the target ends up
    /// facing the same way as the source only if that angle agrees too.
    /// </summary>
    public static void SetRotationXZ(this Transform t, Transform source) => t.SetRotationXZ(source.Euler.XZ());

    public static void SetRotationYZ(this Transform t, float y, float z) => t.Euler = t.Euler.With(y: y, z: z);
    public static void SetRotationYZ(this Transform t, Vector2 v) => t.SetRotationYZ(v.X, v.Y);
    public static void SetRotationYZ(this Transform t, Transform source) => t.SetRotationYZ(source.Euler.YZ());

    /// <summary>
    /// Plain addition on the angle, with no wrapping here: from 350, an x of 20 assigns 370. A
    /// negative x turns it back.
    /// </summary>
    public static void SetRelativeRotationX(this Transform t, float x) => t.Euler += new Vector3(x, 0, 0);
    public static void SetRelativeRotationY(this Transform t, float y) => t.Euler += new Vector3(0, y, 0);
    public static void SetRelativeRotationZ(this Transform t, float z) => t.Euler += new Vector3(0, 0, z);

    public static void SetRelativeRotationXY(this Transform t, float x, float y) => t.Euler += new Vector3(x, y, 0);
    public static void SetRelativeRotationXY(this Transform t, Vector2 v) => t.SetRelativeRotationXY(v.X, v.Y);
    /// <summary>
    /// The source's angles act as an amount to add, not as a goal: 30 on X plus a source at 40
    /// gives 70.
    /// </summary>
    public static void SetRelativeRotationXY(this Transform t, Transform source) => t.SetRelativeRotationXY(source.Euler.XY());

    public static void SetRelativeRotationXZ(this Transform t, float x, float z) => t.Euler += new Vector3(x, 0, z);
    public static void SetRelativeRotationXZ(this Transform t, Vector2 v) => t.SetRelativeRotationXZ(v.X, v.Y);
    public static void SetRelativeRotationXZ(this Transform t, Transform source) => t.SetRelativeRotationXZ(source.Euler.XZ());

    public static void SetRelativeRotationYZ(this Transform t, float y, float z) => t.Euler += new Vector3(0, y, z);
    public static void SetRelativeRotationYZ(this Transform t, Vector2 v) => t.SetRelativeRotationYZ(v.X, v.Y);
    public static void SetRelativeRotationYZ(this Transform t, Transform source) => t.SetRelativeRotationYZ(source.Euler.YZ());

    /// <summary>
    /// The angles are in degrees, with the Z angle in the result's Y.
    /// </summary>
    public static Vector2 GetRotationXZ(this Transform t) => t.Euler.XZ();
    public static void GetRotationXZ(this Transform t, ref Vector2 result) => result = t.GetRotationXZ();
    public static Vector2 GetRotationYZ(this Transform t) => t.Euler.YZ();
    public static void GetRotationYZ(this Transform t, ref Vector2 result) => result = t.GetRotationYZ();

    // Single axes of the local rotation, in degrees. Set replaces them, SetRelative adds to them.

    public static void SetLocalRotationX(this Transform t, float x) => t.LocalEuler = t.LocalEuler.With(x: x);
    /// <summary>
    /// The angle is relative to the parent, so the object still turns along when its parent does.
    /// </summary>
    public static void SetLocalRotationY(this Transform t, float y) => t.LocalEuler = t.LocalEuler.With(y: y);
    public static void SetLocalRotationZ(this Transform t, float z) => t.LocalEuler = t.LocalEuler.With(z: z);

    public static void SetLocalRotationXY(this Transform t, float x, float y) => t.LocalEuler = t.LocalEuler.With(x: x, y: y);
    public static void SetLocalRotationXY(this Transform t, Vector2 v) => t.SetLocalRotationXY(v.X, v.Y);
    /// <summary>
    /// Copies the source's angles against its own parent. Under parents that are turned
    /// differently, the two objects still face different ways.
    /// </summary>
    public static void SetLocalRotationXY(this Transform t, Transform source) => t.SetLocalRotationXY(source.LocalEuler.XY());

    public static void SetLocalRotationXZ(this Transform t, float x, float z) => t.LocalEuler = t.LocalEuler.With(x: x, z: z);
    public static void SetLocalRotationXZ(this Transform t, Vector2 v) => t.SetLocalRotationXZ(v.X, v.Y);
    public static void SetLocalRotationXZ(this Transform t, Transform source) => t.SetLocalRotationXZ(source.LocalEuler.XZ());

    /// <summary>
    /// The local X angle goes back as it was read, in the same assignment as the new Y and Z.
    /// </summary>
    public static void SetLocalRotationYZ(this Transform t, float y, float z) => t.LocalEuler = t.LocalEuler.With(y: y, z: z);
    public static void SetLocalRotationYZ(this Transform t, Vector2 v) => t.SetLocalRotationYZ(v.X, v.Y);
    public static void SetLocalRotationYZ(this Transform t, Transform source) => t.SetLocalRotationYZ(source.LocalEuler.YZ());

    /// <summary>
    /// Adds to the angle held against the parent; repeated calls add up, so 10 and then 10 more
    /// makes 20 above the start.
    /// </summary>
    public static void SetRelativeLocalRotationX(this Transform t, float x) => t.LocalEuler += new Vector3(x, 0, 0);
    public static void SetRelativeLocalRotationY(this Transform t, float y) => t.LocalEuler += new Vector3(0, y, 0);
    public static void SetRelativeLocalRotationZ(this Transform t, float z) => t.LocalEuler += new Vector3(0, 0, z);

    public static void SetRelativeLocalRotationXY(this Transform t, float x, float y) => t.LocalEuler += new Vector3(x, y, 0);
    public static void SetRelativeLocalRotationXY(this Transform t, Vector2 v) => t.SetRelativeLocalRotationXY(v.X, v.Y);
    public static void SetRelativeLocalRotationXY(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationXY(source.LocalEuler.XY());

    public static void SetRelativeLocalRotationXZ(this Transform t, float x, float z) => t.LocalEuler += new Vector3(x, 0, z);
    public static void SetRelativeLocalRotationXZ(this Transform t, Vector2 v) => t.SetRelativeLocalRotationXZ(v.X, v.Y);
    /// <summary>
    /// Sums the X and Z angles of both transforms and leaves the target's Y angle out, because the
    /// added vector is 0 there.
    /// </summary>
    public static void SetRelativeLocalRotationXZ(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationXZ(source.LocalEuler.XZ());

    public static void SetRelativeLocalRotationYZ(this Transform t, float y, float z) => t.LocalEuler += new Vector3(0, y, z);
    public static void SetRelativeLocalRotationYZ(this Transform t, Vector2 v) => t.SetRelativeLocalRotationYZ(v.X, v.Y);
    public static void SetRelativeLocalRotationYZ(this Transform t, Transform source) =>
        t.SetRelativeLocalRotationYZ(source.LocalEuler.YZ());

    /// <summary>
    /// Counterpart of SetLocalRotationXZ: the pair can be stored and handed back to it later.
    /// </summary>
    public static Vector2 GetLocalRotationXZ(this Transform t) => t.LocalEuler.XZ();
    public static void GetLocalRotationXZ(this Transform t, ref Vector2 result) => result = t.GetLocalRotationXZ();
    public static Vector2 GetLocalRotationYZ(this Transform t) => t.LocalEuler.YZ();
    public static void GetLocalRotationYZ(this Transform t, ref Vector2 result) => result = t.GetLocalRotationYZ();

    // Single axes of the local scale. Set replaces them, SetRelative adds to them.

    public static void SetScaleX(this Transform t, float x) => t.LocalScale = t.LocalScale.With(x: x);
    /// <summary>
    /// Writes the scale against the parent, so the size seen in the world also depends on the
    /// scales of the parents above.
    /// </summary>
    public static void SetScaleY(this Transform t, float y) => t.LocalScale = t.LocalScale.With(y: y);
    public static void SetScaleZ(this Transform t, float z) => t.LocalScale = t.LocalScale.With(z: z);
    /// <summary>
    /// Replaces all three axes and so drops any uneven proportions: (1, 2, 3) with a value of 2
    /// becomes (2, 2, 2).
    /// </summary>
    public static void SetScale(this Transform t, float value) => t.LocalScale = new Vector3(value);

    public static void SetScaleXY(this Transform t, float x, float y) => t.LocalScale = t.LocalScale.With(x: x, y: y);
    public static void SetScaleXY(this Transform t, Vector2 v) => t.SetScaleXY(v.X, v.Y);
    public static void SetScaleXY(this Transform t, Transform source) => t.SetScaleXY(source.LocalScale.XY());
    /// <summary>
    /// A lone float is used for both axes, while Z keeps its scale: (1, 1, 5) with 3 gives (3, 3,
    /// 5).
    /// </summary>
    public static void SetScaleXY(this Transform t, float value) => t.SetScaleXY(value, value);

    public static void SetScaleXZ(this Transform t, float x, float z) => t.LocalScale = t.LocalScale.With(x: x, z: z);
    public static void SetScaleXZ(this Transform t, Vector2 v) => t.SetScaleXZ(v.X, v.Y);
    public static void SetScaleXZ(this Transform t, Transform source) => t.SetScaleXZ(source.LocalScale.XZ());
    public static void SetScaleXZ(this Transform t, float value) => t.SetScaleXZ(value, value);

    public static void SetScaleYZ(this Transform t, float y, float z) => t.LocalScale = t.LocalScale.With(y: y, z: z);
    /// <summary>
    /// The vector's X scales Y and its Y scales Z, the order in which GetScaleYZ returns them.
    /// </summary>
    public static void SetScaleYZ(this Transform t, Vector2 v) => t.SetScaleYZ(v.X, v.Y);
    public static void SetScaleYZ(this Transform t, Transform source) => t.SetScaleYZ(source.LocalScale.YZ());
    public static void SetScaleYZ(this Transform t, float value) => t.SetScaleYZ(value, value);

    /// <summary>
    /// Adds, and does not multiply: a scale of 2 with an x of 0.5 becomes 2.5, not 1 or 3. An x of
    /// 0 changes nothing, and a negative one shrinks a positive scale.
    /// </summary>
    public static void SetRelativeScaleX(this Transform t, float x) => t.LocalScale += new Vector3(x, 0, 0);
    public static void SetRelativeScaleY(this Transform t, float y) => t.LocalScale += new Vector3(0, y, 0);
    public static void SetRelativeScaleZ(this Transform t, float z) => t.LocalScale += new Vector3(0, 0, z);
    /// <summary>
    /// The same amount on each axis changes the proportions of an uneven scale: (1, 2, 4) plus 1 is
    /// (2, 3, 5).
    /// </summary>
    public static void SetRelativeScale(this Transform t, float value) => t.LocalScale += new Vector3(value);

    public static void SetRelativeScaleXY(this Transform t, float x, float y) => t.LocalScale += new Vector3(x, y, 0);
    public static void SetRelativeScaleXY(this Transform t, Vector2 v) => t.SetRelativeScaleXY(v.X, v.Y);
    public static void SetRelativeScaleXY(this Transform t, Transform source) => t.SetRelativeScaleXY(source.LocalScale.XY());
    public static void SetRelativeScaleXY(this Transform t, float value) => t.SetRelativeScaleXY(value, value);

    public static void SetRelativeScaleXZ(this Transform t, float x, float z) => t.LocalScale += new Vector3(x, 0, z);
    public static void SetRelativeScaleXZ(this Transform t, Vector2 v) => t.SetRelativeScaleXZ(v.X, v.Y);
    /// <summary>
    /// Adds the source's scale as an amount, so a source at the usual scale of 1 still makes the
    /// target larger by 1 on X and Z.
    /// </summary>
    public static void SetRelativeScaleXZ(this Transform t, Transform source) => t.SetRelativeScaleXZ(source.LocalScale.XZ());
    public static void SetRelativeScaleXZ(this Transform t, float value) => t.SetRelativeScaleXZ(value, value);

    public static void SetRelativeScaleYZ(this Transform t, float y, float z) => t.LocalScale += new Vector3(0, y, z);
    public static void SetRelativeScaleYZ(this Transform t, Vector2 v) => t.SetRelativeScaleYZ(v.X, v.Y);
    public static void SetRelativeScaleYZ(this Transform t, Transform source) => t.SetRelativeScaleYZ(source.LocalScale.YZ());
    public static void SetRelativeScaleYZ(this Transform t, float value) => t.SetRelativeScaleYZ(value, value);

    /// <summary>
    /// Reads the local scale, not the size in the world, with Z in the result's Y.
    /// </summary>
    public static Vector2 GetScaleXZ(this Transform t) => t.LocalScale.XZ();
    public static void GetScaleXZ(this Transform t, ref Vector2 result) => result = t.GetScaleXZ();
    public static Vector2 GetScaleYZ(this Transform t) => t.LocalScale.YZ();
    public static void GetScaleYZ(this Transform t, ref Vector2 result) => result = t.GetScaleYZ();
}
