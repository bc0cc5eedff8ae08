namespace Engine;

/// <summary>
/// Where an object is: position, rotation and scale relative to its parent, y up. World values are computed on
/// demand and kept until something above changes.
/// </summary>
public class Transform
{
    private Vector3 _position, _scale = Vector3.One;
    private Quaternion _rotation = Quaternion.Identity;
    private Matrix4x4 _world = Matrix4x4.Identity;
    private bool _stale = true;

    internal Transform(SceneObject owner) => Owner = owner;

    public SceneObject Owner { get; }
    /// <summary>Where the object was last drawn. Objects at rest are drawn on whole pixels.</summary>
    internal LastSeen Seen;
    public Transform? Parent => Owner.Parent?.Transform;

    public virtual Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value) return;
            _position = value;
            Touch();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value) return;
            _rotation = value;
            Touch();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value) return;
            _scale = value;
            Touch();
        }
    }

    /// <summary>Degrees, turned about z, then x, then y; read back in [0, 360).</summary>
    public Vector3 LocalEuler { get => Angles.ToEuler(_rotation); set => LocalRotation = Angles.FromEuler(value); }
    /// <summary>The turn in the picture plane, counter-clockwise degrees.</summary>
    public float LocalAngle { get => LocalEuler.Z; set => LocalRotation = Angles.FromEuler(new(0, 0, value)); }

    /// <summary>World placement as a matrix for row vectors.</summary>
    public Matrix4x4 World
    {
        get
        {
            if (!_stale) return _world;
            var local = Matrix4x4.CreateScale(_scale);
            if (!_rotation.IsIdentity) local *= Matrix4x4.CreateFromQuaternion(_rotation);
            local.Translation = LocalPosition;
            _world = Parent is { } parent ? local * parent.World : local;
            _stale = false;
            return _world;
        }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent is { } parent ? parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? parent.Rotation * _rotation : _rotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    public Vector3 Euler { get => Angles.ToEuler(Rotation); set => Rotation = Angles.FromEuler(value); }
    public Vector3 WorldScale => Parent is { } parent ? parent.WorldScale * _scale : _scale;
    public Vector3 Right => Vector3.Transform(new Vector3(1, 0, 0), Rotation);

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, World);
    public Vector3 ToLocal(Vector3 world) =>
        Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(world, inverse) : Vector3.Zero;

    public void SetLocal(Vector3 position, Quaternion rotation, Vector3 scale)
    {
        LocalPosition = position;
        LocalRotation = rotation;
        LocalScale = scale;
    }

    /// <summary>Invalidates the cached world values of this transform and its subtree.</summary>
    protected internal virtual void Touch()
    {
        if (_stale) return; // then all below is stale already
        _stale = true;
        foreach (var child in Owner.ChildList) child.Transform.Touch();
    }

    /// <summary>Sizes or the set of children changed: layout groups above must place them anew.</summary>
    internal virtual void LayoutChanged() { }

    internal virtual void ParentChanged()
    {
        _ = World;
        Touch();
        LayoutChanged();
    }

    internal readonly record struct Placement(Vector3 Position, Quaternion Rotation, Vector3 Scale);

    internal Placement TakeWorldPlacement() => new(Position, Rotation, WorldScale);

    internal void PutWorldPlacement(Placement placement)
    {
        Position = placement.Position;
        Rotation = placement.Rotation;
        var parent = Parent?.WorldScale ?? Vector3.One;
        LocalScale = new(Part(placement.Scale.X, parent.X), Part(placement.Scale.Y, parent.Y), Part(placement.Scale.Z, parent.Z));

        static float Part(float whole, float parent) => parent == 0 ? 0 : whole / parent;
    }

    internal void CopyLocal(Transform from)
    {
        _position = from._position;
        _rotation = from._rotation;
        _scale = from._scale;
        Touch();
    }
}
