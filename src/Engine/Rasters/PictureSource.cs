using SkiaSharp;

namespace Engine;

/// <summary>
/// The source of a sprite's pixels. It is rasterised once for each size that it rests at; while it grows or shrinks, the nearest cached
/// raster is scaled.
/// </summary>
internal abstract class PictureSource(Vector2 size)
{
    private const float LargestSide = 4096, MostStretch = 1.1f, MostShrink = 2.5f, Headroom = 1.25f, StripeFrom = 8, SmearFrom = 2.5f;
    private const int BytesPerStrip = 160 << 10, MostStrips = 8;
    private readonly List<Raster> _made = [];
    private Dictionary<SKColorFilter, PictureSource>? _tinted;

    protected Vector2 Size => size;
    protected abstract void Draw(SKCanvas canvas);
    /// <summary>Draws it in its own units, for a picture that is made from this one.</summary>
    public void DrawWhole(SKCanvas canvas) => Draw(canvas);

    /// <summary>
    /// The raster for this size: an exact one for a sprite that rests, as soon as it is made. Null while none is fit to show; if
    /// the frame waits for it, the frame is then drawn again.
    /// </summary>
    /// <param name="asker">The object that is being drawn with it, if any.</param>
    /// <param name="seen">The share of the picture that the window shows; empty for all of it.</param>
    public Raster? At(Transform? asker, Vector2 pixels, bool rests, SKRect seen = default)
    {
        pixels *= MathF.Min(1, LargestSide / MathF.Max(pixels.X, pixels.Y));
        var wanted = Rounded(pixels);
        var near = Nearest(wanted, seen);
        if (near == null || (near.Size != wanted && (rests || !Serves(near, wanted))))
        {
            var better = rests ? wanted : Generous(wanted);
            if (Find(better, seen) == null)
            {
                if (near != null && IsSmear(near, wanted)) near = null;
                Rasters.Want(asker, this, RasterPlan.For(better, seen), hasOther: near != null);
            }
            if (near == null) return null;
        }
        near.LastUsed = Rasters.Frame;
        asker?.Seen.NoteShown();
        return near;
    }

    /// <summary>This picture with a tint.</summary>
    public PictureSource Tinted(SKColorFilter tint)
    {
        _tinted ??= [];
        if (_tinted.TryGetValue(tint, out var known)) return known;
        return _tinted[tint] = new TintedPicture(this, size, tint);
    }

    /// <summary>The raster that this picture is made from, as <see cref="TakePart"/> last found it.</summary>
    public Raster? Part { get; protected set; }
    /// <summary>Fetches <see cref="Part"/>, or asks for it. False while it is still to be made.</summary>
    public virtual bool TakePart(Transform? asker, SKSizeI size) => true;
    /// <summary>True if this picture is made from other rasters, which must be made first.</summary>
    public virtual bool HasParts => false;

    private static SKSizeI Rounded(Vector2 pixels) =>
        new(Math.Max(1, (int)MathF.Round(pixels.X)), Math.Max(1, (int)MathF.Round(pixels.Y)));

    private Raster? Find(SKSizeI wanted, SKRect seen)
    {
        foreach (var raster in _made)
            if (raster.Size == wanted && raster.Plan.Shows(seen)) return raster;
        return null;
    }

    /// <summary>The smallest cached raster that is large enough, else the largest.</summary>
    private Raster? Nearest(SKSizeI wanted, SKRect seen)
    {
        Raster? best = null;
        foreach (var raster in _made)
        {
            if (!raster.Plan.Shows(seen)) continue;
            if (raster.Size == wanted) return raster;
            var isEnough = raster.Size.Width * MostStretch >= wanted.Width;
            if (best == null || (best.Size.Width * MostStretch < wanted.Width
                ? raster.Size.Width > best.Size.Width
                : isEnough && raster.Size.Width < best.Size.Width))
                best = raster;
        }
        return best;
    }

    /// <summary>True for a raster that is too coarse to be shown even briefly, as the first of a thing that grows from nothing.</summary>
    private static bool IsSmear(Raster raster, SKSizeI wanted) =>
        raster.Size.Width * SmearFrom < wanted.Width && raster.Plan.Pixels < Rasters.DraftPixels / 2;

