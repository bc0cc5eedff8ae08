namespace Vantle.UI;

/// <summary>A stick on the screen. While it is held off its middle, it reports its direction fifty times a second of game time.</summary>
public sealed class Joystick : Component, INeedsRect, IBeginDrag, IDrag, IEndDrag
{
    private const float LeastSquaredLength = 1e-10f;
    private const float ReportTime = .02f;

    public Action onDragBegin = static () => { };
    /// <summary>Called for each .02 seconds. Listeners move things by a fixed step, not by <see cref="Time.Delta"/>.</summary>
    public Action<Vector3> onDrag = static _ => { };
    /// <summary>Called once for each drag: when it ends, or when the stick is disabled during it.</summary>
    public Action onDragEnd = static () => { };
    /// <summary>The knob that follows the pointer.</summary>
    public UiRect thumb = null!;
    /// <summary>How far the knob can be pulled.</summary>
    public float radius = 50;
    /// <summary>The direction; 1 long when the knob is at the rim.</summary>
    [NotCopied] public Vector2 position;

    [NotCopied] private bool _isHeld;
    [NotCopied] private double _sinceReport;

    public void OnBeginDrag(PointerEvent e)
    {
        _isHeld = true;
        onDragBegin();
    }

    public void OnDrag(PointerEvent e)
    {
        if (!_isHeld || radius <= 0) return;
        var offset = WorldPoint.ToLocal(Rect, e.Position);
        position = offset / MathF.Max(radius, offset.Length());
        thumb.Position = Rect.ToWorld((position * radius).WithZ());
    }

    public void OnEndDrag(PointerEvent e) => Release();

    protected override void OnDisabled() => Release();

    protected override void OnFrame()
    {
        _sinceReport += Time.Delta;
        while (_sinceReport >= ReportTime)
        {
            _sinceReport -= ReportTime;
            if (position.LengthSquared() >= LeastSquaredLength && this.IsAlive()) onDrag(position.WithZ());
        }
    }

    internal void Release()
    {
        position = Vector2.Zero;
        thumb.Position = Rect.Position;
        if (!_isHeld) return;
        _isHeld = false;
        onDragEnd();
    }
}
