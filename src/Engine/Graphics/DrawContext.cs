using SkiaSharp;

namespace Engine;

/// <summary>
/// The state that objects draw with. On its canvas the object's position is (0, 0), units are the object's own, and y points DOWN, as
/// in Skia. Code that clips must save and restore the canvas; the matrix may be changed freely.
/// </summary>
public sealed partial class DrawContext
{
    // The upper left corner of the view, and its pixels per unit.
    private (Vector2 Corner, float Scale) _view;
    private Vector2 _size;
    private SKMatrix _matrix = SKMatrix.Identity;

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
}
