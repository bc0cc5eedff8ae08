namespace Engine;

/// <summary>What a drawn text looks like. Box and limits of size only matter by the lines and the size they led to.</summary>
/// <param name="Unit">Pixels to one letter size.</param>
/// <param name="Limit">The width that lines were broken to.</param>
internal readonly record struct TextPictureKey(TextRequest Request, float Unit, float Limit);

/// <summary>
/// The drawn texts, shared by all that look alike. What was not seen for longest goes when they take too much memory.
/// </summary>
public static class TextPictures
{
    private const int ShortLived = 20;
    private static readonly Dictionary<TextPictureKey, TextPicture> s_pictures = [];
    private static readonly List<TextPicture> s_byAge = [];
    private static long s_clock;

    /// <summary>Pixels are freed above this.</summary>
    public static long MostBytes { get; set; } = 64 << 20;
    public static long Bytes { get; private set; }
    /// <summary>Pictures drawn since the start: shows whether a frame draws letters.</summary>
    public static int Painted { get; private set; }

    /// <param name="unit">Pixels to one letter size.</param>
    internal static TextPicture Get(TextLayout layout, in TextRequest request, float unit)
    {
        var key = new TextPictureKey(request with { Box = default, MinSize = 1, Wrap = false }, unit, layout.Limit);
        if (s_pictures.TryGetValue(key, out var picture)) return picture;
        picture = TextPainter.Paint(layout, key);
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

    /// <summary>A text has another picture now. Those of running numbers go at once, others may be wanted again.</summary>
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
