/*
 * Draws interface images in headless windows of chosen sizes and checks the pixels: where they
 * end, how they are sliced, filled and tiled, and whether they stay the same after a resize or at
 * rest. Each test makes its own app, puts a canvas into the active scene, steps and then takes a
 * picture. In a window of 1080 × 2340 one interface unit is one pixel, so sizes can be read
 * directly as pixels.
 */
using SkiaSharp;

namespace EngineTests;

/// <summary>How pictures fill their rectangles.</summary>
public sealed class PictureTests
{
    /// <summary>
    /// The background as Skia's colour, to compare with pixels where nothing is drawn.
    /// </summary>
    private static readonly SKColor s_night = SKColor.Parse(Camera.Night.ToHex());

    /// <summary>The interface's area of 1080 × 2340 always fits, in the middle, and gains units where there is room.</summary>
    [Theory]
    [InlineData(108, 234, 10, 10)]
    [InlineData(108, 192, 10, 8)]
    [InlineData(400, 234, 10, 10)]
    [InlineData(108, 400, 10, 10)]
    [InlineData(216, 468, 20, 20)]
    public void CanvasesFitEachWindow(int width, int height, int boxWidth, int boxHeight)
    {
        // The smaller of width / 1080 and height / 2340 is the scale. For 108 × 192 that is 192 /
        // 2340 = .082, which makes the 100 units of the corner about 8 pixels; for 400 × 234 it is
        // .1, hence 10.
        using var app = new HeadlessApp(width, height);
        var corner = new SceneObject("Corner") { new Image { Color = "#FF0000" } };
        corner.Rect.Anchor = Vector2.One;
        corner.Rect.Pivot = Vector2.One;
        corner.Rect.SizeDelta = new(100, 100);
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), corner });
        app.Step();
        using var picture = app.Picture();
        // Both pixels keep two away from the expected edge, which leaves room for rounding.
        var inside = picture.GetPixel(width - boxWidth + 2, boxHeight - 2);
        var outside = picture.GetPixel(width - boxWidth - 2, boxHeight + 2);
        Assert.Equal((SKColors.Red, s_night), (inside, outside));
        // The outermost pixel shows that the canvas reaches the window's corner, also where it has
        // gained units.
        Assert.Equal(SKColors.Red, picture.GetPixel(width - 1, 0));
    }

    /// <summary>A stretched button has the same corners as one of its own size.</summary>
    [Fact]
    public void SlicedPicturesKeepTheirCorners()
    {
        using var app = new HeadlessApp(1080, 2340);
        var button = new SceneObject("Button") { new Image("btn-green") };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), button });
        var plain = Corner(new(160, 140));
        Assert.Equal(plain, Corner(new(700, 140)));
        // Equality alone would also hold for two strips with no button in them, so a bright opaque
        // pixel is required too.
        Assert.Contains(plain, c => c.Alpha == 255 && c.Green > 150);

        SKColor[] Corner(Vector2 size)
        {
            button.Rect.SizeDelta = size;
            app.Step();
            using var picture = app.Picture();
            // The button is centred at 540, 1170. For 160 × 140 its upper left corner is at 460,
            // 1100, and the strip runs 55 pixels diagonally inwards from there.
            var left = 540 - (int)size.X / 2;
            var top = 1170 - (int)size.Y / 2;
            return [.. Enumerable.Range(0, 55).Select(i => picture.GetPixel(left + i, top + i))];
        }
    }

    /// <summary>At half its size the two units between this picture's corners round to no pixel.</summary>
    [Fact]
    public void ABarWithAThinMiddleKeepsItsRoundEnds()
    {
        using var app = new HeadlessApp(540, 1170);
        Scenes.Active.Add(Ui.Screen("Canvas").With([new Image { Color = Color.White }, Ui.Box(new Image("bar-back"), 1000, 56)]));
        app.Step();
        using var picture = app.Picture();
        // The bar spans pixels 20 to 520 across and 571 to 599 down, so this pixel is within its
        // left end. The white image behind has a green of 255; a value of at most 100 must come
        // from the bar.
        Assert.InRange(picture.GetPixel(40, 585 - 10).Green, 0, 100);
    }

    /// <summary>
    /// The digits stand for the quarters upper left, upper right, lower left and lower right, 1
    /// where filled. Half of a radial fill covers the right side.
    /// </summary>
    [Theory]
    [InlineData(FillOrigin.Left, "10 10")]
    [InlineData(FillOrigin.Right, "01 01")]
    [InlineData(FillOrigin.Up, "11 00")]
    [InlineData(FillOrigin.Down, "00 11")]
    [InlineData(FillOrigin.Radial, "01 01")]
    public void AShareIsFilledFromItsSide(FillOrigin origin, string upperThenLower)
    {
        using var app = new HeadlessApp(1080, 2340);
        var image = new Image { Kind = ImageKind.Filled, FillAmount = .5f, FillOrigin = origin };
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), new SceneObject("Half") { image } });
        app.Step();
        using var picture = app.Picture();
        Assert.Equal(upperThenLower, $"{At(-25, -25)}{At(25, -25)} {At(-25, 25)}{At(25, 25)}");

        // Whole-number division: only a full red of 255 gives 1, anything less gives 0.
        int At(int x, int y) => picture.GetPixel(540 + x, 1170 + y).Red / 255;
    }

    [Fact]
    public void PicturesAreMadeAgainForAnotherWindow()
    {
        using var app = new HeadlessApp(270, 585);
        var dish = new SceneObject("Dish") { new Image("food-02-corn") };
        dish.Rect.SizeDelta = new(1000, 1000);
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), dish });
        app.Step();
        // Draws the dish once at a quarter of the size, so that a small version has been used
        // before the window grows.
        using (app.Picture()) { }
        app.Resize(1080, 2340);
        app.Step();
        using var grown = app.Picture();
        app.Step();
        using var again = app.Picture();
        // The first frame after the resize must already equal the next one, with no blurred frame
        // between.
        Assert.Equal(again.Bytes, grown.Bytes);
        // A sharp outline changes within two pixels; one blown up from a quarter of the size takes longer.
        var steps = Enumerable.Range(40, 960).Select(x => Math.Abs(grown.GetPixel(x, 1170).Red - grown.GetPixel(x + 2, 1170).Red));
        Assert.True(steps.Max() > 120);
    }

    /// <summary>What rests is drawn from pixels made for it alone; nobody may see when that begins.</summary>
    [Theory]
    [InlineData("food-02-corn", 500, 500, "#FFFFFF", Look.Default)]
    [InlineData("food-02-corn", 500, 500, "#94759E", Look.Default)]
    [InlineData("food-02-corn", 500, 300, "#FFFFFF80", Look.Grayscale)]
    [InlineData("btn-green", 700, 160, "#FFFFFF", Look.Default)]
    [InlineData("btn-green", 700, 160, "#94759E80", Look.Grayscale)]
    [InlineData("food-02-corn", 800, 500, "#94759E", Look.Default, ImageKind.Tiled)]
    public void ThingsLookTheSameInMotionAndAtRest(
        string art, float width, float height, string color, Look look, ImageKind kind = ImageKind.Simple)
    {
        using var app = new HeadlessApp(1080, 2340);
        var thing = new SceneObject("Thing") { new Image(art) { Color = color, Look = look, Kind = kind } };
        thing.Rect.SizeDelta = new(width, height);
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), thing });
        SKColor[] moving = [], resting = [];
        for (var i = 0; i < 5; i++)
        {
            // Half a pixel back and forth keeps it from resting. The last round, i = 4, puts it
            // back at 0, so the moving picture is taken at the same place as the resting one.
            thing.Rect.AnchoredPosition = new(0, i % 2 * 2.5f); // a move by whole pixels counts as rest
            moving = Look();
        }
        // Eight unchanged frames give the switch to resting pixels time to happen; the last one is
        // compared.
        for (var i = 0; i < 8; i++) resting = Look();
        // The average runs over the whole window. A thing of 500 × 500 may differ by about one
        // step of one channel at each of its pixels: 250000 / 2527200 is just below .1.
        Assert.InRange(resting.Zip(moving).Average(p => Distance(p.First, p.Second)), 0, .1);

        SKColor[] Look()
        {
            app.Step();
            using var picture = app.Picture();
            return picture.Pixels;
        }

        static int Distance(SKColor a, SKColor b) => Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue);
    }

    [Fact]
    public void AMissingPictureIsToldOnceAndDrawnAsNothing()
    {
        ExpectError("no-such-thing");
        using var app = new HeadlessApp(100, 100);
        var told = 0;
        Log.Written += Hear;
        // A missing name also gives one shared object, and asking again must not tell the error
        // again.
        Assert.Same(Art.Get("no-such-thing"), Art.Get("no-such-thing"));
        Scenes.Active.Add(new SceneObject("Canvas") { new Canvas(), new SceneObject("Nothing") { new Image("no-such-thing") } });
        app.Step();
        using var picture = app.Picture();
        Log.Written -= Hear;
        Assert.Equal((1, s_night), (told, picture.GetPixel(50, 50)));

        // Counts lines of any level that name the picture, so a repeated warning would be noticed
        // as well.
        void Hear(LogLevel level, string line) => told += line.Contains("no-such-thing") ? 1 : 0;
    }
}
