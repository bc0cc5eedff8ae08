namespace Stages;

/// <summary>Gives a stage's window unsafe margins, as a phone has, and draws them as dark bars.</summary>
internal static class Notch
{
    public const float TopHeight = 180;
    private const float FootHeight = 110;

    public static void Show()
    {
        var dark = Color.Black.WithAlpha(.45f);
        Screen.SetUnsafeMargins(new(0, FootHeight * Canvas.ScaleFactor, 0, TopHeight * Canvas.ScaleFactor));
        Scenes.Active.Add(Ui.Screen("Notch", order: 100).With([
            Ui.Box(new Image { Color = dark }, 1, TopHeight).Top().FillWidth(),
            Ui.Box(new Image { Color = dark }, 1, FootHeight).Bottom().FillWidth(),
        ]));
    }
}
