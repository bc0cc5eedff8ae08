/*
 * Draws the editor's working record as a scrolling board of squares and turns taps into opening or
 * adding a cell. The editor calls Show when it redraws; Show works out the bounds from the cells,
 * lays new squares only when those bounds have changed, then recolours and relabels the squares it
 * has. Bounds and squares are kept between calls, while cells are looked up afresh in the editor's
 * record for drawing and for taps.
 */
using Runtime.Config;

namespace Runtime.LevelEditing;

/// <summary>The level as squares, with a free border around its cells. A cell opens at a tap; an empty square gets a cell.</summary>
internal sealed class LevelGrid : Component, INeedsRect
{
    private const float Width = 1020, Gap = 3;
    private const int LeastSquares = 6, MainBoardRows = 6;
    private static readonly Color s_empty = new(.35f, .35f, .35f), s_invalid = new(1, 0, 0);

    private readonly SceneObject _content = Ui.Box("Squares", Width, 1);
    private readonly Dictionary<(int X, int Y), (Image Ground, Label Text)> _squares = [];
    private RuntimeLevelEditor _editor = null!;
    private ScrollView _scroll = null!;
    /// <summary>
    /// All zeros until the first Show. Span gives at least six squares, so that call finds a
    /// difference and lays the board.
    /// </summary>
    private (int Left, int Right, int Bottom, int Top) _bounds;

    private int Columns => _bounds.Right - _bounds.Left + 1;
    /// <summary>
    /// Six columns give squares of 170, ten give 102. The bounds must be set before this is read.
    /// </summary>
    private float Side => Width / Columns;

    public static LevelGrid Build(RuntimeLevelEditor editor)
    {
        var grid = new LevelGrid { _editor = editor };
        grid._scroll = Ui.Scroll(grid._content, Width, 1).Named("Grid");
        grid._scroll.Owner.Add(grid);
        return grid;
    }

    public void ScrollToTop() => _scroll.Position = Vector2.UnitY;

    public void Show(LevelInfo level)
    {
        // Cells too far out do not stretch the bounds, or a single stray one could call for a huge
        // number of squares.
        var near = level.cells.FindAll(LevelCheck.IsNear);
        var (left, right) = Span(near.ConvertAll(static cell => cell.posX));
        var (bottom, top) = Span(near.ConvertAll(static cell => cell.posY));
        if (_bounds != (left, right, bottom, top))
        {
            _bounds = (left, right, bottom, top);
            LaySquares();
        }
        foreach (var ((x, y), (ground, text)) in _squares)
        {
            var cell = ShownCell(x, y);
            ground.Color = cell == null ? s_empty : CellUtils.IsCellDataValid(cell) ? CellUtils.GetCellColor(cell.cellType) : s_invalid;
            text.Text = cell == null ? $"{x},{y}" : LabelOf(cell);
            text.FontSize = Side / (cell == null ? 3.6f : 2.6f);
        }
    }

    private static (int Low, int High) Span(List<int> places)
    {
        // Without near cells the board still has six squares each way, -2 to 3.
        if (places.Count == 0) return (-2, 3);
        var low = places.Min() - 1;
        // Cells at 0 to 2 give low -1 and high max(3, 4) = 4, which is six squares; cells at 0 to
        // 7 give -1 to 8.
        return (low, Math.Max(places.Max() + 1, low + LeastSquares - 1));
    }

    private static string LabelOf(CellInfo cell) =>
        CellUtils.GetCellLetter(cell.cellType) + (CellUtils.GetMoveTypeIcon(cell.moveType) is { Length: > 0 } icon ? "\n" + icon : "");

    /// <summary>Cells that lie too far out are found on the border.</summary>
    private CellInfo? CellAt(int x, int y) => _editor.TempLevelData.cells.Find(cell =>
        Math.Clamp(cell.posX, _bounds.Left, _bounds.Right) == x && Math.Clamp(cell.posY, _bounds.Bottom, _bounds.Top) == y);

    /// <summary>Beyond the main board only falling and upright-moving cells are seen.</summary>
    private CellInfo? ShownCell(int x, int y) =>
        CellAt(x, y) is { } cell && (y is >= -MainBoardRows and <= MainBoardRows || cell.IsFalling || cell.IsMovingVertical) ? cell : null;

    private void LaySquares()
    {
        EditorWidgets.Empty(_content);
        _squares.Clear();
        _content.Height((_bounds.Top - _bounds.Bottom + 1) * Side).Top();
        // Rows run downwards from the highest y: with Top at 4, row 4 has offset 0 and row 2 lies
        // two sides below it.
        for (var y = _bounds.Top; y >= _bounds.Bottom; y--)
            for (var x = _bounds.Left; x <= _bounds.Right; x++)
                _content.Add(Square(x, y).Left((x - _bounds.Left) * Side).Top((_bounds.Top - y) * Side));
    }

    private SceneObject Square(int x, int y)
    {
        var ground = new Image();
        var text = Ui.Text("").Fill();
        text.Overflow = true;
        _squares[(x, y)] = (ground, text);
        // The handler keeps the coordinates, not a cell, so the square stays right when cells are
        // replaced or removed.
        return Ui.Box($"{x},{y}", Side - Gap, Side - Gap).With([ground, new Button { Clicked = () => Press(x, y) }, text]);
    }

    /// <summary>A cell that is not shown opens too: otherwise it could never get its movement, and each tap would add another.</summary>
    private void Press(int x, int y)
    {
        // AddCell redraws. With cells at 0 to 2, adding a near one at column 4 moves the right
        // bound from 4 to 5, so a free border remains.
        if (CellAt(x, y) is { } cell) _editor.SelectCell(cell);
        else _editor.AddCell(x, y);
    }
}
