using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws a frame from back to front: background, then sprites and camera canvases by layer and order, then overlay
/// canvases. Hosts call it after <see cref="App.Frame"/>.
/// </summary>
internal static class Renderer
{
    private const int MostTries = 3;
    private static readonly DrawContext s_context = new();

    public static void Draw(SKCanvas canvas)
    {
        Rasters.NextFrame();
        DrawOrder.Sort();
        // What a new screen shows first is made between two tries; parts of pictures may need a third. Things that ask
        // for a new size each time must not hold the frame.
        for (var tries = 0; tries < MostTries; tries++)
        {
            DrawAll(canvas);
            if (!Rasters.MakeWanted()) break;
        }
    }

    private static void DrawAll(SKCanvas canvas)
    {
        s_context.Begin(canvas);
        canvas.Clear((Camera.Main?.Background ?? Camera.Night).ToSkia());
        var sprites = 0;
        var canvases = Canvas.InDrawOrder();
        for (var i = 0; i < canvases.Count; i++)
        {
            var next = canvases[i];
            DrawSprites(ref sprites, next.IsOverlay ? ulong.MaxValue : DrawOrder.PlaceOf(next.LayerIndex, next.SortingOrder, uint.MaxValue));
            CanvasPainter.Draw(s_context, next);
        }
        DrawSprites(ref sprites, ulong.MaxValue);
        canvas.ResetMatrix();
    }

    /// <summary>Goes on from the next sprite up to this place.</summary>
    private static void DrawSprites(ref int next, ulong upTo)
    {
        if (next >= DrawOrder.Count || DrawOrder.GroupPlace(next) > upTo || Camera.Main is not { } camera) return;
        s_context.Look(View.Of(camera));
        s_context.Alpha = 1;
        for (; next < DrawOrder.Count && DrawOrder.GroupPlace(next) <= upTo; next++)
            if (DrawOrder.At(next) is { Visible: true } thing) Draw(thing);
    }

    private static void Draw(Visual thing)
    {
        s_context.Place(thing.Transform);
        try { thing.Draw(s_context); }
        catch (Exception error) { s_context.Broke(thing, error); }
    }
}
