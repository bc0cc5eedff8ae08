namespace Orlexia.Shared;

/// <summary>Short words for the modules' layouts: the house's look, with the modules' own buttons and texts.</summary>
public static class ModuleUi
{
    /// <summary>A label that shows the text of a key in the player's language.</summary>
    public static Label Text(string key, float size, TextStyle? style = null)
    {
        var label = Ui.Text("", size, style);
        label.Owner.Add(new OrlexLocalizationText()).Set(key);
        return label;
    }

    /// <summary>A button with a word on it. Its object is named after the key.</summary>
    public static KButton Button(string key, ButtonColor color = ButtonColor.Green, float width = 540, float height = 170)
    {
        var button = new KButton();
        var word = Theme.ButtonWord("", color, height).FillWidth(height * .22f).Shift(0, height * .04f);
        word.Owner.Add(new OrlexLocalizationText()).Set(key);
        Ui.Box(key, width, height).With([Face(color, height), button, word]);
        return button;
    }

    public static KButton IconButton(string name, string art, ButtonColor color = ButtonColor.Blue) =>
        IconButton(new KButton(), name, art, color);

    public static T IconButton<T>(T button, string name, string art, ButtonColor color) where T : KButton
    {
        Ui.Box(name, 100, 96).With([Face(color, 96), button, Ui.Picture(art, height: 64).Shift(0, 4)]);
        return button;
    }

    /// <summary>Makes the whole rectangle of an object a button.</summary>
    public static T Tappable<T>(this SceneObject area, T button) where T : Control
    {
        area.With([new Image { Visible = false }, button]);
        return button;
    }

    private static Image Face(ButtonColor color, float height)
    {
        var face = new Image("btn-" + color.ToString().ToLowerInvariant());
        face.PixelsPerUnitMultiplier = MathF.Max(1, face.Sprite!.Size.Y / height);
        return face;
    }
}
