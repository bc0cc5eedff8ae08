namespace Toolkit;

// Popups and panels.
public static partial class Theme
{
    /// <summary>
    /// A panel that takes the whole screen. The ground reaches the window's edges and fades in; the parts lie in a column that is
    /// 1080 wide and as high as the window, under a close button.
    /// </summary>
    /// <example><code>
    /// Theme.FullPanel(panel, Theme.PageGround(), [Theme.Sign("race-sign").Localize(title), panel._info = Theme.InfoButton(), …])
    /// </code></example>
    public static T FullPanel<T>(T panel, SceneObject ground, params ReadOnlySpan<UiPart> parts) where T : PanelController
    {
        var close = CloseButton(100, 96).Top(28).Right(28).Follows(2);
        panel.btnBack = close;
        Ui.Box(panel.GetType().Name).With([
            panel,
            new Image { Visible = false }, // a tap beside the parts must not reach the dimmer, which would close the panel
            ground.With([new FadeIn()]),
            Ui.Box("Content", 1080, 1).FillHeight().With(parts).With([close]),
        ]);
        return panel;
    }

    /// <summary>The ground of pages and of full panels without a picture of their own.</summary>
    /// <param name="lanternsAt">From the top of the screen to the edge that <see cref="Lanterns"/> hang from; null for none.</param>
    public static SceneObject PageGround(float? lanternsAt = 0) => Ui.Box("Ground").With([
        new Image("bg-page") { CatchesPointer = false },
        Ui.Tiles("tile-waves"),
        lanternsAt is { } top ? Lanterns().Top(top) : null,
    ]);

    /// <summary>Lanterns that hang to both sides of the column, where only wide windows show them. Place their upper end.</summary>
    public static SceneObject Lanterns()
    {
        const float first = 800, step = 330;
        var lanterns = Ui.Box("Lanterns", 1, 1);
        for (var i = 0; i < 5; i++)
        {
            var art = i % 2 == 0 ? "lanterns-long" : "lanterns-short";
            var x = first + i * step;
            lanterns.With([Ui.Picture(art).At(-x, 0).Top(-6), Ui.Picture(art).At(x, 0).Top(-6)]);
        }
        return lanterns;
    }

    /// <summary>The dark ground of chests and offers, with rays that turn about a point this high above the middle.</summary>
    public static SceneObject NightGround(float raysY = 0) => Ui.Box("Ground").With([
        new Image("night-ground") { CatchesPointer = false },
        NightRays().At(0, raysY),
        Lanterns().Top(),
    ]);

    /// <summary>The night's dark veil over whatever lies behind a screen.</summary>
    public static Image NightShade() => Ui.Box(new Image("night-shade") { CatchesPointer = false }).Fill(new Insets(0, -200, 0, -200));

    /// <summary>Turning rays with a warm middle, for dark grounds. They wait for the ground's fade, which is costly enough.</summary>
    public static SceneObject NightRays(float size = 2000) => Ui.Box("Rays", size, size).With([
        Ui.Picture("night-glow", size * .73f).Owner.With(new FadeIn { Delay = FadeIn.UsualSeconds }),
        Ui.Box(new Beams("ray-night") { CatchesPointer = false, DegreesPerSecond = SlowTurn, Delay = FadeIn.UsualSeconds }),
    ]);

    /// <summary>An event's sign with its title. It hangs at the top and drops in.</summary>
    public static Image Sign(string art, float titleSize = 72, float width = 820)
    {
        var sign = Ui.Picture(art, width).Named("Sign").Top(14);
        var title = Ui.Text("", titleSize, TextStyle.Title with { Outline = "#3B1430" }).FillWidth(width * .16f).Shift(0, -8);
        sign.Owner.With([new SlideIn { From = new(0, 260) }, title]);
        return sign;
    }

    /// <summary>Opens a panel's rules. It stands in the upper left corner.</summary>
    public static JustButton InfoButton() =>
        IconButton("icon-question", ButtonColor.Blue, 100, 96).Named("Info").Top(28).Left(28).Follows(2);

    /// <summary>A figure that rises from its own lower edge and then rocks. Hide that edge behind a ribbon or a card.</summary>
    /// <param name="art">A "hero-…" picture.</param>
    /// <param name="width">Of the picture.</param>
    /// <param name="order">How many figures rise before this one.</param>
    public static SceneObject Hero(string art, float width, int order = 0)
    {
        const float margin = 60, sunk = 14; // room for the bounce, and for the corners that rocking lifts
        var figure = Ui.Picture(art, width).Pivot(.5f, 0).Bottom(-sunk);
        var height = figure.Rect.Height;
        figure.Owner.With([
            new SlideIn { From = new(0, -height), Seconds = .4f, Delay = .16f + .08f * order },
            new Swaying { Degrees = order % 2 == 0 ? 2 : -2, Period = 2.4f },
        ]);
        var window = Ui.Box("Window").Fill(new Insets(-margin, 0, -margin, -margin)).With([new ClipRect(), figure]);
        return Ui.Box(art, width, height).With([window]);
    }

    /// <summary>An event's host, from pictures on one field, back to front. All of them bob, and a "…-head" nods.</summary>
    public static SceneObject Host(float width, params ReadOnlySpan<string> layers)
    {
        var size = Art.Get(layers[0]).Size;
        var body = Ui.Box("Body").With([new Bobbing()]);
        foreach (var layer in layers)
        {
            var picture = Ui.Picture(layer, width);
            if (layer.EndsWith("-head", StringComparison.Ordinal))
                picture.Owner.Add(new Swaying { Period = Bobbing.UsualPeriod, Lag = .2f });
            body.With([picture]);
        }
        return Ui.Box("Host", width, width * size.Y / size.X).With([body]).Follows(2);
    }

    /// <summary>Fireworks at changing places within a box. Where two would cover each other, there is one.</summary>
    public static Fireworks Fireworks(float width, float height)
    {
        const float side = 220;
        var fireworks = new Fireworks();
        var second = width > side ? Ui.Picture("firework-gold", 190).Off() : null;
        Ui.Box("Fireworks", width, height).With([fireworks, Ui.Picture("firework-pink", side).Off(), second]);
        return fireworks;
    }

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
