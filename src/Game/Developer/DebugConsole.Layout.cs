/*
 * Builds the console's visible parts: the window around the list of options, and the headings,
 * rows and button grids that fill it. Lay runs once, after the first filling; later fillings swap
 * the list's children and leave this frame alone.
 */
namespace LiveOps;

public sealed partial class DebugConsole
{
    private const float Width = 980, RowHeight = 90, FieldWidth = 380, FieldHeight = 80, BannerRoom = 180;

    private void Lay(SceneObject list)
    {
        var close = Theme.CloseButton().Top(30).Right(30);
        close.Clicked += () => Owner.Destroy();
        Ui.Box("Console").With(
            this,
            Theme.Shade(.94f),
            Ui.Text("DEVELOPER OPTIONS", 60, TextStyle.Title).Top(50),
            Ui.Scroll(list, Width, 1).FillHeight(BannerRoom, 170),
            close);
    }

    private static Label Heading(string text) => Ui.Text(text, 46, TextStyle.Gold).Width(Width);

    /// <summary>
    /// The name takes the left and stops short of the field, whose width plus margin is kept free
    /// on the right. A text field also gets a cell picture and its own label inside a box; switches
    /// and buttons keep the size they came with.
    /// </summary>
    private static SceneObject Row(string name, Component field)
    {
        var label = Ui.Text(name, 36).FillWidth(20, FieldWidth + 20);
        label.Align = TextAlign.Left;
        if (field is TextField { Label: { } text })
            Ui.Box(field, FieldWidth, FieldHeight).Owner.With(new Image("cell"), text.FillWidth(20));
        else if (field is Label) field.Width(FieldWidth);
        return Ui.Box(name, Width, RowHeight).With(label, field.Right(20).Named("Value"));
    }

    private static SceneObject Buttons(IEnumerable<SimpleTextButton> buttons)
    {
        // Two cells of 470 and a gap of 20 make 960, which fits the width of 980.
        var grid = new SceneObject("Buttons")
        {
            new GridLayout { Columns = 2, CellSize = new(Width / 2 - 20, 110), Spacing = new(20, 14) },
            new FitContent(),
        };
        foreach (var button in buttons) grid.Add(button);
        return grid;
    }

    private static SimpleTextButton Button(string name, Action press)
    {
        var button = Theme.Button(name, ButtonColor.Violet, Width / 2 - 20, 110);
        button.Label!.MinSize = .5f; // the name of a member is one long word
        button.Clicked += press;
        return button;
    }
}
