/*
 * Runs a headless app in a small window, builds a scene in it and compares the colours of single
 * pixels with those expected. The constructor adds the camera; Square, Plain and At make coloured
 * things that can be stacked, and Look steps the app once, takes a picture and returns the colours
 * asked for. Look and Middle step the app themselves, so a test changes the scene and then just
 * looks. Where things overlap, the topmost gives the pixel its colour, so one pixel tells which of
 * them lies in front.
 */
using SkiaSharp;

namespace EngineTests;

/// <summary>Small pictures, looked at pixel by pixel. The world shows 10 × 10 units in 100 × 100 pixels.</summary>
public sealed class DrawingTests : IDisposable
{
    private readonly HeadlessApp _app = new(100, 100);
    public void Dispose() => _app.Dispose();

    private static readonly Color s_red = "#FF0000", s_green = "#00FF00", s_blue = "#0000FF";

    /// <summary>
    /// Field initializers run before this body, so the app exists when the camera is added. An
    /// OrthographicSize of 5 is half the height shown: 10 units take 100 pixels, and x = 3 falls on
    /// pixel 50 + 30 = 80.
    /// </summary>
    public DrawingTests() => Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 5 } });

    /// <summary>A plain square, two units wide.</summary>
    private sealed class Patch : Visual
    {
        /// <summary>
        /// The same square that Draw paints, but in world units. Draw uses the object's own units,
        /// as the canvas it gets already carries the object's place.
        /// </summary>
        public override Area Bounds => Transform.WorldBounds(new(-1, -1, 2, 2));
        protected override void Draw(DrawContext context)
        {
            using var paint = new SKPaint { Color = SKColor.Parse(Color.ToHex()) };
            context.Canvas.DrawRect(-1, -1, 2, 2, paint);
        }
    }

    /// <summary>
    /// Covers pixels 40 to 60 on both axes when x is 0 and the window is 100 × 100.
    /// </summary>
    private static SceneObject Square(Color color, string layer = "Default", int order = 0, float x = 0) =>
        At(new SceneObject(color.ToHex()) { new Patch { Color = color, SortingLayer = layer, SortingOrder = order } }, x);

    private static SceneObject At(SceneObject o, float x, float y = 0)
    {
        o.Transform.LocalPosition = new(x, y, 0);
        return o;
    }

    /// <summary>
    /// Sizes are in interface units, of which 2340 fit the height of a square window. In 100 × 100
    /// pixels the default of 1000 covers about pixels 29 to 71, which is wider than a Square.
    /// </summary>
    private static SceneObject Plain(Color color, float width = 1000, float height = 1000)
    {
        var o = new SceneObject(color.ToHex()) { new Image { Color = color } };
        o.Rect.SizeDelta = new(width, height);
        return o;
    }

    /// <summary>Colours at pixels counted from the lower left corner.</summary>
    private Color[] Look(params (int X, int Y)[] pixels)
    {
        // The step comes first, so that changes made since the last look are in the picture.
        _app.Step();
        using var picture = _app.Picture();
        // Skia counts rows from the top, hence the flipped Y. Its colour text has the form
        // #AARRGGBB; cutting three characters drops the sign and the alpha, and the rest converts
        // to a Color.
        return [.. pixels.Select(p => (Color)picture.GetPixel(p.X, picture.Height - 1 - p.Y).ToString()[3..])];
    }

    private Color Middle => Look((50, 50))[0];

    /// <summary>At this size a tile of 1080 takes 506 and a quarter pixels.</summary>
    [Fact]
    public void TilesLeaveNoGapsBetweenThem()
    {
        _app.Resize(1600, 900);
        // The scale makes a tile 1080 × 2340 / 1920 = 1316.25 units wide, and 900 / 2340 pixels
        // per unit turn that into 506.25. Tile borders thus fall between pixels, where a seam
        // could show.
        Scenes.Active.Add(Ui.Screen("Screen").With(Ui.Tiles("pot-counter", 5 * 1080, 150).Scale(2340f / 1920)));
        _app.Run(1);
        // One whole row of the window is read. A gap would let a second colour through, and Single
        // would fail.
        Assert.Single(Look([.. Enumerable.Range(0, 1600).Select(static x => (x, 450))]).Distinct()); // along the shelf's front
    }

    /// <summary>The ground creeps through all places between two pixels, as when a list comes to rest.</summary>
    [Theory]
    [InlineData(1600, 900)]
    [InlineData(720, 1280)]
    public void TilesLeaveNoGapsWhileTheyGlide(int width, int height)
    {
        _app.Resize(width, height);
        var ground = Ui.Tiles("pass-strip-wide", 1400, 5000);
        Scenes.Active.Add(Ui.Screen("Screen").With(ground));
        for (var i = 0; i < 60; i++)
        {
            // A step of .23 units is about .09 pixels at 900 high and .13 at 1280 high, so 60
            // steps pass through many fractions of a pixel.
            ground.At(0, i * .23f);
            Assert.Single(Look([.. Enumerable.Range(0, height).Select(y => (width / 2 - 10, y))]).Distinct());
        }
    }

    [Fact]
    public void TheGroundLiesBehindAllElseAndShowsEveryChangeAlsoAfterALongRest()
    {
        var wall = Scenes.Active.Add(Square(s_red, "Tutorial")).Get<Patch>()!;
        var lamp = Scenes.Active.Add(Square(s_blue, "Shelves", x: 3)).Get<Patch>()!;
        // By layer alone both would cover the food, which is in Default at order -100. On the
        // ground they must lie below it.
        wall.OnGround = lamp.OnGround = true;
        var food = Scenes.Active.Add(Square(s_green, order: -100));
        Color[] Rested()
        {
            // Time without any change lets the ground come to rest, so that the next change meets
            // a rested ground and not a fresh one.
            _app.Run(.3f);
            return Look((50, 50), (80, 50));
        }
        Assert.Equal([s_green, s_blue], Rested());
        food.SetActive(false);
        Assert.Equal([s_red, s_blue], Rested());

        wall.Color = s_green;
        // Here and after the two moves below a single step is allowed, so the change must show in
        // the very next frame.
        Assert.Equal([s_green, s_blue], Look((50, 50), (80, 50)));
        Rested();
        // The lamp goes behind the wall, whose layer is higher, and leaves pixel 80 empty.
        lamp.Transform.LocalPosition = Vector3.Zero;
        Assert.Equal([s_green, Camera.Night], Look((50, 50), (80, 50)));
        Rested();
        // With the camera at -3 the wall at 0 appears at pixel 80, and the middle shows empty
        // space.
        Camera.Main!.Transform.LocalPosition = new(-3, 0, 0);
        Assert.Equal([Camera.Night, s_green], Look((50, 50), (80, 50)));
        Rested();
        wall.Owner.SetActive(false);
        // With the wall gone, the lamp at the origin would show at pixel 80. The clip's area
        // starts at 5, far from the lamp, so it must cut the lamp away although the lamp belongs
        // to the ground.
        Scenes.Active.Add(new SceneObject("Clip")).Add(new LayerClip { SortingLayer = "Shelves", Area = new(5, 5, 1, 1) });
        Assert.Equal([Camera.Night, Camera.Night], Rested());
    }

    [Fact]
    public void AWallThatRestedWhileManyPicturesCameAndWentNeverBlinks()
    {
        _app.Resize(1000, 1000);
        _app.MakesPicturesInBackground = true;
        using var pixels = new SKBitmap(1000, 1000);
        using var canvas = new SKCanvas(pixels);
        // At 100 pixels per unit the lamp covers pixels 800 to 1000, outside the strip that Show
        // reads. It can change the ground without changing what is compared.
        var lamp = Scenes.Active.Add(Square(s_blue, x: 4)).Get<Patch>()!;
        var wall = Scenes.Active.Add(new SceneObject("Wall") { new SpriteRenderer { Sprite = Art.Get("bg-board") } });
        wall.Get<SpriteRenderer>()!.OnGround = lamp.OnGround = true;
        var guest = Scenes.Active.Add(new SceneObject("Guest") { new SpriteRenderer { Sprite = Art.Get("bg-board-kr") } });
        for (var i = 0; i < 14; i++) // each size is a picture of its own
        {
            guest.Get<SpriteRenderer>()!.Size = new(12 + i * .1f, 12);
            // Each size gets at least 8 frames, and more while pictures are still being made, so
            // that none is skipped before it is finished.
            for (var frame = 0; frame < 8 || _app.IsMakingPictures; frame++) Show();
        }
        guest.SetActive(false);
        var before = Show();
        // The lamp's new colour changes the ground that the wall belongs to. The wall must be
        // there in that same frame, although the guest's pictures have come and gone since it was
        // last seen.
        lamp.Color = s_red;
        Assert.Equal(before, Show());

        SKColor[] Show()
        {
            _app.Step();
            _app.Draw(canvas);
            // Reads pixels 200 to 599 of the middle row.
            return [.. Enumerable.Range(200, 400).Select(x => pixels.GetPixel(x, 500))];
        }
    }

    [Fact]
    public void LayersComeBeforeOrdersAndOrdersBeforeAge()
    {
        var first = Scenes.Active.Add(Square(s_red, order: 5));
        Scenes.Active.Add(Square(s_green, order: 5));
        // With layer and order equal, the one added later lies on top.
        Assert.Equal(s_green, Middle);
        first.Get<Patch>()!.SortingOrder = 6;
        Assert.Equal(s_red, Middle);
        // Order -100 in Shelves beats order 6 in Default, since orders count only within one
        // layer.
        Scenes.Active.Add(Square(s_blue, "Shelves", -100));
        Assert.Equal(s_blue, Middle);
        first.Get<Patch>()!.SortingLayer = "Tutorial";
        Assert.Equal(s_red, Middle);
        first.SetActive(false);
        Assert.Equal(s_blue, Middle);
        first.SetActive(true);
        Assert.Equal(s_red, Middle);
    }

    [Fact]
    public void AGroupStandsAtOnePlaceWithAllBelowIt()
    {
        var group = Scenes.Active.Add(new SceneObject("Group") { Square(s_red, order: 100), Square(s_green, order: 101) });
        Scenes.Active.Add(Square(s_blue, order: 50));
        Assert.Equal(s_green, Middle);
        // The children's orders 100 and 101 now count only inside the group. Outside, the whole
        // group stands at 10, below the blue square's 50.
        var sorting = group.Add(new SortingGroup { SortingOrder = 10 });
        Assert.Equal(s_blue, Middle);
        sorting.SortingOrder = 60;
        Assert.Equal(s_green, Middle);
        // Back to 10 first: were the group still in force after Destroy, blue would show. Green
        // proves that the children's own orders count again.
        sorting.SortingOrder = 10;
        sorting.Destroy();
        _app.Step();
        Assert.Equal(s_green, Middle);
    }

    [Fact]
    public void CameraCanvasesShareTheWorldsOrderAndOverlaysLieAboveIt()
    {
        Scenes.Active.Add(Square(s_red, "UI", 5));
        var canvas = new Canvas { Kind = CanvasKind.Camera, SortingLayer = "UI", SortingOrder = 4 };
        Scenes.Active.Add(new SceneObject("Canvas") { canvas, Plain(s_green) });
        // Pixel 35 is outside the square but inside the larger image, so it shows that the canvas
        // is drawn at all while the square covers its middle.
        Assert.Equal([s_red, s_green], Look((50, 50), (35, 50)));
        canvas.SortingOrder = 6;
        Assert.Equal(s_green, Middle);
        // Even order -1 is above the world, as overlays are not sorted against it.
        Scenes.Active.Add(new SceneObject("Overlay") { new Canvas { SortingOrder = -1 }, Plain(s_blue) });
        Assert.Equal(s_blue, Middle);
    }

    [Fact]
    public void ANestedCanvasCanLeaveItsPlaceInTheTree()
    {
        var nested = new Canvas();
        var below = new SceneObject("Below") { nested, Plain(s_red) };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), below, Plain(s_green) });
        // Without OverrideSorting the nested canvas keeps its place in the tree, where the later
        // sibling covers it.
        Assert.Equal(s_green, Middle);
        nested.OverrideSorting = true;
        nested.SortingOrder = 1;
        Assert.Equal(s_red, Middle);
    }

    [Fact]
    public void GroupsFadeAndClipsCutAllBelowThem()
    {
        var group = new CanvasGroup { Alpha = .5f };
        var clip = new SceneObject("Clip") { new ClipRect(), Plain(s_red, 2000, 2000) };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), new SceneObject("Group") { group, clip } });
        clip.Rect.SizeDelta = new(1000, 1000); // 1000 units are 42 pixels here
        // The red picture spans about pixels 7 to 93, the clip only 29 to 71. Pixels 50 and 32 are
        // inside both; 26 is inside the picture but cut off by the clip.
        var colors = Look((50, 50), (32, 50), (26, 50));
        // Half red and half background: red's share of 1 and the night's are averaged.
        Assert.Equal((1 + Camera.Night.R) / 2, colors[0].R, .01f);
        Assert.Equal([colors[0], Camera.Night], colors[1..]);
        group.Alpha = 0;
        Assert.Equal(Camera.Night, Middle);
    }

    /// <summary>
    /// The back order is excluded and the front order included: a sprite at 6 shows for 5 to 7 and
    /// for 5 to 6, but not for 6 to 7 or 0 to 5.
    /// </summary>
    [Theory]
    [InlineData(5, 7, true)]
    [InlineData(6, 7, false)]
    [InlineData(5, 6, true)]
    [InlineData(0, 5, false)]
    public void MasksLetThroughWhatLiesBetweenTheirOrders(int back, int front, bool shown)
    {
        // Taken before the sprite exists, as the measure of "nothing drawn". The mask covers
        // pixels 40 to 60, so pixel 70 must stay dark in all cases.
        var dark = Look((50, 50), (70, 50));
        Scenes.Active.Add(new SceneObject("Mask") { new SpriteMask { Size = new(2, 2), BackOrder = back, FrontOrder = front } });
        Scenes.Active.Add(new SceneObject("Sprite") { new SpriteRenderer
        {
            Sprite = Art.Get("bg-home"),
            Masked = true,
            SortingOrder = 6,
        } });
        var seen = Look((50, 50), (70, 50));
        Assert.Equal(shown, seen[0] != dark[0]);
        Assert.Equal(dark[1], seen[1]);
    }

    [Fact]
    public void AClipConfinesItsLayerAndNoOther()
    {
        Scenes.Active.Add(Square(s_red));
        var clipped = Scenes.Active.Add(Square(s_green)).Get<Visual>()!;
        clipped.SortingLayer = "Shelves";
        // The area reaches from y = -.5 to 8.5 and so contains the middle. Raised to start at .5
        // below, it leaves the middle out, and the red square shows through.
        var clip = Scenes.Active.Add(new SceneObject("Clip")).Add(new LayerClip { SortingLayer = "Shelves", Area = new(-9, -.5f, 18, 9) });
        Assert.Equal(s_green, Middle);
        clip.Area = new(-9, .5f, 18, 9);
        Assert.Equal(s_red, Middle);
        // In another layer the clip no longer applies, so the square is seen although the area
        // still misses the middle.
        clipped.SortingLayer = "UI";
        Assert.Equal(s_green, Middle);
    }

    [Fact]
    public void ACameraTakesPhotosOfTheWorldAloneInAnySize()
    {
        Scenes.Active.Add(Square(s_red));
        Scenes.Active.Add(new SceneObject("Overlay") { new Canvas(), Plain(s_green, 5000, 5000) });
        Assert.Equal(s_green, Middle);
        // The height sets the scale: 200 pixels for 10 units, so the square covers 180 to 220
        // across and 80 to 120 down. Pixel 178 is just outside it and stays transparent, and the
        // overlay that filled the window is absent.
        using var photo = Photo.Of(Camera.Main!, 400, 200, transparent: true);
        Assert.Equal([SKColors.Red, SKColors.Red, SKColors.Empty],
            [photo.GetPixel(200, 100), photo.GetPixel(182, 118), photo.GetPixel(178, 100)]);
    }

    [Fact]
    public void OneThatFailsIsToldOnceAndTheOthersAreDrawn()
    {
        ExpectError("no ink");
        var told = new List<string>();
        Log.Written += Hear;
        Scenes.Active.Add(new SceneObject("Broken") { new Faulty() });
        Scenes.Active.Add(Square(s_green));
        // Each Middle is a frame of its own, so the faulty one is met twice while only one error
        // may be told.
        Assert.Equal((s_green, s_green), (Middle, Middle));
        Log.Written -= Hear;
        Assert.Contains("Broken", Assert.Single(told));

        void Hear(LogLevel level, string line)
        {
            if (level == LogLevel.Error) told.Add(line);
        }
    }

    private sealed class Faulty : Visual
    {
        public override Area Bounds => default;
        protected override void Draw(DrawContext context)
        {
            // Leaves a saved state and an empty clip behind when it throws. Unless the caller
            // undoes both, nothing drawn afterwards would be visible, and the green square would
            // be missing.
            context.Canvas.Save();
            context.Canvas.ClipRect(default);
            throw new InvalidOperationException("no ink");
        }
    }
}
