using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Engine;

/// <summary>The pictures in <c>assets/art</c>, by file name without extension.</summary>
public static partial class Art
{
    private static readonly Dictionary<string, Sprite> s_sprites = [];

    /// <summary>The cached sprite of this name. A missing one is logged once and draws nothing.</summary>
    public static Sprite Get(string name)
    {
        if (s_sprites.TryGetValue(name, out var sprite)) return sprite;
        return s_sprites[name] = Read(name);
    }

    public static bool Has(string name) => File.Exists(FileOf(name));

    /// <summary>A sprite from the bytes of a PNG or JPEG file, one pixel to a picture unit. Null when they cannot be decoded.</summary>
    public static Sprite? Decode(string name, byte[] file, Insets border = default) =>
        PixelPicture.Decode(file) is { } picture ? new(name, picture.Pixels) { Source = picture, Border = border } : null;

    private static string FileOf(string name) => Path.Combine(Assets.Folder, "art", name + ".svg");

    private static Sprite Read(string name)
    {
        if (!Has(name))
        {
            Log.Error($"There is no picture \"{name}\"");
            return new Sprite(name, new(100));
        }
        var svg = File.ReadAllText(FileOf(name));
        var box = ViewBox.Match(svg);
        var size = new Vector2(Number(box.Groups[1]), Number(box.Groups[2]));
        var picture = new SvgPicture(name, svg, size);
        if (Rasters.MakesInBackground) Task.Run(picture.Drawing); // most are asked for some frames before they are shown
        return new Sprite(name, size) { Source = picture, Border = BorderOf(Corners.Match(svg)) };
    }

    /// <summary>Stretchable pictures name their corners: "Sliced: corners 37." or "Sliced: corners 60 wide, 40 high."</summary>
    private static Insets BorderOf(Match corners)
    {
        if (!corners.Success) return default;
        var wide = Number(corners.Groups[1]);
        var high = corners.Groups[2].Success ? Number(corners.Groups[2]) : wide;
        return new(wide, high, wide, high);
    }

    private static float Number(Group text) => float.Parse(text.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex("""viewBox="0 0 ([\d.]+) ([\d.]+)["]""")]
    private static partial Regex ViewBox { get; }

    [GeneratedRegex(@"<!-- Sliced: corners (\d+)(?: wide,?(?: and)? (\d+) high)?")]
    private static partial Regex Corners { get; }
}

/// <summary>A picture that came as pixels, not as a drawing.</summary>
internal sealed class PixelPicture(SKImage image) : PictureSource(new(image.Width, image.Height))
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    public Vector2 Pixels => Size;

    public static PixelPicture? Decode(byte[] file)
    {
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        using var pixels = codec == null ? null : SKBitmap.Decode(codec);
        return pixels == null ? null : new(SKImage.FromBitmap(pixels));
    }

    protected override void Draw(SKCanvas canvas) => canvas.DrawImage(image, SKRect.Create(Size.X, Size.Y), s_smooth);
}
