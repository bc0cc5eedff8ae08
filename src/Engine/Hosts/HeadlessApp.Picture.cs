using SkiaSharp;

namespace Engine;

// Pictures on demand. A headless app draws nothing by itself.
public sealed partial class HeadlessApp
{
    /// <summary>The present frame as pixels.</summary>
    public SKBitmap Picture() => Photo.OfScreen();

    /// <summary>Draws the present frame on a canvas as large as the window.</summary>
    public void Draw(SKCanvas canvas) => Renderer.Draw(canvas);

    public void SavePicture(string path)
    {
        using var picture = Picture();
        picture.Save(path);
    }
}
