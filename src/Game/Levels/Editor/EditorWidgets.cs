namespace Runtime.LevelEditing;

/// <summary>The plain widgets that the level editor is made of.</summary>
internal static class EditorWidgets
{
    public static readonly Color WindowColor = new(.17f, .17f, .19f), BoxColor = new(.27f, .27f, .3f);

    public static SimpleTextButton Button(string text, float width, Action press, ButtonColor color = ButtonColor.Blue, float height = 100)
    {
        var button = Theme.Button(text, color, width, height).Named(text);
        button.Label!.FontSize = text.Length > 1 ? 32 : 52;
        button.Clicked += press;
        return button;
    }

    public static TextField Field(string name, float width, int maxLength)
    {
        var label = Ui.Text("", 38, TextStyle.Body).FillWidth(20);
        label.MinSize = .4f;
        var field = new TextField { Label = label, MaxLength = maxLength };
        Ui.Box(name, width, 76).With([field, new Image("cell"), label]);
        return field;
    }

    public static Label Caption(string text, float size = 38)
    {
        var label = Ui.Text(text, size);
        label.Align = TextAlign.Left;
        return label;
    }

    /// <summary>Hides the children at once, for they are destroyed only at the end of the frame.</summary>
    public static void Empty(SceneObject parent)
    {
        foreach (var child in parent.Children.ToArray()) child.Off().Destroy();
    }
}
