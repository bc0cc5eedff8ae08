namespace Engine;

/// <summary>
/// The transform of an interface object: a rectangle hung to its parent's rectangle by two anchors (0 to 1, y up).
/// Size = parent size × (anchor max − anchor min) + <see cref="SizeDelta"/>.
/// </summary>
public sealed partial class UiRect : Transform
{
    private static readonly Vector2 s_middle = new(.5f, .5f);
    private Vector2 _anchorMin = s_middle, _anchorMax = s_middle, _pivot = s_middle, _place, _sizeDelta = new(100, 100);
    private float _z;
    private Vector2? _driven;

    internal UiRect(SceneObject owner, Transform old) : base(owner)
    {
        CopyLocal(old);
        _place = old.LocalPosition.XY();
        _z = old.LocalPosition.Z;
    }

    public Vector2 AnchorMin { get => _anchorMin; set => Set(ref _anchorMin, value, resized: true); }
    public Vector2 AnchorMax { get => _anchorMax; set => Set(ref _anchorMax, value, resized: true); }
    /// <summary>Both anchors at one point.</summary>
    public Vector2 Anchor { set { AnchorMin = value; AnchorMax = value; } }
    /// <summary>The point of the rectangle that sits at its position; setting it alone moves the rectangle.</summary>
    public Vector2 Pivot { get => _pivot; set => Set(ref _pivot, value, resized: true); }
    /// <summary>The pivot's place relative to the anchors.</summary>
    public Vector2 AnchoredPosition { get => _place; set => Set(ref _place, value); }
    public Vector2 SizeDelta { get => _sizeDelta; set => Set(ref _sizeDelta, value, resized: true); }

    /// <summary>Distances of the lower left corner from the lower left anchor, and of the upper right ones.</summary>
    public Vector2 OffsetMin
    {
        get => _place - _sizeDelta * _pivot;
        set
        {
            var move = value - OffsetMin;
            SizeDelta -= move;
            AnchoredPosition += move * (Vector2.One - _pivot);
        }
    }

    public Vector2 OffsetMax
    {
        get => _place + _sizeDelta * (Vector2.One - _pivot);
        set
        {
            var move = value - OffsetMax;
            SizeDelta += move;
            AnchoredPosition += move * _pivot;
        }
    }

    private Vector2 ParentSize => Parent is UiRect parent ? parent.Size : Vector2.Zero;

    /// <summary>The present size; setting it keeps the anchors.</summary>
    public Vector2 Size
    {
        get => _driven ?? ParentSize * (_anchorMax - _anchorMin) + _sizeDelta;
        set => SizeDelta = value - ParentSize * (_anchorMax - _anchorMin);
    }

    public float Width { get => Size.X; set => Size = new(value, Size.Y); }
    public float Height { get => Size.Y; set => Size = new(Size.X, value); }

    /// <summary>The rectangle in its own space, relative to the pivot.</summary>
    public Area LocalArea
    {
        get
        {
            var size = Size;
            return new(-size.X * _pivot.X, -size.Y * _pivot.Y, size.X, size.Y);
        }
    }

    public override Vector3 LocalPosition
    {
        get => (Origin + _place).WithZ(_z);
        set
        {
            _z = value.Z;
            AnchoredPosition = value.XY() - Origin;
        }
    }

    /// <summary>The anchors' reference point in the parent's space.</summary>
    private Vector2 Origin
    {
        get
        {
            if (Parent is not UiRect parent) return Vector2.Zero;
            var rect = parent.LocalArea;
            return rect.Min + rect.Size * (_anchorMin + (_anchorMax - _anchorMin) * _pivot);
        }
    }

    /// <summary>World corners: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var r = LocalArea;
        corners[0] = ToWorld(new(r.X, r.Y, 0));
        corners[1] = ToWorld(new(r.X, r.Y + r.Height, 0));
        corners[2] = ToWorld(new(r.X + r.Width, r.Y + r.Height, 0));
        corners[3] = ToWorld(new(r.X + r.Width, r.Y, 0));
    }

    /// <summary>Fills the parent, keeping these distances from its sides.</summary>
    public UiRect Fill(Insets margin = default)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        OffsetMin = new(margin.Left, margin.Bottom);
        OffsetMax = new(-margin.Right, -margin.Top);
        return this;
    }

    /// <summary>Sets the size from outside, as the screen does for a root canvas. Null ends that.</summary>
    internal void Drive(Vector2? size)
    {
        if (_driven == size) return;
        _driven = size;
        Changed(resized: true);
    }

    private void Set(ref Vector2 field, Vector2 value, bool resized = false)
    {
        if (field == value) return;
        field = value;
        Changed(resized);
    }

    private void Changed(bool resized)
    {
        Touch();
        if (resized) LayoutChanged();
    }

    internal override void LayoutChanged() => LayoutQueue.Add(this);

    internal void CopyRect(UiRect from)
    {
        CopyLocal(from);
        _anchorMin = from._anchorMin;
        _anchorMax = from._anchorMax;
        _pivot = from._pivot;
        _place = from._place;
        _sizeDelta = from._sizeDelta;
        _z = from._z;
        Touch();
    }
}
