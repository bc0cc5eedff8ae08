using SkiaSharp;

namespace Engine;

/// <summary>
/// What things draw themselves with. The canvas is placed so that the object's position is (0, 0), one unit is one of
/// the object's own, and y points DOWN, as Skia likes it. Whoever clips the canvas saves and restores it; its place may
/// be changed freely.
/// </summary>
public sealed partial class DrawContext
{
    // The place of the picture's upper left corner in the seen space, and the pixels to one unit of it.
    private (Vector2 Corner, float Scale) _view;
    private Vector2 _size;
    private Transform _thing = null!;
    private SKMatrix _matrix = SKMatrix.Identity;

    public SKCanvas Canvas { get; private set; } = null!;
    /// <summary>Alpha of all groups above, to be multiplied with the thing's own.</summary>
    public float Alpha { get; internal set; } = 1;
    /// <summary>Device pixels to one unit here: pictures and letters are made for this size and kept.</summary>
    public float PixelScale { get; private set; } = 1;
    /// <summary>The same along each axis, for things that are stretched.</summary>
    internal Vector2 PixelScales { get; private set; } = Vector2.One;

    /// <summary>Whether the thing stands where it stood before, or is seen for the first time.</summary>
    internal bool Rests { get; private set; }
    /// <summary>Whether the thing fills as large an area as last time.</summary>
    internal bool KeepsSize(SKRect area) => _thing.Seen.KeepsSize(area.Size);
    /// <summary>Whether the thing has the colour that it had last time.</summary>
    internal bool KeepsTint(SKColorFilter tint) => _thing.Seen.KeepsTint(tint);
    /// <summary>Neither turned nor mirrored.</summary>
    internal bool IsUpright => _matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 };

    /// <summary>Starts a picture of so many pixels.</summary>
    internal void Begin(SKCanvas canvas, Vector2 size)
    {
        _size = size;
        Canvas = canvas;
        _saved = canvas.SaveCount;
        _seen = new(0, 0, size.X, size.Y);
    }

    /// <summary>From now on things are placed in the world before a camera.</summary>
    internal void LookThrough(Camera camera)
    {
        var reach = new Vector2(camera.OrthographicSize * _size.X / _size.Y, camera.OrthographicSize);
        var corner = camera.Transform.Position.XY() + new Vector2(-reach.X, reach.Y);
        _view = new(corner, _size.Y / (2 * camera.OrthographicSize));
    }

    /// <summary>From now on things are placed in screen pixels, as on overlay canvases.</summary>
    internal void LookAtScreen() => _view = new(new(0, _size.Y), 1);

    /// <summary>Puts the canvas to an object's place.</summary>
    internal void Place(Transform thing)
    {
        var w = thing.World;
        var k = _view.Scale;
        _matrix = new SKMatrix(
            k * w.M11, -k * w.M21, k * (w.M41 - _view.Corner.X),
            -k * w.M12, k * w.M22, k * (_view.Corner.Y - w.M42),
            0, 0, 1);
        Canvas.SetMatrix(in _matrix);
        _thing = thing;
        Rests = thing.Seen.IsAtRest(_matrix);
        PixelScales = new(Length(_matrix.ScaleX, _matrix.SkewY), Length(_matrix.SkewX, _matrix.ScaleY));
        PixelScale = MathF.Sqrt(PixelScales.X * PixelScales.Y);

        static float Length(float x, float y) => y == 0 ? MathF.Abs(x) : x == 0 ? MathF.Abs(y) : MathF.Sqrt(x * x + y * y);
    }

    /// <summary>
    /// Puts a picture on whole pixels, its own being those of the screen: sharp, and the fastest way. The point is in the
    /// thing's units and moves by so many pixels.
    /// </summary>
    internal void DrawPixels(SKImage image, float x, float y, SKPointI move, SKPaint? paint)
    {
        Canvas.ResetMatrix();
        Canvas.DrawImage(image, MathF.Round(_matrix.ScaleX * x + _matrix.TransX) + move.X,
            MathF.Round(_matrix.ScaleY * y + _matrix.TransY) + move.Y,
            SKSamplingOptions.Default, paint);
        Canvas.SetMatrix(in _matrix);
    }

    /// <summary>Swaps left and right about the object's position.</summary>
    internal void Mirror()
    {
        _matrix.ScaleX = -_matrix.ScaleX;
        _matrix.SkewY = -_matrix.SkewY;
        Canvas.SetMatrix(in _matrix);
    }

    /// <summary>Drawing failed: it is told once, and the thing is left out from now on.</summary>
    internal void Broke(Component thing, Exception error)
    {
        Canvas.RestoreToCount(_saved);
        Log.Exception(error, thing.ToString());
        thing.Enabled = false;
    }
}
