/*
 * Draws a chart with levels from left to right and the percentage of games won from bottom to top.
 * The static entry point makes the bitmap, has one instance paint it in layers and saves it. The
 * layers share two mappings, from level number and win percentage to pixels, so bands, lines and
 * dots agree with each other.
 */
using Engine;
using SkiaSharp;
using Stages;

namespace Workbench;

/// <summary>Draws the curve of the levels: how often each player wins, over the bands of the difficulties.</summary>
internal sealed class LevelPlot(SKCanvas canvas, List<MeasuredLevel> levels)
{
    private const int Width = 1600, Height = 520, Left = 60, Right = 100, Top = 48, Bottom = 36, LevelsPerMark = 10, LetterSize = 15;
    private const byte BandAlpha = 30;
    private static readonly SKColor s_ink = new(0xFF2B2345);
    /// <summary>
    /// Matched by position with WinBand.All, both for the strips and for the dots, so a change to
    /// the bands' order or number must be made here too.
    /// </summary>
    private static readonly SKColor[] s_bandColors = [new(0xFF2E9E5B), new(0xFFD9A400), new(0xFFB03FC4), new(0xFFD9363E)];
    /// <summary>
    /// Drawn in this order, so a later line covers an earlier one where they cross; the legend
    /// follows it too.
    /// </summary>
    private static readonly (PlayerKind Kind, string Name, SKColor Color)[] s_lines =
    [
        (PlayerKind.Planning, "planning", new(0xFFE08A2E)),
        (PlayerKind.Attentive, "attentive", new(0xFF3A86D8)),
        (PlayerKind.Streak, "casual, full win streak", new(0xFFB5B0C4)),
        (PlayerKind.Casual, "casual", s_ink),
    ];

    public static void Save(string file, List<MeasuredLevel> levels)
    {
        using var picture = new SKBitmap(Width, Height);
        using var canvas = new SKCanvas(picture);
        canvas.Clear(SKColors.White);
        var plot = new LevelPlot(canvas, levels);
        // Later layers cover earlier ones: the bands must come first, and the dots last to stay
        // visible on the lines.
        plot.DrawBands();
        plot.DrawLines();
        plot.DrawLevels();
        picture.Save(file);
    }

    private void DrawBands()
    {
        foreach (var (band, color) in WinBand.All.Zip(s_bandColors))
        {
            using var paint = Paint(color.WithAlpha(BandAlpha));
            // The band's upper limit gives the top edge, since pixels count downwards while
            // percentages rise.
            canvas.DrawRect(new SKRect(Left, Y(band.Most), Width - Right, Y(band.Least)), paint);
            Write(band.Name, Width - Right + 8, Y((band.Least + band.Most) / 2f), color);
        }
        // Bands that touch share an edge; Distinct labels it once.
        foreach (var edge in WinBand.All.SelectMany(static band => new[] { band.Least, band.Most }).Distinct())
            Write($"{edge} %", Left - 6, Y(edge), s_ink, SKTextAlign.Right);
    }

    private void DrawLines()
    {
        const int legendStep = 240;
        Write("Games won by level", Left, Top / 2f, s_ink);
        foreach (var (index, (kind, name, color)) in s_lines.Index())
        {
            using var paint = Paint(color);
            var points = levels.Select(level => new SKPoint(X(level.Plan.Number), Y(level.Results[kind].Won)));
            // Polygon joins the points in list order without closing the shape, so the levels must
            // come sorted by number.
            canvas.DrawPoints(SKPointMode.Polygon, [.. points], paint);
            // The title takes the first place, hence index + 1: the names start at 300, 540, 780
            // and 1020 pixels.
            Write("— " + name, Left + legendStep * (index + 1), Top / 2f, color);
        }
    }

    /// <summary>A dot has the colour of the band in which its level should lie.</summary>
    private void DrawLevels()
    {
        foreach (var level in levels)
        {
            var number = level.Plan.Number;
            // Colour comes from the planned band and height from the measured wins, so a dot lying
            // in a strip of another colour marks a level that misses its plan.
            using var paint = Paint(s_bandColors[Array.IndexOf(WinBand.All, level.Plan.Band)]);
            canvas.DrawCircle(X(number), Y(level.Sofa.Won), 4, paint);
            if (number % LevelsPerMark == 0) Write($"{number}", X(number), Height - Bottom / 2f, s_ink, SKTextAlign.Center);
        }
    }

    /// <summary>
    /// The extra 1 keeps the last level off the right edge when levels count from 1: of 99 levels,
    /// number 50 lies at 780.
    /// </summary>
    private float X(int level) => float.Lerp(Left, Width - Right, level / (levels.Count + 1f));
    /// <summary>
    /// Takes percent, not a share: 0 lies at 484, 50 at 266 and 100 at 48.
    /// </summary>
    private static float Y(float won) => float.Lerp(Height - Bottom, Top, won / 100);
    private static SKPaint Paint(SKColor color) => new() { Color = color, IsAntialias = true, StrokeWidth = 1.4f };

    /// <param name="y">The middle of the letters.</param>
    private void Write(string text, float x, float y, SKColor color, SKTextAlign align = SKTextAlign.Left) =>
        canvas.Write(text, x, y + LetterSize / 3f, LetterSize, color, align);
}
