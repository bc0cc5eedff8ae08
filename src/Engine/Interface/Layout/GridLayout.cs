/*
 * Arranges a group's items row by row in equal cells. Measure and Place handle one axis per call
 * and share CellsInLine and Length. Without fixed columns, vertical results also depend on the
 * horizontal room, so width must be settled before height.
 */
namespace Engine;

/// <summary>Children in lines of equal cells. The alignment also places a last line that is not full.</summary>
public class GridLayout : LayoutGroup
{
    private Vector2 _cell = new(100), _spacing;
    private int _columns;

    public Vector2 CellSize { get => _cell; set => Set(ref _cell, value); }
    public Vector2 Spacing { get => _spacing; set => Set(ref _spacing, value); }
    /// <summary>Cells in a line; 0 takes as many as fit.</summary>
    public int Columns { get => _columns; set => Set(ref _columns, value); }

    /// <summary>
    /// Room 320, cell 100 and spacing 10 give 330.01 / 110, so 3 cells; the .01 absorbs rounding.
    /// At least 1 keeps divisions by this count valid.
    /// </summary>
    private int CellsInLine => _columns > 0 ? _columns
        : Math.Max(1, (int)((RoomAlong(Axis.Horizontal) + _spacing.X + .01f) / MathF.Max(1, _cell.X + _spacing.X)));

    protected internal override float Measure(Axis axis)
    {
        var count = Items.Count;
        var inLine = CellsInLine;
        return PaddingAlong(Padding, axis)
            + Length(axis, axis == Axis.Horizontal ? Math.Min(count, inLine) : (count + inLine - 1) / inLine);
    }

    protected internal override void Place(Axis axis)
    {
        var items = Items;
        var inLine = CellsInLine;
        var room = RoomAlong(axis);
        var lines = (items.Count + inLine - 1) / inLine;
        for (var i = 0; i < items.Count; i++)
        {
            var line = i / inLine;
            // Of 7 items in lines of 3, the last line has 1 place, so it is aligned by its own
            // length.
            var (place, places) = axis == Axis.Vertical ? (line, lines)
                : (i % inLine, Math.Min(inLine, items.Count - line * inLine));
            var start = (room - Length(axis, places)) * Alignment.Before(axis);
            Put(items[i], axis, start + place * (_cell[(int)axis] + _spacing[(int)axis]), _cell[(int)axis]);
        }
    }

    private float Length(Axis axis, int cells) => cells <= 0 ? 0 : cells * _cell[(int)axis] + (cells - 1) * _spacing[(int)axis];
}
