using SkiaSharp;

namespace Engine;

/// <summary>A drawn text. The corner is that of its pixels, seen from the upper left corner of the text's block.</summary>
internal sealed class TextPicture(SKImage? image, float unit, SKPointI corner)
{
    public SKImage? Image { get; private set; } = image;
    /// <summary>Pixels to one letter size; smaller than asked where the picture would be too large.</summary>
    public float Unit { get; } = unit;
    public SKPointI Corner { get; } = corner;
    public TextPictureKey Key { get; init; }
    public int Bytes { get; } = image == null ? 0 : image.Width * image.Height * 4;
    public bool IsFreed { get; private set; }
    public long LastDrawn { get; set; }
    public int Draws { get; set; }

    public void Free()
    {
        Image?.Dispose();
        Image = null;
        IsFreed = true;
    }
}
