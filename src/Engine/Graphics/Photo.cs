using SkiaSharp;

namespace Engine;

/// <summary>Pictures of the running game, as pixels or PNG files.</summary>
public static class Photo
{
    /// <summary>All that the window shows at this moment.</summary>
    public static SKBitmap OfScreen() => Take(Screen.Width, Screen.Height, Renderer.Draw);

    /// <summary>The world as a camera sees it, in any size and without overlays, on the camera's background or transparent.</summary>
    public static SKBitmap Of(Camera camera, int width, int height, bool transparent = false) =>
        Take(width, height, canvas => Renderer.DrawView(canvas, camera, new(width, height), transparent ? Color.Clear : camera.Background));

    /// <summary>Writes a PNG file; missing folders are made.</summary>
    public static void Save(this SKBitmap picture, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 95);
    }

    private static SKBitmap Take(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new SKBitmap(new SKImageInfo(width, height));
        using var canvas = new SKCanvas(picture);
        var makesInBackground = Rasters.MakesInBackground;
        Rasters.MakesInBackground = false; // a photo has no later frame in which its drafts would sharpen
        try { draw(canvas); }
        finally { Rasters.MakesInBackground = makesInBackground; }
        return picture;
    }
}
