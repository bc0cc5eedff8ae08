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
public class ScrollView : Component, INeedsRect, IPotentialDrag, IBeginDrag, IDrag, IEndDrag, IScrollWheel
{
    /// <summary>Seconds that springing back takes, roughly.</summary>
    private const float SpringTime = .1f;
    /// <summary>Share of the wheel's way that is still to go after a second, as a power of e.</summary>
    private const float WheelSpeed = 14;

    private Vector2 _lastPlace, _lastSize;
    private int _settling;

    private Vector2 _grabbed, _start, _dragged, _wheel;
    private bool _passesOn;
    private PointerEvent? _drag;

    /// <summary>The visible part. The content is its child.</summary>
    public UiRect Viewport => Rect;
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

    public virtual void OnPotentialDrag(PointerEvent e)
    {
        Stop();
        this.PassToParents<IPotentialDrag>(e, static (h, e) => h.OnPotentialDrag(e));
    }

    /// <summary>A drag across the view's only axis belongs to the views around it, from its begin to its end.</summary>
    public virtual void OnBeginDrag(PointerEvent e)
    {
        var way = Vector2.Abs(e.Position - e.PressPosition);
        _passesOn = way.X > way.Y ? !Horizontal : !Vertical;
        _drag = e;
        if (_passesOn) this.PassToParents<IBeginDrag>(e, static (h, e) => h.OnBeginDrag(e));
        if (_passesOn || Content == null) return;
        IsDragging = true;
        _grabbed = WorldPoint.ToLocal(Viewport, e.Position);
        _start = _dragged = Content.AnchoredPosition;
    }

    public virtual void OnDrag(PointerEvent e)
    {
        if (_passesOn) this.PassToParents<IDrag>(e, static (h, e) => h.OnDrag(e));
        if (!IsDragging || Content == null) return;
        var place = _start + OnAxes(WorldPoint.ToLocal(Viewport, e.Position) - _grabbed);
        if (Ends != ScrollEnds.Free)
        {
            var back = WayBack(place - Content.AnchoredPosition);
            place += back;
            if (Ends == ScrollEnds.Elastic) place -= new Vector2(Yield(back.X, Viewport.Width), Yield(back.Y, Viewport.Height));
        }
        Content.AnchoredPosition = place;
    }

    public virtual void OnEndDrag(PointerEvent e)
    {
        EndDrag();
    }

    /// <summary>Also when the view is switched off under the finger: the views around it would wait for the end for ever.</summary>
    private void EndDrag()
    {
        if (_passesOn && _drag != null) this.PassToParents<IEndDrag>(_drag, static (h, e) => h.OnEndDrag(e));
        IsDragging = _passesOn = false;
        _drag = null;
    }

    public virtual void OnScrollWheel(PointerEvent e)
    {
        var around = Owner.Parent?.GetInParents<ScrollView>();
        if (WheelStep == 0 || (!Vertical && around is { Vertical: true }))
        {
            around?.OnScrollWheel(e);
            return;
        }
        Velocity = Vector2.Zero;
        _wheel += OnAxes(Vertical ? new(0, -e.ScrollDelta) : new(e.ScrollDelta, 0)) * WheelStep;
    }

    /// <summary>Moves the content by inertia, spring and wheel for one frame.</summary>
    private void GoOn()
    {
        var seconds = Time.UnscaledDelta;
        if (seconds <= 0 || Content == null) return;
        if (IsDragging)
        {
            var speed = (Content.AnchoredPosition - _dragged) / seconds;
            Velocity = Inertia ? Vector2.Lerp(Velocity, speed, MathF.Min(1, seconds * 10)) : Vector2.Zero;
            _dragged = Content.AnchoredPosition;
            return;
        }
        RollWheel(seconds);
        var back = Ends == ScrollEnds.Free ? Vector2.Zero : WayBack(Vector2.Zero);
        if (back == Vector2.Zero && Velocity == Vector2.Zero) return;
        var place = Content.AnchoredPosition;
        var velocity = Velocity;
        for (var axis = 0; axis < 2; axis++)
        {
            if (back[axis] != 0 && Ends == ScrollEnds.Elastic)
            {
                var (left, speed) = Spring(-back[axis], velocity[axis], seconds);
                place[axis] += back[axis] + left;
                velocity[axis] = speed;
            }
            else
            {
                velocity[axis] = Inertia && MathF.Abs(velocity[axis]) > 1 ? velocity[axis] * MathF.Pow(Glide, seconds) : 0;
                place[axis] += velocity[axis] * seconds;
            }
        }
        if (Ends == ScrollEnds.Clamped) place += WayBack(place - Content.AnchoredPosition);
        Content.AnchoredPosition = place;
        Velocity = velocity;
    }

    private void RollWheel(float seconds)
    {
        if (_wheel == Vector2.Zero) return;
        var step = _wheel.LengthSquared() < 1 ? _wheel : _wheel * (1 - MathF.Exp(-WheelSpeed * seconds));
        _wheel -= step;
        if (Ends != ScrollEnds.Free) step += WayBack(step);
        Content!.AnchoredPosition += step;
    }

    /// <summary>The shortest move that leaves no gap at the ends, once the content was moved by this much.</summary>
    private Vector2 WayBack(Vector2 move)
    {
        var view = Viewport.LocalArea;
        var shown = Shown;
        var back = Vector2.Zero;
        for (var axis = 0; axis < 2; axis++)
        {
            if (!(axis == 0 ? Horizontal : Vertical)) continue;
            var min = shown.Min[axis] + move[axis];
            var max = shown.Max[axis] + move[axis];
            var low = view.Min[axis] - min;
            var high = view.Max[axis] - max;
            // Content that fits stays at its start: left, or at the top.
            if (low + .01f < high) back[axis] = axis == 0 ? low : high;
            else back[axis] = low < -.01f ? low : high > .01f ? high : 0;
        }
        return back;
    }

    private Vector2 OnAxes(Vector2 v) => new(Horizontal ? v.X : 0, Vertical ? v.Y : 0);

    /// <summary>How far the content follows a finger that pulls it past its end.</summary>
    private static float Yield(float over, float room) =>
        room <= 0 ? 0 : (1 - 1 / (MathF.Abs(over) * .55f / room + 1)) * room * MathF.Sign(over);

    /// <summary>A critically damped spring toward 0; it comes to rest there.</summary>
    private static (float Left, float Velocity) Spring(float left, float velocity, float seconds)
    {
        const float omega = 2 / SpringTime;
        var decay = MathF.Exp(-omega * seconds);
        var pull = velocity + omega * left;
        left = (left + pull * seconds) * decay;
        velocity = (velocity - omega * pull * seconds) * decay;
        return MathF.Abs(left) < .1f && MathF.Abs(velocity) < 5 ? (0, 0) : (left, velocity);
    }
}
