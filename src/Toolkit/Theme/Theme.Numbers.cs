namespace Toolkit;

public static partial class Theme
{
    /// <summary>An amount on a plate with its icon: coins, lives. A plus button may hang at its right end.</summary>
    public static ImageWithTextLabel Counter(string icon, string text = "", float width = 256, JustButton? plus = null)
    {
        var counter = new ImageWithTextLabel();
        Ui.Box(icon, width, 76).With([
            counter,
            new Image("pill"),
            counter.label = Ui.Text(text, 40, TextStyle.Counter).FillWidth(78, plus == null ? 22 : 70).Shift(0, 2),
            counter.image = Ui.Picture(icon, 84).Left(-8).Shift(0, 2),
            plus?.Right(4).Shift(0, 2),
        ]);
        return counter;
    }

    /// <summary>The small button of a <see cref="Counter"/>.</summary>
    public static JustButton PlusButton() => IconButton("icon-plus", ButtonColor.Green, 62, 62).Named("Plus");

    /// <summary>A line on a plate: the level, a time.</summary>
    public static ImageWithTextLabel Plate(string text, float width = 280, float height = 82)
    {
        var plate = new ImageWithTextLabel();
        Ui.Box("Plate", width, height).With([
            plate,
            plate.image = new Image("pill"),
            plate.label = Ui.Text(text, height * .56f, TextStyle.Gold).Shift(0, 3).FillWidth(30),
        ]);
        return plate;
    }

    /// <summary>A red dot with a number, for the corner of something.</summary>
    public static ImageWithTextLabel Badge(string text = "!", float size = 66)
    {
        var badge = new ImageWithTextLabel();
        Ui.Box("Badge", size, size).With([
            badge,
            badge.image = new Image("badge") { CatchesPointer = false },
            badge.label = Ui.Text(text, size * .62f, TextStyle.Badge).FillWidth(8).Shift(0, 1),
        ]);
        return badge;
    }

    /// <summary>A bar that fills up from the left, with its number on it.</summary>
    public static ProgressBar Bar(float width = 540, float height = 56)
    {
        var bar = new ProgressBar();
        Ui.Box("Bar", width, height).With([
            bar,
            bar.imgBackground = new Image("bar-back") { CatchesPointer = false, PixelsPerUnitMultiplier = 56 / height },
            bar.imgProgressValue = Ui.Box(new Image("bar-fill")
            {
                CatchesPointer = false,
                Kind = ImageKind.Filled,
                PixelsPerUnitMultiplier = 56 / height,
            }).Fill(height / 7),
            bar.txtValue = Ui.Text("", height * .64f).FillWidth(20),
        ]);
        return bar;
    }
}
