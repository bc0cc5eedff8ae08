namespace Runtime.Gameplay;

public sealed partial class CacheHoles
{
    private const int AllHoles = 7, TrayOrder = 60, HoleOrder = 61, LightOrder = 62;

    /// <summary>One ring for each pulse of the warning light.</summary>
    private static readonly ParticleStyle s_alarm = new()
    {
        Art = ["ring"],
        Loops = true,
        Duration = 1.6f,
        Bursts = [(.5f, 1)],
        Life = .9f,
        Size = .8f,
        Colors = ["#FF4A5E"],
        SizeOverLife = Curve.Smooth((0, .55f), (1, 1)),
        AlphaOverLife = Curve.Smooth((0, 0), (.2f, 1), (1, 0)),
    };

    public static SceneObject Tray()
    {
        var art = ArtScale.Stall;
        // Corners and outline of a sliced picture only grow with its object.
        var board = new SpriteRenderer { Sprite = Art.Get("tray"), Size = new(10, 1.5f), SortingOrder = TrayOrder };
        var cart = ShoppingCart.Build();
        return new("Tray")
        {
            new SceneObject("Board") { board }.At(art.Point(new(0, 136), 0, 75), 100 / art.PixelsPerUnit),
            new SceneObject("Holes")
            {
                new CacheHoles { Cart = cart },
                new HorizontalGrid(),
                Enumerable.Range(0, AllHoles).Select(_ => Hole()),
            },
            cart.Owner.At(new(0, -2.7f, 0)),
        };
    }

    private static SceneObject Hole()
    {
        var flash = Light("hole-flash");
        var glow = Light("hole-glow");
        var warning = Light("hole-warning");
        var rings = new Particles(s_alarm) { SortingOrder = LightOrder, PlaysWhenShown = false };
        return new("Hole")
        {
            new CacheHole { FlashWhiteSprite = flash, GlowYellowSprite = glow, WarningRedSprite = warning, WarningRings = rings },
            ArtScale.Stall.Draw("hole-free", HoleOrder, width: 126),
            new SceneObject("Flash") { flash }, new SceneObject("Glow") { glow }, new SceneObject("Warning") { warning },
            new SceneObject("Rings") { rings }.At(Vector3.Zero, 100 / ArtScale.Stall.PixelsPerUnit),
        };

        static SpriteRenderer Light(string art)
        {
            var light = ArtScale.Stall.Draw(art, LightOrder, width: 126);
            light.Color = light.Color.WithAlpha(0);
            return light;
        }
    }
}
