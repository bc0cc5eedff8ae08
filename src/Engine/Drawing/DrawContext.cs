using SkiaSharp;

namespace Engine;

/// <summary>
/// The state that objects draw with. On its canvas the object's position is (0, 0), units are the object's own, and y points DOWN, as
/// in Skia. Code that clips must save and restore the canvas; the matrix may be changed freely.
/// </summary>
public sealed partial class DrawContext
{
    private const float LeastPixels = .05f, HardlySeen = .25f;
    /// <summary>Pixels by which something that fills the window may miss its edges.</summary>
    private const float Tolerance = .001f;

    // The upper left corner of the view, and its pixels per unit.
    private (Vector2 Corner, float Scale) _view;
    private Vector2 _size;
    private SKMatrix _matrix = SKMatrix.Identity;

    private static readonly SKRoundRect s_round = new();
    private SKRect _seen;
    private int _saved, _stops;

    /// <summary>The last thing that has filled the window in this frame.</summary>
    private Transform? _filler;
    private Transform? _cover;
    private bool _isBehindCover;
    /// <summary>The canvas's saves outside of all clips.</summary>
    private int _unclipped;

    public SKCanvas Canvas { get; private set; } = null!;
    /// <summary>The object that is being drawn.</summary>
    internal Transform Thing { get; private set; } = null!;
    /// <summary>The alpha of all parent groups, to be multiplied with the object's own.</summary>
    public float Alpha { get; internal set; } = 1;
    /// <summary>Device pixels per unit here. Sprites and texts are rasterised for this scale and cached.</summary>
    public float PixelScale { get; private set; } = 1;
    /// <summary>The same along each axis, for things that are stretched.</summary>
    internal Vector2 PixelScales { get; private set; } = Vector2.One;

