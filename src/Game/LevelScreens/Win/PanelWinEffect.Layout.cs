/*
 * Assembles the win celebration as one tree of scene objects and keeps the confetti in a field,
 * switched off, because the class's timed routine turns it on only .7 seconds after the panel is
 * enabled.
 */
namespace Runtime.UI;

public sealed partial class PanelWinEffect
{
    private SceneObject _confettis = null!;

    public static SceneObject Build()
    {
        var panel = new PanelWinEffect();
        var bear = Ui.Box(new UiFigure("bear", "Appear_2") { FirstLoops = false, Unscaled = true }, 760, 800);
        return Ui.Box(nameof(PanelWinEffect)).With([
            panel,
            Theme.NightRays(1700).At(0, 150),
            Ui.Picture("light-pool", 1300, 1100).At(0, 120),
            panel._confettis = Theme.Confetti().Off(),
            // his waist stays behind the ribbon when he jumps
            Ui.Box("Window", 1000, 960).At(0, 200).With([new ClipRect(), bear.At(10, -70)]),
            Theme.Ribbon("", 1040).At(0, -240).Localize(LocalizationCommon.Congratulation),
        ]);
    }
}
