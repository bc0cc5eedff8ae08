namespace Engine;

/// <summary>
/// The transform of an interface object: a rectangle hung to its parent's rectangle by two anchors (0 to 1, y up).
/// Size = parent size × (anchor max − anchor min) + <see cref="SizeDelta"/>.
/// </summary>
public sealed class UiRect : Transform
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
            if (_z != value.Z)
            {
                _z = value.Z;
                Touch();
            }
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

    // Placing and sizing along one axis, leaving the other alone.

    /// <summary>
    /// Hangs the rectangle from a side of its parent, 0 being left or below, 1 right or above, at a distance inward. From
    /// the middle the distance counts to the right and up.
    /// </summary>
    internal void Hang(Axis axis, float side, float distance)
    {
        var i = (int)axis;
        var place = _place;
        var size = _anchorMin[i] == _anchorMax[i] ? _sizeDelta[i] : Size[i];
        PinTo(axis, side);
        SetSize(axis, size);
        place[i] = (side == 1 ? -distance : distance) + size * (_pivot[i] - side);
        AnchoredPosition = place;
    }

    /// <summary>Follows the parent's size along an axis, keeping these distances from its low and its high side.</summary>
    internal void Stretch(Axis axis, float low, float high)
    {
        var i = (int)axis;
        var min = _anchorMin;
        var max = _anchorMax;
        var size = _sizeDelta;
        var place = _place;
        min[i] = 0;
        max[i] = 1;
        size[i] = -low - high;
        place[i] = low + size[i] * _pivot[i];
        AnchorMin = min;
        AnchorMax = max;
        SizeDelta = size;
        AnchoredPosition = place;
    }

    /// <summary>The size along one axis, keeping the anchors.</summary>
    internal void SetSize(Axis axis, float value)
    {
        var size = Size;
        if (size[(int)axis] == value) return;
        size[(int)axis] = value;
        Size = size;
    }

    /// <summary>Like <see cref="SetSize"/>, growing away from the side that the rectangle hangs from.</summary>
    internal void Grow(Axis axis, float value)
    {
        var i = (int)axis;
        var place = _place;
        if (_anchorMin[i] == _anchorMax[i]) place[i] += (value - Size[i]) * (_pivot[i] - _anchorMin[i]);
        SetSize(axis, value);
        AnchoredPosition = place;
    }

    /// <summary>
    /// Places the lower or left side in the parent's space, and sizes the rectangle. What was stretched between two
    /// anchors hangs from their middle then, or it would change with the parent once more.
    /// </summary>
    internal void Put(Axis axis, float start, float size)
    {
        var i = (int)axis;
        if (_anchorMin[i] != _anchorMax[i]) PinTo(axis, (_anchorMin[i] + _anchorMax[i]) / 2);
        SetSize(axis, size);
        var place = _place;
        place[i] = start + size * _pivot[i] - Origin[i];
        AnchoredPosition = place;
    }

    private void PinTo(Axis axis, float anchor)
    {
        var i = (int)axis;
        var min = _anchorMin;
        var max = _anchorMax;
        min[i] = max[i] = anchor;
        AnchorMin = min;
        AnchorMax = max;
    }
}
