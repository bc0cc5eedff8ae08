namespace Engine;

/// <summary>Children one after the other; <see cref="RowLayout"/> and <see cref="ColumnLayout"/> say which way.</summary>
public abstract class LineLayout(Axis along) : LayoutGroup
{
    private float _spacing;
    private bool _fillAcross, _fillAlong;

    /// <summary>The space between neighbours; negative lets them overlap.</summary>
    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }
    /// <summary>Stretches every child over the whole breadth of the line.</summary>
    public bool FillAcross { get => _fillAcross; set => Set(ref _fillAcross, value); }
    /// <summary>Shares leftover space among the children, as if each were flexible.</summary>
    public bool FillAlong { get => _fillAlong; set => Set(ref _fillAlong, value); }

    protected internal override float Measure(Axis axis)
    {
        var sum = 0f;
        var largest = 0f;
        var items = Items;
        foreach (var child in items)
        {
            var size = SizeOf(child, axis);
            sum += size;
            largest = MathF.Max(largest, size);
        }
        return PaddingAlong(Padding, axis) + (axis == along ? sum + Spacing * Math.Max(0, items.Count - 1) : largest);
    }

    protected internal override void Place(Axis axis)
    {
        if (axis == along) PlaceAlong(axis);
        else PlaceAcross(axis);
    }

    private void PlaceAlong(Axis axis)
    {
        var items = Items;
        var free = RoomAlong(axis) - Spacing * (items.Count - 1);
        var weights = 0f;
        var texts = 0f;
        foreach (var child in items)
        {
            var size = SizeAlong(child, axis);
            free -= size;
            weights += WeightOf(child, axis);
            if (ContentSize.IsText(child)) texts += size;
        }
        var share = weights > 0 ? MathF.Max(0, free) / weights : 0;
        var squeeze = free < 0 && texts > 0 ? MathF.Max(.2f, 1 + free / texts) : 1;
        if (squeeze < 1) free += texts * (1 - squeeze);
        var at = share > 0 ? 0 : free * Alignment.Before(axis);
        foreach (var child in items)
        {
            var size = SizeAlong(child, axis) * (ContentSize.IsText(child) ? squeeze : 1) + WeightOf(child, axis) * share;
            Put(child, axis, at, size);
            at += size + Spacing;
        }
    }

    private void PlaceAcross(Axis axis)
    {
        var room = RoomAlong(axis);
        foreach (var child in Items)
        {
            var size = FillAcross || FlexibleOf(child, axis) > 0 ? room : SizeOf(child, axis);
            if (size > room && ContentSize.IsText(child)) size = room;
            Put(child, axis, (room - size) * Alignment.Before(axis), size);
        }
    }

    /// <summary>
    /// A child's size along the line. Where space is shared out, its current size is only the last result and does not count.
    /// </summary>
    private float SizeAlong(UiRect child, Axis axis) => FillAlong ? SizeOf(child, axis, otherwise: 0) : SizeOf(child, axis);
    private float WeightOf(UiRect child, Axis axis) => MathF.Max(FillAlong ? 1 : 0, FlexibleOf(child, axis));
    private static float FlexibleOf(UiRect child, Axis axis) => child.Owner.Get<LayoutSize>()?.Flexible[(int)axis] ?? 0;
}

/// <summary>Children side by side, from left to right.</summary>
public class RowLayout() : LineLayout(Axis.Horizontal);

/// <summary>Children below each other, from top to bottom.</summary>
public class ColumnLayout() : LineLayout(Axis.Vertical);
