namespace Engine;

/// <summary>What happens at the ends of a scroll view's content.</summary>
public enum ScrollEnds
{
    /// <summary>It gives way and springs back.</summary>
    Elastic,
    Clamped,
    /// <summary>No limit: other code keeps the content in range.</summary>
    Free,
}

/// <summary>
/// A window onto content larger than itself, moved by dragging, by the wheel and by code. Moves in real time, so that
/// lists also scroll while the game stands still.
/// </summary>
public partial class ScrollView : Component, INeedsRect
{
    private UiRect? _viewport;
    private Vector2 _lastPlace, _lastSize;
    private int _settling;

    /// <summary>The visible part: this object unless another one is given. The content is its child.</summary>
    public UiRect Viewport { get => _viewport ?? Rect; set => _viewport = value; }
    public UiRect? Content { get; set; }
    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;
    public ScrollEnds Ends { get; set; }
    /// <summary>Glides on after the finger has left.</summary>
    public bool Inertia { get; set; } = true;
    /// <summary>The share of its speed that gliding content keeps in a second.</summary>
    public float Glide { get; set; } = .135f;
    /// <summary>Units for one turn of the wheel; 0 leaves the wheel to the view around this one.</summary>
    public float WheelStep { get; set; } = 220;

    /// <summary>Content units in a second.</summary>
    public Vector2 Velocity { get; set; }
    public bool IsDragging { get; private set; }
    /// <summary>Called with the position after every movement, also one made by code.</summary>
    public Action<Vector2>? Moved { get; set; }

    /// <summary>Ends gliding and springing.</summary>
    public void Stop()
    {
        Velocity = Vector2.Zero;
        _wheel = Vector2.Zero;
    }

    /// <summary>How far the content is scrolled, 0 to 1 on each axis: x 0 is left, y 1 is the top.</summary>
    public Vector2 Position
    {
        get => new(ShareAlong(0, 0), ShareAlong(1, 1));
        set
        {
            if (Content == null) return;
            var place = Content.AnchoredPosition;
            var range = Range;
            var shown = Shown;
            for (var i = 0; i < 2; i++)
                if (range[i] > 0) place[i] += Viewport.LocalArea.Min[i] - value[i] * range[i] - shown.Min[i];
            Content.AnchoredPosition = place;
        }
    }

    /// <summary>How much longer the content is than the view.</summary>
    public Vector2 Range => Vector2.Max(Vector2.Zero, Shown.Size - Viewport.Size);

    /// <summary>Scrolls so that this much of the content lies above the view, as far as the content reaches.</summary>
    public void ScrollDownTo(float distance) => Position = new(0, 1 - Math.Clamp(distance / MathF.Max(Range.Y, 1), 0, 1));

    /// <summary>The content's rectangle in the viewport's space.</summary>
    private Area Shown
    {
        get
        {
            if (Content == null) return default;
            var area = Content.LocalArea;
            var scale = Content.LocalScale.XY();
            return Area.FromCorners(Content.LocalPosition.XY() + area.Min * scale, Content.LocalPosition.XY() + area.Max * scale);
        }
    }

    private float ShareAlong(int axis, float whenAllFits)
    {
        var range = Range[axis];
        return range > 0 ? (Viewport.LocalArea.Min[axis] - Shown.Min[axis]) / range : whenAllFits;
    }

    protected internal override void OnEnabled() => _settling = 2;

    protected internal override void OnDisabled()
    {
        Stop();
        EndDrag();
    }

    protected internal override void OnLateFrame()
    {
        if (Content == null) return;
        if (_settling > 0) Settle();
        else GoOn();
        var place = Content.AnchoredPosition;
        var size = Content.Size;
        if (place == _lastPlace && size == _lastSize) return;
        _lastPlace = place;
        _lastSize = size;
        Moved?.Invoke(Position);
    }

    /// <summary>Until its content has been laid out, a view that opens jumps to its place instead of springing there.</summary>
    private void Settle()
    {
        _settling--;
        if (Ends != ScrollEnds.Free) Content!.AnchoredPosition += WayBack(Vector2.Zero);
    }
}
