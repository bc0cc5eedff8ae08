/*
 * Turns the text of SVG attributes into Skia paths, numbers and matrices for the reader, the
 * styles and the gradients. It keeps no state and only looks at attributes, so the XML reader
 * stays on its element. The caller owns the path that Read returns. A malformed number throws,
 * while path data that Skia cannot parse gives an empty outline.
 */
using System.Globalization;
using System.Xml;
using SkiaSharp;

namespace Engine;

/// <summary>Outlines, numbers and transforms as they are written in SVG.</summary>
internal static class SvgShapes
{
    /// <summary>The outline of the present element; empty for one that is no shape.</summary>
    public static SKPath Read(XmlReader xml)
    {
        if (xml.Name == "path") return SKPath.ParseSvgPathData(xml.GetAttribute("d")) ?? new SKPath();
        using var outline = new SKPathBuilder();
        switch (xml.Name)
        {
            case "circle": outline.AddCircle(Number(xml, "cx"), Number(xml, "cy"), Number(xml, "r"), SKPathDirection.Clockwise); break;
            case "ellipse":
                var x = Number(xml, "cx");
                var y = Number(xml, "cy");
                var width = Number(xml, "rx");
                var height = Number(xml, "ry");
                outline.AddOval(new(x - width, y - height, x + width, y + height), SKPathDirection.Clockwise);
                break;
            case "rect":
                var area = SKRect.Create(Number(xml, "x"), Number(xml, "y"), Number(xml, "width"), Number(xml, "height"));
                // Each radius falls back to the other, and both to 0 for square corners. They are
                // then held to half the side: a 40 by 10 rectangle with only rx = 8 gets radii 8
                // and 5.
                var rx = Number(xml, "rx", Number(xml, "ry"));
                var ry = Number(xml, "ry", Number(xml, "rx"));
                outline.AddRoundRect(area, MathF.Min(rx, area.Width / 2), MathF.Min(ry, area.Height / 2), SKPathDirection.Clockwise);
                break;
        }
        return outline.Detach();
    }

    /// <summary>
    /// The invariant culture reads "0.5" alike under every system language. Units are not accepted:
    /// "5px" or "50%" throws a FormatException.
    /// </summary>
    public static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
    public static float Number(XmlReader xml, string name, float otherwise = 0) =>
        xml.GetAttribute(name) is { } text ? Number(text) : otherwise;

    public static float[] Numbers(string text) => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(Number)];

    /// <summary>"translate(10 4) rotate(15)": the last one acts first.</summary>
    public static SKMatrix Matrix(string transform)
    {
        var all = SKMatrix.Identity;
        // Leaves parts such as "translate(10 4"; the name is trimmed below because a comma or
        // space may stand between two transforms.
        foreach (var part in transform.Split(')', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries))
        {
            var open = part.IndexOf('(');
            var n = Numbers(part[(open + 1)..]);
            // PreConcat puts each new step before those already there: "translate(10 4) scale(2)"
            // takes the point (1, 1) to (2, 2) and then to (12, 6).
            all = all.PreConcat(part[..open].Trim(' ', ',') switch
            {
                "translate" => SKMatrix.CreateTranslation(n[0], n.Length > 1 ? n[1] : 0),
                "scale" => SKMatrix.CreateScale(n[0], n.Length > 1 ? n[1] : n[0]),
                "rotate" when n.Length > 2 => SKMatrix.CreateRotationDegrees(n[0], n[1], n[2]),
                "rotate" => SKMatrix.CreateRotationDegrees(n[0]),
                var other => throw new FormatException("Pictures are not moved by " + other),
            });
        }
        return all;
    }
}
