using System.Diagnostics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of a window without OpenGL. Cheap frames are drawn directly; costly ones are recorded, cut into bands and drawn in
/// parallel. Neither way allocates.
/// </summary>
internal sealed partial class FramePixels : IDisposable
{
    private const double CostlyMilliseconds = 2;
    private const string Skia = "libSkiaSharp";
    private readonly SKBitmap _pixels;
    private readonly SKCanvas[] _bands;
    private readonly SKCanvas _whole;
    private readonly SKPictureRecorder _recorder = new();
    // Threads of its own, since those of the pool may all be busy with pictures.
    private readonly Thread[] _helpers = new Thread[Environment.ProcessorCount - 1];
    private readonly SemaphoreSlim _work = new(0);
    private readonly AutoResetEvent _allDone = new(false);
    private readonly Func<SKCanvas> _record;
    private readonly Action<int> _drawBand;
    private readonly Action<int> _computeStrip = ComputedStrips.Compute;
    private bool _isRecording;
    private volatile bool _isDisposed;
    private nint _recording;
    private Action<int>? _part;
    private int _partsToTake, _partsToFinish;
    private long _ticks;
    private double _cost;

    public FramePixels(int width, int height)
    {
        _pixels = new(new SKImageInfo(width, height, SKColorType.Bgra8888));
        _whole = new(_pixels);
        _record = Record;
        // More bands than cores, since some are fuller than others.
        _bands = new SKCanvas[Math.Min(height, 3 * Environment.ProcessorCount)];
        _drawBand = band => Play(_recording, _bands[band].Handle);
        for (var i = 0; i < _bands.Length; i++)
        {
            _bands[i] = new(_pixels);
            _bands[i].ClipRect(new(0, height * i / _bands.Length, width, height * (i + 1) / _bands.Length));
        }
        for (var i = 0; i < _helpers.Length; i++)
        {
            _helpers[i] = new(Help) { IsBackground = true, Name = "Bands" };
            _helpers[i].Start();
        }
    }

    public int Width => _pixels.Width;
    public int Height => _pixels.Height;
    public nint Address => _pixels.GetPixels();
    public int RowBytes => _pixels.RowBytes;

    /// <summary>Draws the present frame. One that takes a second attempt is late, so that is always shared.</summary>
    public void Draw()
    {
        var start = Stopwatch.GetTimestamp();
        var isCostly = _cost > CostlyMilliseconds && Environment.ProcessorCount > 1;
        Renderer.Draw(isCostly ? Record() : _whole, _record);
        if (_isRecording) PlayInBands();
        else _cost = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Draws the present frame with all cores, however cheap it is.</summary>
    public void DrawShared()
    {
        Renderer.Draw(Record(), _record);
        PlayInBands();
    }

    private SKCanvas Record()
    {
        if (_isRecording) Release(EndRecording(_recorder.Handle));
        _isRecording = true;
        return ComputedStrips.Recording = _recorder.BeginRecording(SKRect.Create(_pixels.Width, _pixels.Height));
    }

    private void PlayInBands()
    {
        _isRecording = false;
        ComputedStrips.Recording = null;
        _recording = EndRecording(_recorder.Handle);
        _ticks = 0;
        Share(ComputedStrips.Count, _computeStrip);
        Share(_bands.Length, _drawBand);
        Release(_recording);
        _cost = TimeSpan.FromTicks(_ticks).TotalMilliseconds;
    }

    /// <summary>Does all parts of something with all cores.</summary>
    private void Share(int parts, Action<int> part)
    {
        if (parts == 0) return;
        _part = part;
        _partsToFinish = parts;
        Volatile.Write(ref _partsToTake, parts);
        if (_helpers.Length > 0) _work.Release(Math.Min(parts, _helpers.Length));
        DoParts();
        _allDone.WaitOne();
    }

    private void Help()
    {
        while (true)
        {
            _work.Wait();
            if (_isDisposed) return;
            DoParts();
        }
    }

    /// <summary>Does parts until none is left. A thread that comes too late finds none, or helps with the next ones.</summary>
    private void DoParts()
    {
        while (Interlocked.Decrement(ref _partsToTake) is var part and >= 0)
        {
            var start = Stopwatch.GetTimestamp();
            _part!(part);
            Interlocked.Add(ref _ticks, Stopwatch.GetElapsedTime(start).Ticks);
            if (Interlocked.Decrement(ref _partsToFinish) == 0) _allDone.Set();
        }
    }

    public void Dispose()
    {
        _isDisposed = true;
        if (_helpers.Length > 0) _work.Release(_helpers.Length);
        foreach (var band in _bands) band.Dispose();
        _whole.Dispose();
        _pixels.Dispose();
        _recorder.Dispose();
    }

    // SkiaSharp would wrap the recording of every frame in a new object.
    [LibraryImport(Skia, EntryPoint = "sk_picture_recorder_end_recording")]
    private static partial nint EndRecording(nint recorder);

    [LibraryImport(Skia, EntryPoint = "sk_picture_playback")]
    private static partial void Play(nint recording, nint canvas);

    [LibraryImport(Skia, EntryPoint = "sk_picture_unref")]
    private static partial void Release(nint recording);
}
