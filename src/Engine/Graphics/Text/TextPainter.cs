/*
 * Turns a laid-out text into pixels in two passes over one list. Place works out a matrix for each
 * visible letter and gathers them in s_placed; DrawGround and then DrawFill walk that list, so it
 * must be filled first. The list and the paint are static and reused, so two calls of Paint must
 * not overlap, and each pass sets the paint anew.
 */
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws a laid-out text as one picture: first the ground of all letters, then their fills, so that no outline covers
/// a neighbour.
/// </summary>
internal static class TextPainter
{
    /// <summary>From the middle of the capitals to the line that letters stand on.</summary>
    public const float Baseline = .355f;
    /// <summary>
    /// Negative because y grows downwards: a point 100 above the baseline has y = -100 and moves 20
    /// to the right, while the baseline itself stays put.
    /// </summary>
    private const float Slant = -.2f;
    private const int LargestSide = 8192;

    /// <summary>
    /// Format is an index for the layout's FormatAt. Matrix leads from the letter's own units to
    /// pixels of the text block, before the shift by the corner.
    /// </summary>
    private readonly record struct Placed(LetterShape Shape, int Format, SKMatrix Matrix);

    private static readonly List<Placed> s_placed = [];
    private static readonly SKPaint s_paint = new() { IsAntialias = true };
    private static readonly Dictionary<(Color, Color), SKShader> s_gradients = [];

    public static TextPicture Paint(TextLayout layout, in TextPictureKey key)
    {
        var request = key.Request;
        var size = layout.Size;
        // A block 200 wide at 50 pixels a unit would need 10000 pixels, so the unit drops to
        // 40.96. The picture carries this lowered unit, while its key keeps the wanted one.
        var unit = MathF.Min(key.Unit, LargestSide / MathF.Max(size.X, size.Y));
        var bounds = Place(layout, request, unit, size.X);
        if (bounds.IsEmpty) return new TextPicture(null, unit, default) { Key = key };

        // Rounds outwards and adds a pixel on each side: from -3.2 to 10.4 gives a corner at -5
        // and a width of 17.
        var corner = new SKPointI((int)MathF.Floor(bounds.Left) - 1, (int)MathF.Floor(bounds.Top) - 1);
        var info = new SKImageInfo((int)MathF.Ceiling(bounds.Right) + 1 - corner.X, (int)MathF.Ceiling(bounds.Bottom) + 1 - corner.Y);
        var memory = PixelMemory.Take(info);
        using var pixels = new SKPixmap(info, memory.First);
        using var surface = SKSurface.Create(pixels);
        var origin = SKMatrix.CreateTranslation(-corner.X, -corner.Y);
        DrawGround(surface.Canvas, origin, request.Style);
        DrawFill(surface.Canvas, origin, layout, request);
        TidyFaces(layout);
        return new TextPicture(memory.ToImage(pixels), unit, corner) { Key = key };
    }

    private static void TidyFaces(TextLayout layout)
    {
        FontFace? last = null;
        for (var i = 0; i < layout.Letters.Count; i++)
        {
            var face = layout.Letters[i].Face;
            // Compares only with the letter before, so faces in the order A, A, B, A are tidied
            // three times.
            if (face != last) face.Tidy();
            last = face;
        }
    }

    /// <summary>Finds the place of every letter and the pixels that all of them cover.</summary>
    private static SKRect Place(TextLayout layout, in TextRequest request, float unit, float width)
    {
        s_placed.Clear();
        var top = 0f;
        var bounds = SKRect.Empty;
        foreach (var line in layout.Lines)
        {
            var baseline = top + layout.MiddleOf(line) + Baseline * line.Size;
            top += layout.LineHeight(line);
            var start = layout.StartOf(line, width);
            for (var i = line.Start; i < line.End; i++)
            {
                var letter = layout.Letters[i];
                // Ends all lines, not just this one, which relies on Index never falling from
                // letter to letter. With Visible at 3, indices 0 to 2 are placed.
                if (request.Visible >= 0 && letter.Index >= request.Visible) return bounds;
                var x = start + layout.LeftOf(i);
                var format = layout.FormatOf(letter);
                var shape = letter.Face.ShapeOf(letter.Glyph, new(request.Style, format));
                if (!shape.IsEmpty)
                {
                    var scale = unit * letter.Size / FontFace.Em;
                    var skew = format.Italic ? Slant * scale : 0;
                    var matrix = new SKMatrix(scale, skew, (x + letter.X) * unit, 0, scale, (baseline + letter.Y) * unit, 0, 0, 1);
                    if (request.Bend is { } bend)
                    {
                        var pivot = new SKPoint((x + letter.Advance / 2) * unit, baseline * unit);
                        matrix = matrix.PostConcat(bend.At(pivot, width * unit, unit / (request.FontSize * layout.Scale)));
                    }
                    s_placed.Add(new(shape, letter.Format, matrix));
                    // A union with the empty start value would pull the point 0, 0 into the
                    // bounds, so the first shape replaces it.
                    bounds = bounds.IsEmpty ? matrix.MapRect(shape.Bounds) : SKRect.Union(bounds, matrix.MapRect(shape.Bounds));
                }
            }
        }
        return bounds;
    }

    private static void DrawGround(SKCanvas canvas, SKMatrix origin, TextStyle style)
    {
        if (style.Outline is not { } outline) return;
        // A gradient left by the previous text would otherwise colour the outline.
        s_paint.Shader = null;
        s_paint.Color = outline.ToSkia();
        foreach (var (shape, _, matrix) in s_placed)
        {
            canvas.SetMatrix(matrix.PostConcat(origin));
            shape.DrawGround(canvas, s_paint);
        }
    }

    private static void DrawFill(SKCanvas canvas, SKMatrix origin, TextLayout layout, in TextRequest request)
    {
        // Matches no format index, so the first letter always replaces the outline's colour in the
        // paint.
        var now = -1;
        foreach (var (shape, format, matrix) in s_placed)
        {
            if (format != now) SetFill(layout.FormatAt(format), request);
            now = format;
            canvas.SetMatrix(matrix.PostConcat(origin));
            shape.DrawFill(canvas, s_paint);
        }
    }

    private static void SetFill(TextFormat format, in TextRequest request)
    {
        var top = format.Fill ?? request.Fill ?? request.Style.Fill;
        // The lower colour comes from the same source as the upper one. A request that tints a
        // gradient style red gets flat red, not red running into the style's FillBottom.
        var bottom = format.Fill != null ? format.FillBottom : request.Fill != null ? null : request.Style.FillBottom;
        s_paint.Color = top.ToSkia();
        s_paint.Shader = null;
        if (bottom is not { } end) return;
        // Measured in letter units with the baseline at 0, from -.715 to .005 of an em, so one
        // shader serves all sizes.
        if (!s_gradients.TryGetValue((top, end), out var gradient))
            s_gradients[(top, end)] = gradient = SKShader.CreateLinearGradient(new(0, (-Baseline - .36f) * FontFace.Em),
                new(0, (.36f - Baseline) * FontFace.Em), [top.ToSkia(), end.ToSkia()], SKShaderTileMode.Clamp);
        s_paint.Shader = gradient;
    }
}
