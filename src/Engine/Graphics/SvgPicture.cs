/*
 * Parses the SVG text at the first Draw and replays the recorded picture after that. When loading
 * gives null, it logs an error and keeps an empty recording instead, so the text is not parsed
 * again.
 */
using System.Text;
using SkiaSharp;
using Svg.Skia;

namespace Engine;

/// <summary>A drawing in an SVG file, read when it is first seen.</summary>
internal sealed class SvgPicture(string name, string svg, Vector2 size) : PictureSource(size)
{
    private SKPicture? _drawing;

    protected override void Draw(SKCanvas canvas) => canvas.DrawPicture(_drawing ??= Read());

    private SKPicture Read()
    {
        using var stream = new MemoryStream(Encoding.UTF8.GetBytes(svg));
        if (new SKSvg().Load(stream) is { } drawing) return drawing;
        Log.Error($"The picture \"{name}\" cannot be read");
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(Size.X, Size.Y));
        return recorder.EndRecording();
    }
}
