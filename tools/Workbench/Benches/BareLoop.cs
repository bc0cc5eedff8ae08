using System.Diagnostics;
using Engine;
using SkiaSharp;

namespace Workbench;

/// <summary>
/// The present frame as the shortest loop that draws the same: each thing is one ready picture at a whole pixel. What
/// the engine takes beyond it is its own cost.
/// </summary>
internal sealed class BareLoop
{
    private readonly List<(SKImage Image, int X, int Y)> _pieces = [];
    private readonly List<(double Milliseconds, string Path)> _costs = [];

    public BareLoop()
    {
        using (var warm = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height))) Renderer.Draw(warm.Canvas);
        var context = new DrawContext();
        for (var i = 0; i < DrawOrder.Count; i++)
        {
            var thing = DrawOrder.At(i);
            if (thing.Visible) Catch(context, Camera.Main, thing, () => thing.Draw(context));
        }
        foreach (var canvas in Canvas.InDrawOrder())
            foreach (var graphic in canvas.Owner.GetAllInChildren<Graphic>())
                Catch(context, canvas.ViewCamera, graphic, () => graphic.Draw(context));
    }

    public int Count => _pieces.Count;
    /// <summary>What takes longest to draw.</summary>
    public IEnumerable<(double Milliseconds, string Path)> Costliest => _costs.OrderDescending().Take(5);

    public void Draw(SKCanvas canvas)
    {
        canvas.Clear(SKColors.Black);
        foreach (var (image, x, y) in _pieces) canvas.DrawImage(image, x, y, SKSamplingOptions.Default, null);
    }

    /// <summary>Draws one thing alone and keeps the part of the picture that it covers.</summary>
    private void Catch(DrawContext context, Camera? camera, Component thing, Action draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Screen.Width, Screen.Height));
        context.Begin(surface.Canvas, Screen.Size);
        if (camera != null) context.LookThrough(camera);
        else context.LookAtScreen();
        ApplyParents(context, thing.Owner);
        context.Place(thing.Transform);
        for (var i = 0; i < 4; i++) Draw(); // a text at rest gets letters of its own size
        var start = Stopwatch.GetTimestamp();
        Draw();
        _costs.Add((Stopwatch.GetElapsedTime(start).TotalMilliseconds, thing.Owner.Path));
        surface.Canvas.Clear();
        Draw();
        using var pixels = surface.PeekPixels();
        if (Covered(pixels) is not { IsEmpty: false } covered) return;
        _pieces.Add((surface.Snapshot(covered).ToRasterImage(true), covered.Left, covered.Top));

        void Draw()
        {
            ComputedSheet.NextFrame();
            draw();
        }
    }

    /// <summary>What its groups fade or its parents clip away is no part of a thing's picture.</summary>
    private static void ApplyParents(DrawContext context, SceneObject thing)
    {
        context.Alpha = 1;
        for (var above = thing; above != null; above = above.Parent)
        {
            if (above.Get<CanvasGroup>() is { Enabled: true } group) context.Alpha *= group.Alpha;
            if (above != thing && above.Get<ClipRect>() is { Enabled: true } clip) context.Clip(clip);
        }
    }

    private static SKRectI Covered(SKPixmap pixels)
    {
        var left = int.MaxValue;
        var top = int.MaxValue;
        var right = 0;
        var bottom = 0;
        var all = pixels.GetPixelSpan<uint>();
        for (var i = 0; i < all.Length; i++)
        {
            if (all[i] == 0) continue;
            var x = i % pixels.Width;
            var y = i / pixels.Width;
            left = Math.Min(left, x);
            top = Math.Min(top, y);
            right = Math.Max(right, x + 1);
            bottom = Math.Max(bottom, y + 1);
        }
        return right == 0 ? SKRectI.Empty : new(left, top, right, bottom);
    }
}
