using SkiaSharp;

namespace Engine;

/// <summary>A drawing in an SVG file, read when it is first seen.</summary>
internal sealed class SvgPicture(string name, string svg, Vector2 size) : PictureSource(size)
{
    private SKPicture? _drawing;

    protected override void Draw(SKCanvas canvas) => canvas.DrawPicture(_drawing ??= Read());

    private SKPicture Read()
    {
        try { return SvgReader.Read(svg, Size); }
        catch (Exception error)
        {
            Log.Exception(error, $"The picture \"{name}\" cannot be read");
            using var nothing = new SKPictureRecorder();
            nothing.BeginRecording(SKRect.Create(Size.X, Size.Y));
            return nothing.EndRecording();
        }
    }
}
