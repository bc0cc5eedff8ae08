namespace Toolkit;

public static partial class Theme
{
    /// <summary>
    /// A popup with frame, title ribbon and close button. The parts lie in the frame, whose paper begins 44 from its edges and 120
    /// below its top.
    /// </summary>
    /// <example><code>Theme.Popup(new PausePanel(), "PAUSE", 900, 1000, [_resume = Theme.Button("RESUME").Bottom(110)])</code></example>
    public static T Popup<T>(T panel, string title, float width, float height, params ReadOnlySpan<UiPart> parts) where T : PanelController
    {
        var close = CloseButton().Top(-84).Right(-44);
        panel.btnBack = close;
        Ui.Box(panel.GetType().Name).With([panel, Frame(width, height).With(parts).With([Ribbon(title, width + 60).Top(-66), close])]);
        close.Owner.Add(new PopIn { Delay = .16f });
        return panel;
    }

    /// <summary>The frame alone; it pops in whenever it is shown.</summary>
    public static SceneObject Frame(float width, float height) =>
        Ui.Box("Frame", width, height).With([new Image("popup-frame"), new PopIn { From = .7f }]);

    /// <summary>Darkens all that lies behind it, as panels do, and keeps taps from it.</summary>
    public static Image Shade(float alpha = .8f) => new() { Color = PanelRoot.DimmerColor.WithAlpha(alpha) };

    /// <summary>A title on red cloth.</summary>
    public static Image Ribbon(string title, float width = 900)
    {
        var cloth = Ui.Box(new Image("ribbon") { PixelsPerUnitMultiplier = .8f }, width, 175).Named("Ribbon");
        var words = Ui.Text(title, 76, TextStyle.Title).Height(110).Shift(0, 21).FillWidth(120);
        cloth.Owner.With([new PopIn { Delay = .08f }, words]);
        return cloth;
    }

    /// <summary>Light that turns behind a prize. It runs from gold to pink, as yellow alone turns brown on the night.</summary>
    public static Image Rays(float size = 1200) => Ui.Box(new Beams("ray-night") { CatchesPointer = false }, size, size).Named("Rays");

    /// <summary>Confetti from two cannons, and a short rain of it afterwards, over the whole parent.</summary>
    public static SceneObject Confetti() => Ui.Box("Confetti").With([
        Paper(Effects.Confetti with { Direction = 68 }).Left(-20).Bottom(420),
        Paper(Effects.Confetti with { Direction = 112 }).Right(-20).Bottom(420),
        Paper(Effects.ConfettiRain).Top(-40),
    ]);

    private static UiParticles Paper(ParticleStyle style) => Ui.Box(new UiParticles(style) { Unscaled = true }, 1, 1);
}
