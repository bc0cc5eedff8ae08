using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Engine;

/// <summary>The colour, alpha and look that a thing is drawn with.</summary>
internal readonly record struct Tint
{
    private const int MostFilters = 1000;
    private const uint White = 0xFFFFFF;
    /// <summary>Things are drawn as they are.</summary>
    public static readonly Tint None = new(White, 255, Look.Default);

    // Skia's paints are costly to make, so there is one for pictures and one for shapes. Each is set up whenever it is handed out.
    private static readonly SKPaint s_picturePaint = new(), s_shapePaint = new() { IsAntialias = true };
    private static Tint s_ofPictures = None, s_ofShapes = new(0, 255, Look.Default);
    private static readonly Dictionary<(uint Rgb, Look Look), SKColorFilter> s_filters = [];

    private readonly uint _rgb;
    private readonly byte _alpha;
    private readonly Look _look;

    private Tint(uint rgb, byte alpha, Look look)
    {
        _rgb = rgb;
        _alpha = alpha;
        _look = look;
    }

    /// <summary>True if opaque things stay opaque.</summary>
    public bool IsOpaque => _alpha == 255;

    /// <summary>True for what is hardly visible yet, or hardly any more.</summary>
    public bool IsFaint => _alpha < 64;

    /// <summary>Null when the result would be invisible.</summary>
    public static Tint? Of(Color color, float alpha, Look look = Look.Default)
    {
        var shown = Color.Byte(color.A * alpha);
        if (shown == 0) return null;
        var rgb = (uint)(Color.Byte(color.R) << 16 | Color.Byte(color.G) << 8 | Color.Byte(color.B));
        return new(rgb, shown, look == Look.Grayscale ? look : Look.Default);
    }

    /// <summary>The same alpha without the colour.</summary>
    public Tint AlphaAlone => new(White, _alpha, Look.Default);

    /// <summary>What colours a picture; null when it keeps its own colours.</summary>
    public SKColorFilter? Filter
    {
        get
        {
            if (_rgb == White && _look == Look.Default) return null;
            if (s_filters.TryGetValue((_rgb, _look), out var filter)) return filter;
            if (s_filters.Count >= MostFilters) s_filters.Clear();
            return s_filters[(_rgb, _look)] = _look == Look.Grayscale
                ? Grey((_rgb >> 16) / 255f, (_rgb >> 8 & 255) / 255f, (_rgb & 255) / 255f)
                : SKColorFilter.CreateBlendMode(new SKColor(_rgb | 0xFF000000), SKBlendMode.Modulate); // several times as fast as a matrix
        }
    }

    /// <summary>What the engine multiplies a pixel's channels by, in 256ths. Null if it takes a filter.</summary>
    public Vector128<ushort>? Factors
    {
        get
        {
            if (_look != Look.Default) return null;
            var (red, green, blue) = (Of256(_rgb >> 16), Of256(_rgb >> 8), Of256(_rgb));
            return SKImageInfo.PlatformColorType == SKColorType.Bgra8888
                ? Vector128.Create(blue, green, red, 256, 0, 0, 0, 0)
                : Vector128.Create(red, green, blue, 256, 0, 0, 0, 0);

            static ushort Of256(uint channel) => (ushort)((channel & 255) * 257 + 128 >> 8);
        }
    }

    /// <summary>The paint for a picture. Draw with it at once: the next tint uses it, too.</summary>
    public SKPaint ForPicture()
    {
        if (this == s_ofPictures) return s_picturePaint;
        if ((_rgb, _look) != (s_ofPictures._rgb, s_ofPictures._look)) s_picturePaint.ColorFilter = Filter;
        if (_alpha != s_ofPictures._alpha) s_picturePaint.Color = SKColors.White.WithAlpha(_alpha);
        s_ofPictures = this;
        return s_picturePaint;
    }

    /// <summary>The paint for a plain shape. Draw with it at once: the next tint uses it, too.</summary>
    public SKPaint ForShape()
    {
        if (this == s_ofShapes) return s_shapePaint;
        s_shapePaint.Color = new SKColor(_rgb).WithAlpha(_alpha);
        s_ofShapes = this;
        return s_shapePaint;
    }

    private static SKColorFilter Grey(float r, float g, float b) => SKColorFilter.CreateColorMatrix(
        [.3f * r, .59f * r, .11f * r, 0, 0, .3f * g, .59f * g, .11f * g, 0, 0, .3f * b, .59f * b, .11f * b, 0, 0, 0, 0, 0, 1, 0]);
}
