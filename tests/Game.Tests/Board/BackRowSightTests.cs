using LiveOps.Config;
using SkiaSharp;

namespace GameTests;

/// <summary>
/// Looks at the part of each food that shows above the front row, in the size that it has in a small window, shaded and before the wall
/// of a grill.
/// </summary>
public sealed class BackRowSightTests : IDisposable
{
    private const int Width = 52, Height = 30;
    /// <summary>The food's field in units of the world, and in pixels of the grill's picture.</summary>
    private const float Field = 1.28f, FieldInGrill = 104, MiddleOfGrillBelow = 63;
    private readonly HeadlessApp _app = new(Width, Height);
    private readonly SpriteRenderer _food = new() { SortingOrder = 1 };

    public void Dispose() => _app.Dispose();

    public BackRowSightTests()
    {
        const float half = Field * Height / Width / 2, pixel = Field / FieldInGrill;
        Put(new Camera { OrthographicSize = half }, Field / 2 - half);
        Put(new SpriteRenderer { Sprite = Art.Get("board-grill-back"), Size = new Vector2(340, 240) * pixel }, -MiddleOfGrillBelow * pixel);
        Put(_food, 0);

        static void Put(Component thing, float y) => Scenes.Active.Add(new SceneObject { thing }).Transform.LocalPosition = new(0, y, 0);
    }

    private SKColor[] Look(string? food, Color shade)
    {
        _food.Sprite = food == null ? null : Art.Get(food);
        _food.Color = shade;
        _app.Run(.2f);
        using var picture = _app.Picture();
        return picture.Pixels;
    }

    /// <summary>How different two colours look, from 0 to 255.</summary>
    private static double Distance(SKColor a, SKColor b)
    {
        var (red, green, blue) = (a.Red - b.Red, a.Green - b.Green, a.Blue - b.Blue);
        return Math.Sqrt(.3 * red * red + .59 * green * green + .11 * blue * blue);
    }

    [Theory]
    [InlineData("food-??-*", 28)]
    [InlineData("set-brown-*", 22)]
    [InlineData("set-green-*", 22)]
    [InlineData("set-orange-*", 22)]
    [InlineData("set-pink-*", 22)]
    [InlineData("set-purple-blue-*", 22)]
    [InlineData("set-red-*", 22)]
    [InlineData("set-white-*", 22)]
    [InlineData("set-yellow-*", 22)]
    public void FoodStandsOutFromItsGrillAndFromOtherFood(string set, double leastDistance)
    {
        const double leastContrast = 85;
        var pictures = AssetsCollection.Instance;
        var shade = set.StartsWith("food") ? pictures.previewDarkColorConfig : pictures.previewDarkOneColor;
        var grill = Look(null, shade);
        var seen = Directory.GetFiles(Path.Combine(Assets.Folder, "art"), set + ".svg").Order()
            .Select(file => Path.GetFileNameWithoutExtension(file)).Select(name => (Name: name, Pixels: Look(name, shade))).ToList();
        Assert.True(seen.Count >= 16);
        foreach (var (i, (name, pixels)) in seen.Index())
        {
            // Outlines are as dark as the grill, so a quarter of the food has to do.
            var contrasts = pixels.Zip(grill, Distance).Where(static distance => distance > 0).Order().ToList();
            Assert.True(contrasts[contrasts.Count * 3 / 4] >= leastContrast, $"{name} is too dark before its grill");
            foreach (var other in seen[..i])
                Assert.True(pixels.Zip(other.Pixels, Distance).Average() >= leastDistance, $"{name} looks like {other.Name}");
        }
    }
}
