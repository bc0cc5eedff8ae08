using SkiaSharp;

namespace Engine;

public sealed partial class HeadlessApp
{
    /// <summary>The present frame as pixels. Nothing is drawn until somebody asks.</summary>
    public SKBitmap Picture()
    {
        var picture = new SKBitmap(new SKImageInfo(Screen.Width, Screen.Height));
        using var canvas = new SKCanvas(picture);
        Draw(canvas);
        return picture;
    }

    /// <summary>Draws the present frame on a canvas as large as the window.</summary>
    public void Draw(SKCanvas canvas) => Renderer.Draw(canvas);

    public void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var picture = Picture();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 95);
    }
}
