using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture whose pixels the engine computes anew in each frame. Without a graphics card Skia takes many times as long for what turns.
/// </summary>
internal sealed class ComputedPicture : IDisposable
{
    private const int Step = 64, KeptFrames = 600, FewPixels = 256 * 256, MostWaste = 3;
    /// <summary>In the order in which a frame takes them, which hardly ever changes. Null where one has been freed.</summary>
    private static readonly List<ComputedPicture?> s_all = [];
    private static int s_lent, s_frames;

    private readonly SKBitmap _pixels;
    /// <summary>The largest area, in pixels, that was taken of it lately.</summary>
    private int _needed;

    private ComputedPicture(SKSizeI size)
    {
        _pixels = new(new SKImageInfo(size.Width, size.Height));
        using var pixels = _pixels.PeekPixels();
        Image = SKImage.FromPixels(pixels);
    }

    /// <summary>False with a graphics card, which turns pictures at no cost.</summary>
    public static bool AreUseful { get; set; } = true;

    public SKImage Image { get; }
    public nint Address => _pixels.GetPixels();
    public int RowBytes => _pixels.RowBytes;

    /// <summary>Takes all pictures back. Now and then it frees those that are not needed any more, or not in their size.</summary>
    public static void NextFrame()
    {
        s_lent = 0;
        if (++s_frames < KeptFrames) return;
        s_frames = 0;
        for (var i = 0; i < s_all.Count; i++)
        {
            if (s_all[i] is not { } picture) continue;
            if (picture._needed == 0 || Math.Max(picture._needed * MostWaste, FewPixels) < picture.Image.Width * picture.Image.Height)
            {
                picture.Dispose();
                s_all[i] = null;
            }
            picture._needed = 0;
        }
    }

    /// <summary>Lends a picture of at least this size until the next frame. Its pixels are those of an earlier one.</summary>
    public static ComputedPicture Take(SKSizeI size)
    {
        // In steps, for the box around a turning thing changes its size all the time.
        size = new((size.Width / Step + 1) * Step, (size.Height / Step + 1) * Step);
        if (s_lent == s_all.Count) s_all.Add(null);
        var picture = s_all[s_lent];
        var known = picture?.Image.Info.Size ?? default;
        if (picture == null || known.Width < size.Width || known.Height < size.Height)
        {
            picture?.Dispose();
            picture = new(new(Math.Max(known.Width, size.Width), Math.Max(known.Height, size.Height)));
        }
        picture._needed = Math.Max(picture._needed, size.Width * size.Height);
        return s_all[s_lent++] = picture;
    }

    public void Dispose()
    {
        Image.Dispose();
        _pixels.Dispose();
    }
}
