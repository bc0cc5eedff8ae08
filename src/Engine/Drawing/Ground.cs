using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws the visuals that lie <see cref="Visual.OnGround"/>. While all of them rest, they are one opaque picture as large as the
/// window, and cost as much as a copy of its pixels. As soon as one moves or changes, each is drawn by itself again.
/// </summary>
internal static class Ground
{
    private const int RestingFrames = 3;
    private static readonly List<Look> s_looks = [];
    /// <summary>What the picture was painted with. It stays at hand, or the ground would blink when it changes.</summary>
    private static readonly List<Raster> s_rasters = [];
    private static readonly DrawContext s_painter = new();
    private static FreshPixels? s_pixels;
    private static SKImage? s_picture;
    private static (Area View, Vector2 Size, Color Color) s_shot;
    private static int s_frame, s_resting;

    /// <summary>All that decides what a visual looks like.</summary>
    private readonly record struct Look(
        Visual Thing, Matrix4x4 Place, Sprite? Sprite, Vector2? Size, Color Color, bool Visible, Area? Clip);

    /// <summary>Draws the first visuals of the draw order, so many of which lie on the ground.</summary>
    /// <param name="drawEach">Draws them one by one with this context.</param>
    public static void Draw(DrawContext context, int count, Camera camera, Vector2 size, Color color, Action<DrawContext, int> drawEach)
    {
        NoteLooks(count, (camera.View, size, color));
        var isReady = s_resting >= RestingFrames && !Rasters.AreHidden && !(Rasters.MakesInBackground && Rasters.IsBusy);
        if (s_picture == null && isReady && HasRoom(size)) Paint(count, camera, size, color, drawEach);
        if (s_picture == null)
        {
            drawEach(context, count);
            return;
        }
        context.DrawWhole(s_picture);
        foreach (var raster in s_rasters) raster.LastUsed = Rasters.Frame;
    }

    /// <summary>Frees the picture when the world has no ground any more.</summary>
    public static void Forget()
    {
        if (s_pixels == null) return;
        s_picture?.Dispose();
        s_pixels.Dispose();
        s_picture = null;
        s_pixels = null;
        s_looks.Clear();
        s_rasters.Clear();
    }

    /// <summary>Drops the picture if it does not hold any more. A frame may be drawn several times, and counts once.</summary>
    private static void NoteLooks(int count, (Area, Vector2, Color) shot)
    {
        var isSame = s_looks.Count == count && s_shot == shot;
        s_shot = shot;
        while (s_looks.Count < count) s_looks.Add(default);
        if (s_looks.Count > count) s_looks.RemoveRange(count, s_looks.Count - count);
        for (var i = 0; i < count; i++)
        {
            var thing = DrawOrder.At(i);
            var sprite = thing as SpriteRenderer;
            var look = new Look(thing, thing.Transform.World, sprite?.Sprite, sprite?.Size, thing.Color, thing.Visible,
                LayerClip.Of(thing.LayerIndex)?.Area);
            if (s_looks[i] == look) continue;
            s_looks[i] = look;
            isSame = false;
        }
        if (!isSame)
        {
            s_resting = 0;
            s_picture?.Dispose();
            s_picture = null;
        }
        else if (s_frame != Time.FrameNumber) s_resting++;
        s_frame = Time.FrameNumber;
    }

    private static bool HasRoom(Vector2 size)
    {
        var info = new SKImageInfo((int)size.X, (int)size.Y, SKImageInfo.PlatformColorType, SKAlphaType.Opaque);
        if (s_pixels?.Info != info)
        {
            s_pixels?.Dispose();
            s_pixels = new(info);
        }
        return s_pixels.IsTouched || !Rasters.MakesInBackground;
    }

    /// <summary>Paints the picture, unless a visual still waits for a sharp one of its own.</summary>
    private static void Paint(int count, Camera camera, Vector2 size, Color color, Action<DrawContext, int> drawEach)
    {
        var asked = Rasters.Asked;
        using var surface = SKSurface.Create(s_pixels!.Info, s_pixels.First);
        surface.Canvas.Clear(color.ToSkia());
        s_painter.Begin(surface.Canvas, size);
        s_painter.LookThrough(camera);
        Rasters.Watch(s_rasters, () => drawEach(s_painter, count));
        if (Rasters.Asked != asked) return;
        s_picture = SKImage.FromPixels(s_pixels.Info, s_pixels.First);
    }
}
