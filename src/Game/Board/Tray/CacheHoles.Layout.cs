/*
 * Builds the objects behind the tray in code: the wooden row, three belts, holes, arrows, both
 * carts and the count. Build makes the parts that the tray's required members need, creates the
 * tray with them, then hangs everything into the scene. The private helpers each return one
 * finished piece. Nothing here picks a layout: row and belts are both built, and SetupCaches later
 * decides where the holes lie.
 */
using static Runtime.Gameplay.TrayArt;

namespace Runtime.Gameplay;

public sealed partial class CacheHoles
{
    /// <summary>
    /// Holes are built up front and only unlocked later: with 5 open at the start, holes 5 and 6
    /// stay locked until AddMoreHole opens them. Arrows use the same count, as each open hole needs
    /// one.
    /// </summary>
    private const int AllHoles = 7;
    private const float HoleWidth = 112;
    /// <summary>Before the parked cart.</summary>
    private const int SweepOrder = 42;
    /// <summary>On the layer of the food and behind the cart: on a lower layer the cloth would hide the line belt's count.</summary>
    private const int CountOrder = 8;

    /// <summary>The plain tray's board of wood.</summary>
    public required SceneObject RowBackground { get; init; }
    /// <summary>Holds the three belts and what travels on them.</summary>
    public required SceneObject BeltBackground { get; init; }

    /// <summary>Adds the tray with its belts and its cart to a scene. Its root object is the one to place.</summary>
    public static CacheHoles Build(Scene scene)
    {
        var boardPlace = ArtScale.Stall.Point(Vector2.Zero, 0, 5); // the holes lie a little above its middle
        // The order must match CacheLayoutMode: CurrentBelt reads index mode − 1, since mode 0 is
        // the plain row.
        Belt[] belts = [Belt.Loop(), Belt.Line(), Belt.HalfLoop()];
        SceneObject[] arrows = [.. Enumerable.Range(0, AllHoles).Select(static _ => Arrow())];
        var hood = Belt.HalfLoopHood().Off();
        var tray = new CacheHoles
        {
            RowBackground = Sliced("board-tray", 1040, 130, BoardOrder).Put(boardPlace),
            BeltBackground = new SceneObject("Belts") { belts.Select(static belt => belt.Owner), arrows, hood }.Off(),
            SplineContainer = belts,
            arrows = [.. arrows.Select(static arrow => arrow.Transform)],
            cacheMasks = [hood],
            cacheProgressText = new() { FontSize = 42, SortingLayer = Constant.SORTING_LAYER_UI, SortingOrder = CountOrder + 1 },
            Cart = ShoppingCart.Build(),
            ShoppingCartMoveVisual = SweepingCart(),
            ShoppingCartStartPoint = Place(-80, 370),
        };
        // Tray and grid share one object with the holes below it, because Initialize looks for
        // both from there. Child order becomes hole index.
        var holes = new SceneObject("Holes") { tray, new HorizontalGrid(), Enumerable.Range(0, AllHoles).Select(static _ => Hole()) };
        // Picture is the tray's parent, so "Board" must directly hold "Holes". The drop at level
        // start then moves wood and holes together, while the root keeps its place.
        scene.Add(new("Tray") { new SceneObject("Board") { tray.RowBackground, holes } });
        scene.Add(tray.BeltBackground);
        scene.Add(tray.Cart.Owner.Parent!);
        scene.Add(tray.ShoppingCartMoveVisual);
        scene.Add(new SceneObject("Tray count")
        {
            Sliced("pill", 200, 74, CountOrder, Constant.SORTING_LAYER_UI).Owner.At(Vector3.Zero, PictureScale * .76f),
            new SceneObject("Text") { tray.cacheProgressText }.At(new(0, .04f, 0), PictureScale),
        }.Off());
        return tray;
    }

    private static SceneObject Arrow() => new("Arrow") { ArtScale.Stall.Draw("mech-arrow", ArrowOrder, Layer, 52) };

    private static SceneObject SweepingCart()
    {
        const float width = 230;
        var dust = new Particles(BoardEffects.Trail.Style with { Loops = true, Rate = 70 })
        {
            StaysBehind = true,
            SortingLayer = Constant.SORTING_LAYER_UI,
            SortingOrder = SweepOrder - 1,
        };
        // The sweep mirrors this root with an X scale of −1 when the cart heads left, which brings
        // the dust from −1 to +1, still behind it.
        return new SceneObject("Sweeping cart")
        {
            new SceneObject("Back") { ArtScale.Stall.Draw("cart-back", SweepOrder, Constant.SORTING_LAYER_UI, width) },
            new SceneObject("Front") { ArtScale.Stall.Draw("cart-front", SweepOrder + 1, Constant.SORTING_LAYER_UI, width) },
            new SceneObject("Dust") { dust }.At(new(-1, -1.3f, 0), PictureScale),
        }.Off();
    }

    private static SceneObject Hole()
    {
        var flash = Light("hole-flash");
        var glow = Light("hole-glow");
        var warning = Light("hole-warning");
        var ring = ArtScale.Stall.Draw("board-hole", HoleOrder, Layer, HoleWidth);
        // Each light has its own child object, so the warning can swell to 1.12 without scaling
        // the ring.
        return new("Hole")
        {
            new CacheHole { FlashWhiteSprite = flash, GlowYellowSprite = glow, WarningRedSprite = warning, Ring = ring },
            ring,
            new SceneObject("Flash") { flash }, new SceneObject("Glow") { glow }, new SceneObject("Warning") { warning },
        };

        static SpriteRenderer Light(string art)
        {
            var light = ArtScale.Stall.Draw(art, LightOrder, Layer, HoleWidth);
            // Starts unseen, as the fades raise alpha from 0.
            light.Color = light.Color.WithAlpha(0);
            return light;
        }
    }
}
