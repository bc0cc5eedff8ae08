using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>An SVG drawing that becomes pixels once for each range of sizes it is shown at.</summary>
internal sealed class SvgPicture(string name, string svg, Vector2 size) : PictureSource
{
    private const float LargestSide = 4096;
    private readonly Dictionary<int, Raster> _rasters = [];
    private SKPicture? _drawing;

    public override Raster At(float scale)
    {
        var step = Rasters.StepFor(MathF.Min(scale, LargestSide / MathF.Max(size.X, size.Y)));
        if (!_rasters.TryGetValue(step, out var raster)) raster = Make(step);
        raster.LastUsed = Rasters.Frame;
        return raster;
    }

    private Raster Make(int step)
    {
        var raster = Draw(Rasters.ScaleOf(step));
        raster.LastUsed = Rasters.Frame;
        return _rasters[step] = Rasters.Keep(raster, () => _rasters.Remove(step));
    }

    private Raster Draw(float scale)
    {
        _drawing ??= Read();
        var info = new SKImageInfo(
            (int)MathF.Ceiling(size.X * scale - .01f) + 2 * Raster.Rim, (int)MathF.Ceiling(size.Y * scale - .01f) + 2 * Raster.Rim);
        using var surface = SKSurface.Create(info);
        surface.Canvas.Translate(Raster.Rim, Raster.Rim);
        surface.Canvas.Scale(scale);
        surface.Canvas.ClipRect(new(0, 0, size.X, size.Y));
        surface.Canvas.DrawPicture(_drawing);
        return new Raster(surface.Snapshot(), scale);
    }

    private SKPicture Read()
    {
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(svg));
        if (new SKSvg().Load(stream) is { } drawing) return drawing;
        Log.Error($"The picture \"{name}\" cannot be read");
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(size.X, size.Y));
        return recorder.EndRecording();
    }
}
