namespace Toolkit;

/// <summary>
/// Factories for the game's shared look. Every screen is built from them, so a change of style is one change. Each returns the
/// component that matters, ready to be placed and kept in a field.
/// </summary>
public static partial class Theme
{
    /// <summary>Green buttons of at least this height are lettered like the play button.</summary>
    private const float MainButtonHeight = 150;

    /// <summary>A button with a word, and pictures before or behind it. Pictures are as high as the button lets them.</summary>
    public static SimpleTextButton Button(string text, ButtonColor color = ButtonColor.Green, float width = 420, float height = 140,
        string? before = null, string? behind = null)
    {
        var button = new SimpleTextButton { imgOnOffSwap = true, imgOff = Art.Get("btn-grey") };
        var word = ButtonWord(text, color, height, standsAlone: before == null && behind == null);
        // The green outline of a main button would glow on the grey of an inactive one.
        button.labelMatOnOffSwap = word.Style == TextStyle.Play;
        button.labelMatOn = TextStyle.Play;
        button.labelMatOff = TextStyle.Button;
        ButtonBox(text, color, width, height).With([
            button,
            Face(height).With([
                new RowLayout { Spacing = height * .12f },
                before == null ? null : Ui.Picture(before, height: height * .62f),
                word,
                behind == null ? null : Ui.Picture(behind, height: height * .56f),
            ]),
        ]);
        return button;
    }

    /// <summary>The lettering for a button of this colour and height. A word without pictures beside it is larger.</summary>
    public static Label ButtonWord(string text, ButtonColor color, float height, bool standsAlone = true)
    {
        var isMain = standsAlone && color == ButtonColor.Green && height >= MainButtonHeight;
        var word = Ui.Text(text, height * (standsAlone ? .5f : .44f), isMain ? TextStyle.Play : TextStyle.Button);
        word.MinSize = .6f;
        return word;
    }

    /// <summary>A button with a picture.</summary>
    public static JustButton IconButton(string art, ButtonColor color = ButtonColor.Blue, float width = 104, float height = 98)
    {
        var button = new JustButton { imgOnOffSwap = true, imgOff = Art.Get("btn-grey") };
        ButtonBox(art, color, width, height).With([button, Face(height).With([Ui.Picture(art, height: height * .68f)])]);
        return button;
    }

    /// <summary>The close button of a popup, for its upper right corner.</summary>
    public static JustButton CloseButton(float width = 112, float height = 106) =>
        IconButton("icon-close", ButtonColor.Red, width, height).Named("Close");

    /// <summary>The button of a screen that a tap anywhere closes. It clicks like any other, but does not bounce.</summary>
    public static JustButton TapAnywhere() => new() { scaleBounceEffect = false };

    private static SceneObject ButtonBox(string name, ButtonColor color, float width, float height) =>
        Ui.Box(name, width, height).With([new Image("btn-" + color.ToString().ToLowerInvariant())]);

    /// <summary>The upper surface of a button, without the lip below.</summary>
    private static SceneObject Face(float height) =>
        Ui.Box("Face").Fill(new Insets(height * .2f, height * .14f, height * .2f, height * .06f));
}
