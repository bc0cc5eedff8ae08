using SkiaSharp;

namespace Engine;

/// <summary>A drawing in an SVG file, read when it is first needed.</summary>
internal sealed class SvgPicture(string name, string svg, Vector2 size) : PictureSource(size)
{
    private readonly Lock _reading = new();
    private string? _text = svg;
    private SKPicture? _drawing;

    protected override void Draw(SKCanvas canvas) => canvas.DrawPicture(Drawing());

    /// <summary>Reads the text at the first call, on any thread.</summary>
    public SKPicture Drawing()
    {
        lock (_reading)
        {
            _drawing ??= Read();
            _text = null;
            return _drawing;
        }
    }

    private SKPicture Read()
    {
        try { return SvgReader.Read(_text!, Size); }
        catch (Exception error)
        {
            Log.Exception(error, $"The picture \"{name}\" cannot be read");
            using var nothing = new SKPictureRecorder();
            nothing.BeginRecording(SKRect.Create(Size.X, Size.Y));
            return nothing.EndRecording();
        }
    }
}
