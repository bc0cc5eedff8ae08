namespace Vantle.UI;

/// <summary>A row whose first and last child touch the padding, with equal gaps between all. Children that are too wide overlap.</summary>
public sealed class EdgeAlignedHorizontalLayoutGroup : RowLayout
{
    private bool _childControlWidth;

    /// <summary>True gives each child the width that it asks for; false leaves it the one it has.</summary>
    public bool childControlWidth { get => _childControlWidth; set => Set(ref _childControlWidth, value); }

    /// <summary>Spreads the children now. Spacing and alignment play no part in this.</summary>
    public void SetLayoutHorizontal()
    {
        var children = Items;
        var gap = (RoomAlong(Axis.Horizontal) - children.Sum(WidthOf)) / Math.Max(1, children.Count - 1);
        var x = 0f;
        foreach (var child in children)
        {
            var width = WidthOf(child);
            Put(child, Axis.Horizontal, x, width);
            x += width + gap;
        }
    }

    protected override void Place(Axis axis)
    {
        if (axis == Axis.Horizontal) SetLayoutHorizontal();
        else base.Place(axis);
    }

    private float WidthOf(UiRect child) => childControlWidth ? SizeOf(child, Axis.Horizontal) : child.Width;
}
