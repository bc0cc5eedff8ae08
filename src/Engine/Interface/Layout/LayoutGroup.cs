namespace Engine;

/// <summary>
/// Places its children each time something changes, once a frame after the late hooks, or at once by
/// <see cref="Rebuild"/>. Children whose own switch is off are skipped. Widths are settled before heights are asked
/// for, because texts grow taller as they get narrower.
/// </summary>
public abstract class LayoutGroup : Component, INeedsRect
{
    [NotCopied] private readonly List<UiRect> _items = [];
    private Insets _padding;
    private Alignment _alignment = Alignment.MiddleCenter;

    public Insets Padding { get => _padding; set => Set(ref _padding, value); }
    /// <summary>Where the children stand when there is space to spare.</summary>
    public Alignment Alignment { get => _alignment; set => Set(ref _alignment, value); }

    /// <summary>The size that the children need, padding included.</summary>
    protected internal abstract float Measure(Axis axis);
    /// <summary>Sizes and places the children along one axis; the group's own size is settled by now.</summary>
    protected internal abstract void Place(Axis axis);

    /// <summary>Lays out the subtree at once, for code that reads sizes right after a change.</summary>
    public void Rebuild() => LayoutQueue.Rebuild(Rect);

    protected internal override void OnEnabled() => LayoutQueue.Add(Rect);

    /// <summary>The children that take part, in their order.</summary>
    protected IReadOnlyList<UiRect> Items
    {
        get
        {
            _items.Clear();
            foreach (var child in Owner.ChildList)
                if (child is { ActiveSelf: true, IsDestroyed: false, Transform: UiRect rect }
                    && child.Get<LayoutSize>() is not { Ignore: true })
                    _items.Add(rect);
            return _items;
        }
    }

    /// <summary>The size that a child or its content asks for, else the given one, else its current size.</summary>
    protected static float SizeOf(UiRect child, Axis axis, float? otherwise = null) => ContentSize.Asked(child, axis, otherwise);

    protected static float PaddingAlong(Insets padding, Axis axis) => axis == Axis.Horizontal ? padding.Horizontal : padding.Vertical;

    /// <summary>The space for children along an axis, without the padding.</summary>
    protected float RoomAlong(Axis axis) => Rect.Size[(int)axis] - PaddingAlong(_padding, axis);

    /// <summary>Puts a child at a distance from the left, or from the top, padding not counted in.</summary>
    protected void Put(UiRect child, Axis axis, float distance, float size)
    {
        var area = Rect.LocalArea;
        if (axis == Axis.Horizontal) child.Put(axis, area.X + _padding.Left + distance, size);
        else child.Put(axis, area.Max.Y - _padding.Top - distance - size, size);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        if (Owner != null) LayoutQueue.Add(Rect);
    }
}
