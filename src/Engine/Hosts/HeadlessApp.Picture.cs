using SkiaSharp;

namespace Engine;

// Pictures on demand. A headless app draws nothing by itself.
public sealed partial class HeadlessApp
{
    private FramePixels? _pixels;

    /// <summary>True makes large and sharper pictures on other threads, as a window does. Frames are then not repeatable.</summary>
    public bool MakesPicturesInBackground { get => Rasters.MakesInBackground; set => Rasters.MakesInBackground = value; }
    public bool IsMakingPictures => Rasters.IsBusy;

    /// <summary>Waits until the pictures that frames have asked for are made. The next frame shows them.</summary>
    public void WaitForPictures() => Rasters.WaitForOthers();

    /// <summary>Draws the present frame as a window without a graphics card draws a costly one. Nobody sees it.</summary>
    public void DrawWithAllCores() => (_pixels ??= new(Screen.Width, Screen.Height)).DrawShared();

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