    /// <summary>True if the object has not moved lately, or is drawn for the first time.</summary>
    internal bool Rests { get; private set; }
    /// <summary>True if the object covers an area of the same size as last time.</summary>
    internal bool KeepsSize(SKRect area) => Thing.Seen.KeepsSize(area.Size);
    /// <summary>True if the object has the same tint as last time.</summary>
    internal bool KeepsTint(SKColorFilter tint) => Thing.Seen.KeepsTint(tint);
    /// <summary>Neither turned nor mirrored.</summary>
    internal bool IsUpright => _matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };

    /// <summary>Starts a picture of so many pixels.</summary>
    internal void Begin(SKCanvas canvas, Vector2 size)
    {
        _size = size;
        Canvas = canvas;
        _saved = _unclipped = canvas.SaveCount;
        _isBehindCover = false;
        _stops = 0;
        _seen = new(0, 0, size.X, size.Y);
    }

    /// <summary>Switches to world coordinates as this camera sees them.</summary>
    internal void LookThrough(Camera camera)
    {
        var reach = new Vector2(camera.OrthographicSize * _size.X / _size.Y, camera.OrthographicSize);
        var corner = camera.Transform.Position.XY() + new Vector2(-reach.X, reach.Y);
        _view = new(corner, _size.Y / (2 * camera.OrthographicSize));
    }

    /// <summary>Switches to screen pixels, as overlay canvases use them.</summary>
    internal void LookAtScreen() => _view = new(new(0, _size.Y), 1);

    /// <summary>Transforms the canvas to an object's position, rotation and scale.</summary>
    internal void Place(Transform thing)
    {
        var w = thing.World;
        var k = _view.Scale;
        _matrix = new SKMatrix(
            k * w.M11, -k * w.M21, k * (w.M41 - _view.Corner.X),
            -k * w.M12, k * w.M22, k * (_view.Corner.Y - w.M42),
            0, 0, 1);
        Thing = thing;
        if (_isBehindCover && thing == _cover && _saved == _unclipped) LeaveCover();
        Canvas.SetMatrix(in _matrix);
        Rests = thing.Seen.IsAtRest(_matrix);
        PixelScales = new(Length(_matrix.ScaleX, _matrix.SkewY), Length(_matrix.SkewX, _matrix.ScaleY));
        PixelScale = MathF.Sqrt(PixelScales.X * PixelScales.Y);

        static float Length(float x, float y) => y == 0 ? MathF.Abs(x) : x == 0 ? MathF.Abs(y) : MathF.Sqrt(x * x + y * y);
    }

    /// <summary>
    /// Draws an image unscaled on whole pixels, which is sharp and fastest. The point is in the object's units; the offset is in
    /// pixels.
    /// </summary>
    internal void DrawPixels(SKImage image, float x, float y, SKPointI move, SKPaint? paint, bool isOpaque = false)
    {
        var corner = PixelOf(x, y) + move;
        if (isOpaque) NoteOpaquePixels(SKRect.Create(corner.X, corner.Y, image.Width, image.Height));
        Canvas.ResetMatrix();
        Canvas.DrawImage(image, corner.X, corner.Y, SKSamplingOptions.Default, paint);
        Canvas.SetMatrix(in _matrix);
    }

    private SKPointI PixelOf(float x, float y) =>
        new((int)MathF.Round(_matrix.ScaleX * x + _matrix.TransX), (int)MathF.Round(_matrix.ScaleY * y + _matrix.TransY));

    /// <summary>The nearest point on a whole pixel, in the units of the object, which must be upright.</summary>
    internal Vector2 OnPixel(Vector2 point)
    {
        var pixel = PixelOf(point.X, point.Y);
        return new((pixel.X - _matrix.TransX) / _matrix.ScaleX, (pixel.Y - _matrix.TransY) / _matrix.ScaleY);
    }

    /// <summary>Draws an opaque picture as large as the window.</summary>
    internal void DrawWhole(SKImage picture)
    {
        Canvas.ResetMatrix();
        Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, null);
        Canvas.SetMatrix(in _matrix);
    }

    /// <summary>Swaps left and right about the object's position.</summary>
    internal void Mirror()
    {
        _matrix.ScaleX = -_matrix.ScaleX;
        _matrix.SkewY = -_matrix.SkewY;
        Canvas.SetMatrix(in _matrix);
    }

    /// <summary>Logs a failed drawing once, and skips the object from now on.</summary>
    internal void Broke(Component thing, Exception error)
    {
        Canvas.RestoreToCount(_saved);
        Log.Exception(error, thing.ToString());
        thing.Enabled = false;
    }

    // Clipping: the visible area is the window, narrowed by the clips of all parents.

    /// <summary>
    /// True if any of this rectangle, in the object's units, may be visible. Ask before costly work. False for things without size, as
    /// those that are about to grow.
    /// </summary>
    internal bool Sees(SKRect area)
    {
        var at = OnDevice(area);
        return at is { Width: > LeastPixels, Height: > LeastPixels }
            && at.Left < _seen.Right && at.Right > _seen.Left && at.Top < _seen.Bottom && at.Bottom > _seen.Top;
    }

    /// <summary>True if little of an area lies inside the window and its clips, as when it slides in.</summary>
    internal bool HardlySees(SKRect area)
    {
        var at = OnDevice(area);
        var seen = SKRect.Intersect(at, _seen);
        return seen.Width * seen.Height < HardlySeen * MathF.Min(at.Width * at.Height, _seen.Width * _seen.Height);
    }

    /// <summary>The visible share of an area that reaches beyond the window. Empty for other areas.</summary>
    internal SKRect SeenShare(SKRect area)
    {
        if (!IsUpright) return default;
        var at = OnDevice(area);
        if (at.Left >= 0 && at.Top >= 0 && at.Right <= _size.X && at.Bottom <= _size.Y) return default;
        return new(
            MathF.Max(0, -at.Left / at.Width), MathF.Max(0, -at.Top / at.Height),
            MathF.Min(1, (_size.X - at.Left) / at.Width), MathF.Min(1, (_size.Y - at.Top) / at.Height));
    }

    /// <summary>Clips all drawing until the result is passed to <see cref="Unclip"/>.</summary>
    internal (SKRect Seen, int Saved) Clip(ClipRect clip)
    {
        var before = (_seen, _saved);
        Place(clip.Transform);
        var area = clip.Rect.LocalArea.Turned();
        Canvas.Save();
        if (clip.Radius > 0)
        {
            s_round.SetRect(area, clip.Radius, clip.Radius);
            Canvas.ClipRoundRect(s_round, antialias: true);
        }
        else Canvas.ClipRect(area, antialias: true);
        Narrow(OnDevice(area));
        return before;
    }

    /// <summary>The same for an area of the world, rounded to whole pixels.</summary>
    internal (SKRect Seen, int Saved) Clip(Area world)
    {
        var before = (_seen, _saved);
        var from = Vector2.Round(new Vector2(world.X - _view.Corner.X, _view.Corner.Y - world.Max.Y) * _view.Scale);
        var to = Vector2.Round(from + world.Size * _view.Scale);
        var pixels = new SKRect(from.X, from.Y, to.X, to.Y);
        Canvas.Save();
        Canvas.ResetMatrix();
        Canvas.ClipRect(pixels);
        Narrow(pixels);
        return before;
    }

    /// <summary>Clips everything away, while objects still count as seen.</summary>
    internal void StopPainting()
    {
        Canvas.Save();
        Canvas.ClipRect(SKRect.Empty);
        _saved++;
        _stops++;
    }

    internal void ResumePainting()
    {
        Canvas.RestoreToCount(--_saved);
        _stops--;
    }

    /// <summary>False while everything is clipped away.</summary>
    internal bool IsPainting => _stops == 0;

    private void Narrow(SKRect pixels)
    {
        _saved = Canvas.SaveCount;
        if (!_seen.IntersectsWithInclusive(pixels)) _seen = SKRect.Empty;
        else _seen.Intersect(pixels);
    }

    internal void Unclip((SKRect Seen, int Saved) before)
    {
        (_seen, _saved) = before;
        Canvas.RestoreToCount(_saved);
    }

    /// <summary>The upright box around a rectangle, in pixels.</summary>
    private SKRect OnDevice(SKRect area)
    {
        var x = area.MidX;
        var y = area.MidY;
        var halfWidth = MathF.Abs(area.Width) / 2;
        var halfHeight = MathF.Abs(area.Height) / 2;
        var middleX = _matrix.ScaleX * x + _matrix.SkewX * y + _matrix.TransX;
        var middleY = _matrix.SkewY * x + _matrix.ScaleY * y + _matrix.TransY;
        var reachX = MathF.Abs(_matrix.ScaleX) * halfWidth + MathF.Abs(_matrix.SkewX) * halfHeight;
        var reachY = MathF.Abs(_matrix.SkewY) * halfWidth + MathF.Abs(_matrix.ScaleY) * halfHeight;
        return new(middleX - reachX, middleY - reachY, middleX + reachX, middleY + reachY);
    }

    // Drawing of objects that consist of many moving parts: figures, particles.

    /// <summary>The object's own matrix. Read it before the first <see cref="PlacePart"/>.</summary>
    internal SKMatrix OwnPlace => _matrix;

    /// <summary>Transforms the canvas to one part of the object.</summary>
    internal void PlacePart(in SKMatrix own, in Matrix3x2 part)
    {
        _matrix = new SKMatrix(
            own.ScaleX * part.M11 + own.SkewX * part.M12, own.ScaleX * part.M21 + own.SkewX * part.M22,
            own.ScaleX * part.M31 + own.SkewX * part.M32 + own.TransX,
            own.SkewY * part.M11 + own.ScaleY * part.M12, own.SkewY * part.M21 + own.ScaleY * part.M22,
            own.SkewY * part.M31 + own.ScaleY * part.M32 + own.TransY,
            0, 0, 1);
        Canvas.SetMatrix(in _matrix);
        Rests = false; // the whole may stand while its parts move
        PixelScales = new(
            MathF.Sqrt(_matrix.ScaleX * _matrix.ScaleX + _matrix.SkewY * _matrix.SkewY),
            MathF.Sqrt(_matrix.SkewX * _matrix.SkewX + _matrix.ScaleY * _matrix.ScaleY));
        PixelScale = MathF.Sqrt(PixelScales.X * PixelScales.Y);
    }

    /// <summary>Stretches a piece of a sprite over a rectangle, for graphics that slice or mirror in a way of their own.</summary>
    /// <param name="piece">In the sprite's picture units, y up. A negative width or height mirrors the piece.</param>
    /// <param name="to">In the object's own units, y up.</param>
    public void DrawPiece(Sprite sprite, Area piece, Area to, Color color, Look look = Look.Default)
    {
        if (piece.Width == 0 || piece.Height == 0 || to.Width <= 0 || to.Height <= 0) return;
        if (Tint.Of(color, Alpha, look) is not { } tint) return;
        if (sprite.Source?.At(Thing, sprite.Size * PixelScale, rests: true) is not { } raster) return;

        var saved = Canvas.Save();
        Canvas.ClipRect(to.Turned());
        Canvas.Translate(to.X, -to.Y);
        Canvas.Scale(to.Width / piece.Width, to.Height / piece.Height);
        Canvas.Translate(-piece.X, piece.Y);
        // The raster fades out over its last half pixel, which would show as a seam where a piece ends at the sprite's edge.
        var whole = SKRect.Inflate(new Area(0, 0, sprite.Size.X, sprite.Size.Y).Turned(), .5f / PixelScale, .5f / PixelScale);
        Canvas.DrawImage(raster.Image, raster.Inside(whole), new SKSamplingOptions(SKFilterMode.Linear), tint.ForPicture());
        Canvas.RestoreToCount(saved);
    }

    // What lies behind an opaque picture as large as the window is not painted. The thing that filled the window in the last frame is
    // expected to do so again; if it does not, the frame is drawn once more, as a whole.

    /// <summary>Paints nothing until the expected cover has its turn. False when none is expected.</summary>
    internal bool BeginBehindCover()
    {
        _cover = _filler;
        _filler = null;
        if (_cover is not { Owner.ActiveInHierarchy: true }) return false;
        StopPainting();
        _unclipped = _saved;
        return _isBehindCover = true;
    }

    /// <summary>False when nothing has filled the window after all.</summary>
    internal bool EndBehindCover()
    {
        if (_isBehindCover) LeaveCover();
        return _filler != null;
    }

    private void LeaveCover()
    {
        _isBehindCover = false;
        ResumePainting();
        _unclipped = _saved;
    }

    /// <summary>Tells that opaque colour covers this area, in the object's units.</summary>
    internal void NoteOpaque(SKRect area)
    {
        if (IsUpright) NoteOpaquePixels(OnDevice(area));
    }

    private void NoteOpaquePixels(SKRect area)
    {
        if (_isBehindCover || area.Left > Tolerance || area.Top > Tolerance) return;
        if (area.Right < _size.X - Tolerance || area.Bottom < _size.Y - Tolerance) return;
        if (_saved == _unclipped && Canvas.SaveCount == _saved) _filler = Thing;
    }
}
