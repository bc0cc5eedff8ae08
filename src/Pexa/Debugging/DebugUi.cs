namespace Pexa;

/// <summary>The plain look of the SDK's debug screens, which cannot use the game's theme.</summary>
internal static class DebugUi
{
    public static readonly Color Ground = "#12151C", Card = "#1F2530", Blue = new(.12f, .28f, .48f), Red = new(.8f, .2f, .2f);
    public static readonly Color Green = new(.2f, .6f, .2f), Cyan = new(0, 1, 1), Yellow = new(1, .92156863f, .015686275f);

    private static readonly TextStyle s_bold = TextStyle.Body with { Fill = Color.White };
    private static readonly TextStyle s_regular = s_bold with { Weight = FontWeight.Regular };

    public static Label Text(string name, string text, float size, bool bold = false, TextAlign align = TextAlign.Left)
    {
        var label = Ui.Text(text, size, bold ? s_bold : s_regular).Named(name);
        label.Align = align;
        return label;
    }

    public static Label Tinted(this Label label, Color color)
    {
        label.Color = color;
        return label;
    }

    public static Button Button(string name, string text, Color color, float width, float height, float textSize)
    {
        var button = new Button();
        var label = Text("Label", text, textSize, bold: true, TextAlign.Center).Fill(4);
        Ui.Box(name, width, height).With(new Image { Color = color }, button, label);
        return button;
    }

    /// <summary>Stretches its children to its own width, and is as high as they are together.</summary>
    public static SceneObject List(string name, float spacing, Insets padding = default) => Ui.Box(name, 1, 1).With(
        new ColumnLayout { Spacing = spacing, Padding = padding, FillAcross = true, Alignment = Alignment.UpperLeft },
        new FitContent { Width = false });

    /// <summary>Children side by side, as high as the highest.</summary>
    public static SceneObject Row(string name, float spacing, Alignment alignment = Alignment.MiddleLeft) =>
        Ui.Box(name, 1, 1).With(new RowLayout { Spacing = spacing, Alignment = alignment }, new FitContent { Width = false });

    /// <summary>Fills its parent: a title and a close button above a list that scrolls.</summary>
    public static SceneObject Page(string name, Label title, SceneObject list, out Button close)
    {
        const float Margin = 30, BarHeight = 130;
        close = Button("Close", "CLOSE", Red, 200, 84, 36).Top(24).Right(Margin);
        var scroll = Ui.Scroll(list.FillWidth(), 1, 1).FillWidth(Margin).FillHeight(Margin, BarHeight);
        return Ui.Box(name).With(new Image { Color = Ground }, title.Tinted(Cyan).Height(84).Top(24).FillWidth(Margin, 250), close, scroll);
    }

    public static Label Heading(string text) => Text("Heading", text, 36, bold: true).Tinted("#9FB2C8");
}
