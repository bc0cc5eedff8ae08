using Runtime.Gameplay;

namespace Runtime.UI;

/// <summary>What the head of the game screen is made of.</summary>
internal static class HeadParts
{
    public const float CounterHeight = 70;
    private const float Touch = 96;
    /// <summary>The row's lower edge in the stall's picture.</summary>
    private const float Foot = 86;

    /// <summary>
    /// The world's height under what hangs over the boxes. In a wide window the head stands beside the stall, so that is the window's edge.
    /// </summary>
    public static float Edge => StallView.HeightOf(StallView.IsWide ? StallView.Top : StallView.Top + Foot);

    /// <summary>An amount behind its icon, also on a very short plate.</summary>
    public static ImageWithTextLabel Counter(string icon, string text = "")
    {
        var counter = new ImageWithTextLabel();
        Ui.Box(icon, 170, CounterHeight).With([
            counter,
            new Image("pill"),
            counter.label = Ui.Text(text, 36, TextStyle.Counter).FillWidth(70, 10).Shift(0, 2),
            counter.image = Ui.Picture(icon, 74).Left(-5).Shift(0, 1),
        ]);
        return counter;
    }

    /// <summary>A blue button, with a field for fingers that is larger than its picture.</summary>
    public static JustButton Button(string icon)
    {
        var button = Theme.IconButton(icon, ButtonColor.Blue, 90, 80);
        button.Owner.With([Ui.Box(new Image { Visible = false }, Touch, Touch)]);
        return button;
    }
}
