using System.Diagnostics;

namespace Engine;

/// <summary>The cache key of a drawn text. Box and size limits matter only through the lines and the size they led to.</summary>
/// <param name="Unit">Pixels to one letter size.</param>
/// <param name="Limit">The width that lines were broken to.</param>
/// <param name="Unbroken">What stayed whole when they were broken.</param>
internal readonly record struct TextPictureKey(TextRequest Request, float Unit, float Limit, TextUnit Unbroken);

/// <summary>The cache of drawn texts, shared by equal texts. The least recently used are freed when it grows too large.</summary>
public static class TextPictures
{
    private const int ShortLived = 20;
    private const double MillisecondsInAFrame = 3;
    private static readonly Dictionary<TextPictureKey, TextPicture> s_pictures = [];
    private static readonly List<TextPicture> s_byAge = [];
    private static long s_clock;
    private static TimeSpan s_spent;

    /// <summary>Pixels are freed above this.</summary>
    public static long MostBytes { get; set; } = 8 << 20;
    public static long Bytes { get; private set; }
    /// <summary>Pictures drawn since the start: shows whether a frame draws letters.</summary>
    public static int Painted { get; private set; }

    /// <summary>True in a window once a frame has spent its time for painting. Texts that can wait do so until the next one.</summary>
    internal static bool IsOutOfTime => Rasters.MakesInBackground && s_spent.TotalMilliseconds > MillisecondsInAFrame;

    /// <summary>Called before each drawing.</summary>
    internal static void NextFrame() => s_spent = TimeSpan.Zero;

    /// <param name="unit">Pixels to one letter size.</param>
    internal static TextPicture Get(TextLayout layout, in TextRequest request, float unit)
    {
        var letters = request with { Box = default, MinSize = 1, Wrap = false };
        var key = new TextPictureKey(letters, unit, layout.Limit, layout.Unbroken);
        if (s_pictures.TryGetValue(key, out var picture)) return picture;
        var start = Stopwatch.GetTimestamp();
        picture = TextPainter.Paint(layout, key);
        s_spent += Stopwatch.GetElapsedTime(start);
        s_pictures[key] = picture;
        Painted++;
        Bytes += picture.Bytes;
        if (Bytes > MostBytes) Trim(keep: picture);
        return picture;
    }

    internal static void NoteDrawn(TextPicture picture)
    {
        picture.LastDrawn = ++s_clock;
        picture.Draws++;
    }

    /// <summary>Releases a picture that a text no longer shows. Those of running numbers are freed at once; others stay cached.</summary>
    internal static void Leave(TextPicture? picture)
    {
        if (picture is { Draws: < ShortLived, IsFreed: false }) Remove(picture);
    }

    internal static void Clear()
    {
        foreach (var picture in s_pictures.Values) picture.Free();
        s_pictures.Clear();
        Bytes = 0;
    }

    private static void Trim(TextPicture keep)
    {
        s_byAge.AddRange(s_pictures.Values);
        s_byAge.Sort(static (a, b) => a.LastDrawn.CompareTo(b.LastDrawn));
        foreach (var picture in s_byAge)
        {
            if (Bytes <= MostBytes * 3 / 4) break;
            if (picture != keep) Remove(picture);
        }
        s_byAge.Clear();
    }

    private static void Remove(TextPicture picture)
    {
        s_pictures.Remove(picture.Key);
        Bytes -= picture.Bytes;
        picture.Free();
    }
}
