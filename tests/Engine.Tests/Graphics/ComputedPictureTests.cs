/*
 * Compares what the engine computes itself with the same picture drawn by Skia, byte by byte. The
 * expected picture comes either from turning an upright one on a canvas, or from turning the beams
 * so slightly that only the way of drawing changes. AssertAlike then limits the average and the
 * greatest difference. Two further tests draw at awkward sizes and places, and take a component
 * that is still enabled as the sign that it did not throw.
 */
using SkiaSharp;

namespace EngineTests;

/// <summary>What the engine computes itself without a graphics card looks as if Skia had drawn it.</summary>
public sealed class ComputedPictureTests
{
    private const int Window = 400;

    [Theory]
    [InlineData(30, 0, 0, 1, "#FFFFFF")]
    [InlineData(90, 0, 0, 1, "#FFFFFF")]
    [InlineData(-100, 0, 0, -1, "#94759E80")]
    [InlineData(200, -1.3f, 1.6f, .6f, "#FFFFFF")] // partly beyond the window
    public void ATurnedPictureIsTheUprightOneTurned(float degrees, float x, float y, float scaleX, string color)
    {
        using var app = new HeadlessApp(Window, Window);
        Scenes.Active.Add(new SceneObject("Camera") { new Camera { OrthographicSize = 2 } });
        var thing = Scenes.Active.Add(new SceneObject("Thing") { new SpriteRenderer
        {
            Sprite = Art.Get("food-02-corn"),
            Size = new(2.5f, 2.5f),
            Color = color,
        } });
        // Taken before the thing is moved, mirrored or turned, so its middle is the middle of the
        // window.
        using var upright = Look();
        thing.Transform.LocalPosition = new(x, y, 0);
        thing.Transform.LocalScale = new(scaleX, 1, 1);
        thing.Transform.LocalAngle = degrees;
        using var turned = Look();

        using var expected = new SKBitmap(turned.Info);
        using var canvas = new SKCanvas(expected);
        // The camera sees 4 units in 400 pixels, hence 100 per unit. Up is positive in the scene
        // but negative on the canvas, so y and the angle change their sign: -1.3 and 1.6 lead to
        // pixel 70, 40.
        canvas.Translate(Window / 2 + 100 * x, Window / 2 - 100 * y);
        canvas.RotateDegrees(-degrees);
        // Canvas calls act on the image in reverse: it is scaled first, then turned, then moved,
        // just as the thing's own transform does it.
        canvas.Scale(scaleX, 1);
        canvas.DrawImage(SKImage.FromBitmap(upright), -Window / 2, -Window / 2, new SKSamplingOptions(SKFilterMode.Linear));
        AssertAlike(expected, turned, average: .1, most: 12);

        SKBitmap Look()
        {
            app.Step();
            return Photo.Of(Camera.Main!, Window, Window, transparent: true);
        }
    }

    [Theory]
    [InlineData(600, 0, 1.23f, "#FFFFFF")]
    [InlineData(1500, 0, 1.23f, "#FFFFFF")]
    [InlineData(1500, 700, 1.23f, "#FFFFFF80")]
    [InlineData(900, 0, .1f, "#FFFFFF")] // still growing
    public void BeamsAreCutAsByAClip(float size, float x, float age, string color)
    {
        using var app = new HeadlessApp(540, 960);
        var beams = Ui.Box(new Beams("ray-night") { Color = color }, size, size);
        Scenes.Active.Add(Ui.Screen("Screen").With([beams]));
        app.Run(age);
        for (var i = 0; i < 10; i++) Look(x).Dispose();
        Compare();
        beams.Rect.LocalScale = new(1.07f, 1.07f, 1); // in motion the light is stretched
        Compare();

        void Compare()
        {
            using var computed = Look(x);
            // At the edge of the largest beams, 750 units from the middle, this angle moves a
            // point by only 0.07 units. That is too little to see, but enough to change the way of
            // drawing.
            beams.Rect.LocalAngle = .005f; // what is turned is clipped
            using var clipped = Look(x);
            beams.Rect.LocalAngle = 0;
            // Equal bytes would mean that both looks were drawn the same way, and the comparison
            // would prove nothing.
            Assert.NotEqual(clipped.Bytes, computed.Bytes);
            AssertAlike(clipped, computed, average: .15, most: 60); // most in the middle, where all beams meet
        }

        SKBitmap Look(float at)
        {
            beams.Rect.AnchoredPosition = new(at, 0);
            app.Step(0); // the beams do not turn meanwhile
            return app.Picture();
        }
    }

    [Fact]
    public void BeamsMayLieInACardThatTouchesTheWindowFromOutside()
    {
        using var app = new HeadlessApp(540, 960);
        var beams = Ui.Box(new Beams("ray-pale"), 600, 600);
        var card = Ui.Box("Card", 200, 200).With([new ClipRect(), beams]);
        Scenes.Active.Add(Ui.Screen("Screen").With([card]));
        app.Run(1);

        // Half the window is 270 pixels, divided by the scale to give canvas units, and half the
        // card is 100. The card's left edge thus lies exactly on the window's right edge.
        card.Rect.AnchoredPosition = new(100 + 270 / Canvas.ScaleFactor, 0);
        app.Step();
        app.DrawWithAllCores(); // an exception would switch them off

        Assert.True(beams.Enabled);
    }

    [Fact]
    public void AnEmptyPictureMayGrowAsHighAsTheWindow()
    {
        using var app = new HeadlessApp(Window, 4 * Window) { MakesPicturesInBackground = true };
        var empty = Ui.Box(new Image { Sprite = Art.Get("bg-home-wide").Stencil() }, 300, 1);
        Scenes.Active.Add(Ui.Screen("Screen").With([empty]));
        // Draws at least once, because only a drawn frame asks for pictures, and then until none
        // is being made.
        do Draw();
        while (app.IsMakingPictures);
        // The height goes from 1 to 8000 units, five times the window's 1600 pixels. Moving it
        // down by 4000, half its height, keeps the upper edge near the middle of the window.
        empty.Rect.SizeDelta = new(700, 20 * Window);
        empty.Rect.AnchoredPosition = new(0, -10 * Window);
        Draw(); // an exception would switch it off

        Assert.True(empty.Get<Image>()!.Enabled);

        void Draw()
        {
            app.Step();
            using var pixels = new SKBitmap(Screen.Width, Screen.Height);
            using var canvas = new SKCanvas(pixels);
            app.Draw(canvas);
        }
    }

    /// <summary>
    /// The average finds a slight shift over the whole picture, and the maximum finds a few wrong
    /// pixels that an average would swallow.
    /// </summary>
    private static void AssertAlike(SKBitmap expected, SKBitmap seen, double average, int most)
    {
        var differences = expected.Bytes.Zip(seen.Bytes, static (a, b) => Math.Abs(a - b)).ToList();
        Assert.InRange(differences.Average(), 0, average);
        Assert.InRange(differences.Max(), 0, most);
    }
}
