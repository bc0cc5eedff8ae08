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
    private static readonly Action<DrawContext, int> s_drawEach = DrawEach;

    /// <summary>What is drawn: all that the window shows, or one camera's view of the world.</summary>
    private readonly record struct Shot(Vector2 Size, Camera? Camera, Color Ground, bool WithOverlays);

    public static void Draw(SKCanvas canvas) => Draw(canvas, startOver: null);

    /// <param name="startOver">Gives the canvas for a further attempt. Null draws over the last.</param>
    public static void Draw(SKCanvas canvas, Func<SKCanvas>? startOver) =>
        Draw(canvas, new Shot(Screen.Size, Camera.Main, Camera.Main?.Background ?? Camera.Night, WithOverlays: true), startOver);

    public static void DrawView(SKCanvas canvas, Camera camera, Vector2 size, Color ground) =>
        Draw(canvas, new Shot(size, camera, ground, WithOverlays: false));

    private static void Draw(SKCanvas canvas, in Shot shot, Func<SKCanvas>? startOver = null)
    {
        try { DrawAndMakeRasters(canvas, shot, startOver); }
        catch (Exception error) { Log.Exception(error, "Drawing"); }
    }

    private static void DrawAndMakeRasters(SKCanvas canvas, in Shot shot, Func<SKCanvas>? startOver)
    {
        Rasters.NextFrame();
        TextPictures.NextFrame();
        DrawOrder.Sort();
        if (DrawOrder.OnGround == 0) Ground.Forget();
        // Missing rasters are made between two attempts, and composed pictures may need a third. The limit keeps an object that asks
        // for a new size each time from holding up the frame.
        for (var tries = 0; tries < MostTries; tries++)
        {
            if (tries > 0) canvas = startOver?.Invoke() ?? canvas;
            if (!DrawOnce(canvas, shot))
            {
                canvas = startOver?.Invoke() ?? canvas;
                DrawOnce(canvas, shot);
            }
            if (!Rasters.MakeWanted()) break;
        }
    }

    private static bool DrawOnce(SKCanvas canvas, in Shot shot)
    {
        ComputedSheet.NextFrame();
        var saved = canvas.SaveCount;
        try { return DrawAll(canvas, shot); }
        finally
        {
            canvas.RestoreToCount(saved);
            canvas.ResetMatrix();
        }
    }

    /// <summary>False when what filled the window last time does not fill it any more. The next attempt draws everything.</summary>
    private static bool DrawAll(SKCanvas canvas, in Shot shot)
    {
        s_context.Begin(canvas, shot.Size);
        var cover = shot.WithOverlays ? Canvas.HighestCover() : -1;
        var canvases = Canvas.InDrawOrder();
        if (cover < 0 && shot.WithOverlays && s_context.BeginBehindCover())
        {
            DrawBelow(canvases.Count, canvases, shot);
            return s_context.EndBehindCover();
        }
        canvas.Clear(shot.Ground.ToSkia());
        if (cover < 0) DrawBelow(canvases.Count, canvases, shot);
        else
        {
            var hasTime = Rasters.TimeLeft > TimeSpan.Zero && Scenes.ChangedInFrame != Time.FrameNumber;
            if (Rasters.MakesInBackground && hasTime) DrawHidden(cover, canvases, shot);
            for (var i = cover; i < canvases.Count; i++) CanvasPainter.Draw(s_context, canvases[i]);
        }
        return true;
    }

    /// <summary>Lets what lies below a cover ask for its pictures, and paints none of it.</summary>
    private static void DrawHidden(int cover, IReadOnlyList<Canvas> canvases, in Shot shot)
    {
        Rasters.AreHidden = true;
        s_context.StopPainting();
        try { DrawBelow(cover, canvases, shot); }
        finally
        {
            Rasters.AreHidden = false;
            s_context.ResumePainting();
        }
    }

    /// <summary>Draws all sprites, and the canvases before this index.</summary>
    private static void DrawBelow(int end, IReadOnlyList<Canvas> canvases, in Shot shot)
    {
        var sprites = 0;
        for (var i = 0; i < end; i++)
        {
            var next = canvases[i];
            DrawSprites(shot, ref sprites, next.IsOverlay
                ? ulong.MaxValue
                : DrawOrder.PlaceOf(next.LayerIndex, next.SortingOrder, uint.MaxValue));
            if (shot.WithOverlays || !next.IsOverlay) CanvasPainter.Draw(s_context, next);
        }
        DrawSprites(shot, ref sprites, ulong.MaxValue);
    }

    /// <summary>Draws the next sprites up to this sort key.</summary>
    private static void DrawSprites(in Shot shot, ref int next, ulong upTo)
    {
        var camera = shot.Camera;
        if (next >= DrawOrder.Count || DrawOrder.GroupPlace(next) > upTo || camera == null) return;
        s_context.LookThrough(camera);
        s_context.Alpha = 1;
        if (next == 0 && DrawOrder.OnGround > 0) next = DrawGround(camera, shot);
        while (next < DrawOrder.Count && DrawOrder.GroupPlace(next) <= upTo) DrawLayer(ref next, upTo);
    }

    /// <summary>The same within one sorting layer, which may be clipped.</summary>
    private static void DrawLayer(ref int next, ulong upTo)
    {
        var layer = DrawOrder.LayerAt(next);
        var clip = LayerClip.Of(layer);
        var before = clip == null ? default : s_context.Clip(clip.Area);
        for (; next < DrawOrder.Count && DrawOrder.GroupPlace(next) <= upTo && DrawOrder.LayerAt(next) == layer; next++)
            if (DrawOrder.At(next) is { Visible: true } thing) Draw(s_context, thing);
        if (clip != null) s_context.Unclip(before);
    }

    /// <summary>Only the window's own view is worth a picture of the ground: others are drawn once.</summary>
    private static int DrawGround(Camera camera, in Shot shot)
    {
        var count = DrawOrder.OnGround;
        if (shot.WithOverlays) Ground.Draw(s_context, count, camera, shot.Size, shot.Ground, s_drawEach);
        else DrawEach(s_context, count);
        return count;
    }

    /// <summary>Draws the things on the ground, each clipped like its layer.</summary>
    private static void DrawEach(DrawContext context, int count)
    {
        for (var i = 0; i < count; i++)
        {
            if (DrawOrder.At(i) is not { Visible: true } thing) continue;
            var clip = LayerClip.Of(thing.LayerIndex);
            var before = clip == null ? default : context.Clip(clip.Area);
            Draw(context, thing);
            if (clip != null) context.Unclip(before);
        }
    }

    private static void Draw(DrawContext context, Visual thing)
    {
        context.Place(thing.Transform);
        try { thing.Draw(context); }
        catch (Exception error) { context.Broke(thing, error); }
    }
}