    private static bool Serves(Raster raster, SKSizeI wanted)
    {
        var x = wanted.Width / (float)raster.Size.Width;
        var y = wanted.Height / (float)raster.Size.Height;
        return MathF.Max(x, y) < MostStretch && MathF.Max(x, y) > 1 / MostShrink;
    }

    /// <summary>
    /// The raster size for a sprite that is growing or shrinking: the size it usually ends at, or a half of that, or with some reserve
    /// beyond it.
    /// </summary>
    private SKSizeI Generous(SKSizeI wanted)
    {
        var natural = size * Canvas.ScaleFactor;
        var pixels = new Vector2(wanted.Width, wanted.Height);
        var share = MathF.Max(pixels.X / natural.X, pixels.Y / natural.Y);
        if (share < MostStretch) return Rounded(share > 1 ? natural : natural * MathF.Pow(2, -MathF.Floor(MathF.Log2(1 / share))));
        // A small picture that is stretched to a long stripe must not become a huge square.
        var shares = share > StripeFrom ? Vector2.Max(Vector2.One, pixels / natural) : new(share);
        return Rounded(natural * new Vector2(NextStep(shares.X), NextStep(shares.Y)));

        // In fixed steps, so that a growing picture asks for the same raster until that is made.
        static float NextStep(float share) => MathF.Pow(Headroom, MathF.Ceiling(MathF.Log(share, Headroom)));
    }

    /// <summary>
    /// Rasterises the picture as planned, on any thread. <see cref="TakePart"/> comes first. A picture that fails is logged and empty, so
    /// that it is not tried again in each frame.
    /// </summary>
    /// <param name="hurries">True shares a large picture among several threads.</param>
    public Raster Make(RasterPlan plan, bool hurries = true)
    {
        try { return Rasterise(plan, hurries); }
        catch (Exception error)
        {
            Log.Exception(error, $"A picture of {plan.Size.Width} × {plan.Size.Height} pixels");
            return Raster.Empty(plan);
        }
    }

    private Raster Rasterise(RasterPlan plan, bool hurries)
    {
        var info = new SKImageInfo(plan.Part.Width + 2, plan.Part.Height + 2);
        var memory = PixelMemory.Take(info);
        // The edges' pixels depend a little on the strips, so all machines have the same.
        var strips = HasParts ? 1 : Math.Min(MostStrips, 1 + info.BytesSize / BytesPerStrip);
        if (hurries && strips > 1) Parallel.For(0, strips, Strip);
        else for (var i = 0; i < strips; i++) Strip(i);
        return Raster.Of(memory, info, plan);

        void Strip(int i) => DrawStrip(memory.First, info, plan, info.Height * i / strips, info.Height * (i + 1) / strips);
    }

    private void DrawStrip(nint first, SKImageInfo info, RasterPlan plan, int top, int bottom)
    {
        using var surface = SKSurface.Create(info.WithSize(info.Width, bottom - top), first + top * info.RowBytes, info.RowBytes);
        surface.Canvas.Translate(1 - plan.Part.Left, 1 - top - plan.Part.Top);
        surface.Canvas.ClipRect(plan.Part);
        surface.Canvas.Scale(plan.Size.Width / size.X, plan.Size.Height / size.Y);
        Draw(surface.Canvas);
    }

    public void Add(Raster raster) => _made.Add(raster);
    public void Forget(Raster raster) => _made.Remove(raster);
}

/// <summary>A picture with a lasting tint, applied once. Tinting in every frame would cost ten times the drawing.</summary>
internal sealed class TintedPicture(PictureSource source, Vector2 size, SKColorFilter tint) : PictureSource(size)
{
    private static readonly SKSamplingOptions s_smooth = new(SKFilterMode.Linear);

    public override bool HasParts => true;

    public override bool TakePart(Transform? asker, SKSizeI size)
    {
        Part = source.At(asker, new(size.Width, size.Height), rests: true);
        return Part?.Size == size;
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (Part is not { } raster) return;
        using var paint = new SKPaint { ColorFilter = tint };
        canvas.DrawImage(raster.Image, raster.Inside(SKRect.Create(Size.X, Size.Y)), s_smooth, paint);
    }
}
