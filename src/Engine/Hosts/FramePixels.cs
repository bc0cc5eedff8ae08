using System.Diagnostics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of a window without OpenGL. Cheap frames are drawn directly; costly ones are cut into bands and drawn in parallel.
/// </summary>
internal sealed class FramePixels : IDisposable
{
    private const double CostlyMilliseconds = 6;
    private readonly SKBitmap _pixels;
    private readonly SKCanvas[] _bands;
    private readonly double[] _costs;
    private readonly SKCanvas _whole;
    private readonly Action<int> _drawBand;
    private SKPicture? _frame;
    private double _cost;

    public FramePixels(int width, int height, int? cores = null)
    {
        _pixels = new(new SKImageInfo(width, height, SKColorType.Bgra8888));
        _whole = new(_pixels);
        // More bands than cores, since some are fuller than others.
        _bands = new SKCanvas[Math.Min(height, 3 * (cores ?? Environment.ProcessorCount))];
        _costs = new double[_bands.Length];
        for (var i = 0; i < _bands.Length; i++)
        {
            _bands[i] = new(_pixels);
            _bands[i].ClipRect(new(0, height * i / _bands.Length, width, height * (i + 1) / _bands.Length));
        }
        _drawBand = DrawBand;
    }

    public nint Address => _pixels.GetPixels();
    public int RowBytes => _pixels.RowBytes;

    public void Draw()
    {
        if (_cost > CostlyMilliseconds && Environment.ProcessorCount > 1) DrawShared();
        else DrawAlone();
    }

    public void DrawAlone()
    {
        var start = Stopwatch.GetTimestamp();
        Renderer.Draw(_whole);
        _cost = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void DrawShared()
    {
        using var recorder = new SKPictureRecorder();
        Renderer.Draw(recorder.BeginRecording(SKRect.Create(_pixels.Width, _pixels.Height)));
        using (_frame = recorder.EndRecording()) Parallel.For(0, _bands.Length, _drawBand);
        _cost = _costs.Sum();
    }

    private void DrawBand(int index)
    {
        var start = Stopwatch.GetTimestamp();
        _bands[index].DrawPicture(_frame!);
        _costs[index] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    public void Dispose()
    {
        foreach (var band in _bands) band.Dispose();
        _whole.Dispose();
        _pixels.Dispose();
    }
}
