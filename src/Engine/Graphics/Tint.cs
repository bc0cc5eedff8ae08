using SkiaSharp;

namespace Engine;

/// <summary>The one shared paint for sprites, set up for a colour, an alpha and a look.</summary>
internal static class Tint
{
    private const int MostFilters = 1000;
    private static readonly SKPaint s_paint = new(), s_solid = new() { IsAntialias = true };
    private static SKColor s_solidColor = SKColors.Black;
    private static readonly Dictionary<(uint Color, Look Look), SKColorFilter> s_filters = [];
    private static (uint Color, byte Alpha, Look Look) s_now = (0xFFFFFF, 255, Look.Default);

    /// <summary>The paint for this tint; null when the result would be invisible.</summary>
    public static SKPaint? Paint(Color color, float alpha, Look look = Look.Default)
    {
        var shown = Color.Byte(color.A * alpha);
        if (shown == 0) return null;
        var rgb = (uint)(Color.Byte(color.R) << 16 | Color.Byte(color.G) << 8 | Color.Byte(color.B));
        if (look != Look.Grayscale) look = Look.Default;
        if ((rgb, shown, look) == s_now) return s_paint;
        if ((rgb, look) != (s_now.Color, s_now.Look)) s_paint.ColorFilter = Filter = FilterOf(rgb, look);
        if (shown != s_now.Alpha) s_paint.Color = SKColors.White.WithAlpha(shown);
        s_now = (rgb, shown, look);
        return s_paint;
    }

    /// <summary>The colour filter of the current paint, or null.</summary>
    public static SKColorFilter? Filter { get; private set; }
    /// <summary>The present paint with its alpha alone.</summary>
    public static SKPaint Untinted() => Paint(Color.White, s_now.Alpha / 255f)!;

    /// <summary>The paint for plain shapes of one colour; null when the result would be invisible.</summary>
    public static SKPaint? Solid(Color color, float alpha)
    {
        var wanted = new SKColor(Color.Byte(color.R), Color.Byte(color.G), Color.Byte(color.B), Color.Byte(color.A * alpha));
        if (wanted.Alpha == 0) return null;
        if (s_solidColor != wanted) s_solid.Color = s_solidColor = wanted;
        return s_solid;
    }

    private static SKColorFilter? FilterOf(uint rgb, Look look)
    {
        if (rgb == 0xFFFFFF && look == Look.Default) return null;
        if (s_filters.TryGetValue((rgb, look), out var filter)) return filter;
        if (s_filters.Count >= MostFilters) s_filters.Clear();
        return s_filters[(rgb, look)] = look == Look.Grayscale ? Grey((rgb >> 16) / 255f, (rgb >> 8 & 255) / 255f, (rgb & 255) / 255f)
            : SKColorFilter.CreateBlendMode(new SKColor(rgb | 0xFF000000), SKBlendMode.Modulate); // several times as fast as a matrix
    }

    private static SKColorFilter Grey(float r, float g, float b) => SKColorFilter.CreateColorMatrix(
        [.3f * r, .59f * r, .11f * r, 0, 0, .3f * g, .59f * g, .11f * g, 0, 0, .3f * b, .59f * b, .11f * b, 0, 0, 0, 0, 0, 1, 0]);
}
