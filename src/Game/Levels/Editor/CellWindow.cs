/*
 * Shows the selected cell as a window of buttons and fields, and writes each edit into the cell's
 * own lists and values. Build makes the fixed frame once and leaves it hidden; Show fills in the
 * texts and builds the layer rows anew. Buttons made by Edit change the data first and then have
 * the editor redraw. The rows hold indices from the time they were built, so after a list has
 * changed they match it again only once Show has rebuilt them.
 */
using static Runtime.LevelEditing.EditorWidgets;

namespace Runtime.LevelEditing;

/// <summary>Edits the selected cell: its kind, its movement, its place and its layers. Every change is made in the cell at once.</summary>
internal sealed class CellWindow : Component, INeedsRect
{
    private const float Width = 920, Height = 1380, Inner = 860, ItemWidth = 230, ItemHeight = 290, Spacing = 14;
    private const int ItemsInARow = 3;

    private readonly Label _title = Caption("", 46).Top(90).FillWidth(30);
    private readonly SceneObject _layers = Ui.Column("Layers", Spacing);
    private RuntimeLevelEditor _editor = null!;
    private SimpleTextButton _cellType = null!, _moveType = null!;

    /// <summary>
    /// Needs a selected cell; without one, the first use of the result throws.
    /// </summary>
    private CellInfo Cell => _editor.SelectedCell!;
    /// <summary>
    /// A cell without a list gets an empty one on first reading, so merely showing the cell can
    /// write to it.
    /// </summary>
    private List<ItemsInLayerCell> Layers => Cell.itemsLayer ??= [];

    public static CellWindow Build(RuntimeLevelEditor editor)
    {
        // The window must exist before its buttons, whose actions look up Cell at each click and
        // so serve whichever cell is selected then.
        var window = new CellWindow { _editor = editor };
        window._cellType = window.Edit("Cell Type", 520, () => window.Cell.cellType = Next(window.Cell.cellType));
        window._moveType = window.Edit("Move Type", 520, () => window.Cell.moveType = Next(window.Cell.moveType));
        Ui.Box("Cell Editor", Width, Height).At(0, 60).With([
            window,
            new Image { Color = WindowColor },
            Ui.Text("Cell Editor", 34).Top(24),
            window._title,
            Line("Cell Type", window._cellType.Owner).Top(170),
            Line("Move Type", window._moveType.Owner).Top(270),
            Line("Move Cell", Ui.Row("Arrows", 12).With([
                window.Arrow("↑", 0, 1), window.Arrow("←", -1, 0), window.Arrow("→", 1, 0), window.Arrow("↓", 0, -1),
            ])).Top(370),
            Caption("Item Layers").FillWidth(30).Top(480),
            Ui.Scroll(window._layers, Inner, 590).Top(540),
            window.Edit("Add New Layer", Inner, () => window.Layers.Add(new() { items = [] })).Bottom(142),
            Ui.Row("Buttons", 16).Bottom(24).With([
                Button("Reset", 276, editor.ResetCell, ButtonColor.Amber),
                Button("Delete Cell", 276, editor.DeleteCell, ButtonColor.Red),
                Button("Close", 276, () => editor.SelectCell(null), ButtonColor.Green),
            ]),
        ]).Off();
        return window;
    }

    /// <summary>Null hides the window.</summary>
    public void Show(CellInfo? cell)
    {
        Owner.SetActive(cell != null);
        // Runs for null as well, so a hidden window keeps no rows of an earlier cell.
        Empty(_layers);
        if (cell == null) return;
        _title.Text = $"Editing Cell ({cell.posX}, {cell.posY})";
        _cellType.Label!.Text = cell.cellType.ToString();
        _moveType.Label!.Text = cell.moveType.ToString();
        // Layers reads the editor's selected cell, not the argument, so both must be the same cell
        // when Show is called.
        for (var i = 0; i < Layers.Count; i++) _layers.Add(Layer(i));
    }

    /// <summary>
    /// Steps to the following enum value and wraps round: with three values, index 2 gives (2 + 1)
    /// % 3 = 0. An undefined value has index -1 and so leads to the first.
    /// </summary>
    private static T Next<T>(T value) where T : struct, Enum
    {
        var all = Enum.GetValues<T>();
        return all[(Array.IndexOf(all, value) + 1) % all.Length];
    }

    private static SceneObject Line(string name, SceneObject control) =>
        Ui.Box(name + " line", Inner, 90).With([Caption(name), control.Right()]);

    private SimpleTextButton Arrow(string sign, int x, int y) => Button(sign, 121, () => _editor.MoveCell(x, y), height: 88);

    private SimpleTextButton Edit(string text, float width, Action change, ButtonColor color = ButtonColor.Blue, float height = 88) =>
        Button(text, width, () =>
        {
            change();
            _editor.Redraw();
        }, color, height);

    private SceneObject Layer(int index)
    {
        // The indent leaves room for the "+" button, which ends at 12 + 88 = 100. Three items then
        // end at 110 + 2 * 244 + 230 = 828, within the 860 of the row.
        const float Head = 96, Indent = 110;
        var items = Layers[index].items ??= [];
        // Rounds up: four items give (4 + 2) / 3 = 2 rows. An empty layer still gets one row, so
        // that the "+" button fits.
        var rows = Math.Max(1, (items.Count + ItemsInARow - 1) / ItemsInARow);
        var layer = Ui.Box($"Layer {index}", Inner, Head + rows * (ItemHeight + Spacing)).With([
            new Image { Color = BoxColor },
            Caption($"Layer {index}").FillWidth(16).Top(22),
            Edit("Remove Layer", 300, () => Layers.RemoveAt(index), ButtonColor.Red, 76).Top(10).Right(12),
            Edit("+", 88, () => items.Insert(0, ItemsInLayerCell.Vacant), ButtonColor.Green).Top(Head + 90).Left(12),
        ]);
        for (var i = 0; i < items.Count; i++)
        {
            // Item 4 lands in row 1, column 1, which is 110 + 244 = 354 from the left and 96 + 304
            // = 400 from the top.
            var (row, column) = Math.DivRem(i, ItemsInARow);
            layer.Add(Item(items, i).Left(Indent + column * (ItemWidth + Spacing)).Top(Head + row * (ItemHeight + Spacing)));
        }
        return layer;
    }

    private SceneObject Item(List<int> items, int index)
    {
        var picture = Ui.Icon(110).Top(92);
        // Nine characters cannot exceed 999999999, which an int still holds.
        var field = Field("Value", ItemWidth - 20, maxLength: 9).Top(10);
        // Set before the handler is attached, so filling the field cannot count as an edit.
        field.Text = items[index].ToString();
        field.Edited = text =>
        {
            // Text that is no number, such as an empty field or a lone minus, leaves the last
            // valid id in the list.
            if (!int.TryParse(text, out var id)) return;
            items[index] = id;
            ShowItem(picture, id);
            // Asks for the grid alone, because a rebuild through Show would destroy the very field
            // being edited.
            _editor.RedrawGrid();
        };
        ShowItem(picture, items[index]);
        return Ui.Box($"Item {index}", ItemWidth, ItemHeight).With([
            new Image { Color = WindowColor },
            field,
            picture,
            Edit("Remove", ItemWidth - 20, () => items.RemoveAt(index), ButtonColor.Red, 72).Bottom(8),
        ]);
    }

    private static void ShowItem(Image picture, int id)
    {
        picture.Sprite = ItemSpriteManager.GetSprite(id);
        // An id without a sprite shows as black; white leaves a sprite's own colours unchanged.
        picture.Color = picture.Sprite == null ? Color.Black : Color.White;
    }
}
