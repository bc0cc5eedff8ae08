using SkiaSharp;

namespace Engine;

/// <summary>
/// Keeps the accents of capitals apart from their letters. The gap between them is as narrow as the stroke that makes letters soft, and
/// Vietnamese puts two of them on one letter.
/// </summary>
internal static class Accents
{
    // Shares of the letter size, y down. Round capitals reach a little above the flat ones and below the line that they stand on.
    private const float CapitalTop = -.73f, CapitalFoot = .02f;
    private const float Rise = .025f, Spread = .2f, Fall = .015f;

    /// <summary>Takes the accents out of a glyph and moves them away from the letter; null when it has none.</summary>
    public static SKPath? Lift(ref SKPath glyph)
    {
        var letter = new List<SKPath>();
        var above = new List<SKPath>();
        var below = new List<SKPath>();
        foreach (var contour in Contours(glyph))
        {
            var bounds = contour.Bounds;
            (bounds.Bottom < CapitalTop * FontFace.Em ? above : bounds.Top > CapitalFoot * FontFace.Em ? below : letter).Add(contour);
        }
        if (letter.Count == 0 || above.Count + below.Count == 0) return null;

        var lowest = above.Select(static mark => mark.Bounds.Bottom).DefaultIfEmpty().Max();
        foreach (var mark in above) Move(mark, (mark.Bounds.Bottom - lowest) * Spread - Rise * FontFace.Em);
        foreach (var mark in below) Move(mark, Fall * FontFace.Em);
        glyph.Dispose();
        glyph = Join(letter);
        return Join(above.Concat(below));
    }

    private static void Move(SKPath mark, float down) => mark.Transform(SKMatrix.CreateTranslation(0, down));

    /// <summary>One path of several, which it disposes.</summary>
    public static SKPath Join(IEnumerable<SKPath> paths)
    {
        using var whole = new SKPathBuilder();
        foreach (var path in paths)
        {
            whole.AddPath(path);
            path.Dispose();
        }
        return whole.Detach();
    }

    private static IEnumerable<SKPath> Contours(SKPath path)
    {
        var contours = new List<SKPath>();
        using var parts = path.CreateRawIterator();
        using var contour = new SKPathBuilder();
        Span<SKPoint> points = stackalloc SKPoint[4];
        while (parts.Next(points) is var verb && verb != SKPathVerb.Done)
        {
            switch (verb)
            {
                case SKPathVerb.Move: contour.MoveTo(points[0]); break;
                case SKPathVerb.Line: contour.LineTo(points[1]); break;
                case SKPathVerb.Quad: contour.QuadTo(points[1], points[2]); break;
                case SKPathVerb.Conic: contour.ConicTo(points[1], points[2], parts.ConicWeight()); break;
                case SKPathVerb.Cubic: contour.CubicTo(points[1], points[2], points[3]); break;
                case SKPathVerb.Close:
                    contour.Close();
                    contours.Add(contour.Detach());
                    break;
            }
        }
        return contours;
    }
}
