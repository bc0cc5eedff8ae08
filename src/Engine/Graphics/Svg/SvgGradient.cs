/*
 * Keeps a gradient as its element describes it and makes a shader from it for each shape that it
 * fills. Read takes the reader from the gradient's start tag through its stops to the closing tag.
 * For then lays the coordinates over a shape, so one gradient can serve shapes of different sizes.
 */
using System.Xml;
using SkiaSharp;

namespace Engine;

/// <summary>A linear or radial gradient. By default its coordinates are shares of the bounds of the shape it fills.</summary>
internal sealed record SvgGradient(bool IsRadial, SKPoint From, SKPoint To, float Radius, bool OnShape, SKColor[] Colors, float[] Stops)
{
    public static SvgGradient Read(XmlReader xml)
    {
        var radial = xml.Name == "radialGradient";
        var from = radial
            ? new SKPoint(SvgShapes.Number(xml, "cx", .5f), SvgShapes.Number(xml, "cy", .5f))
            : new SKPoint(SvgShapes.Number(xml, "x1"), SvgShapes.Number(xml, "y1"));
        var to = new SKPoint(SvgShapes.Number(xml, "x2", 1), SvgShapes.Number(xml, "y2"));
        var radius = SvgShapes.Number(xml, "r", .5f);
        var onShape = xml.GetAttribute("gradientUnits") != "userSpaceOnUse";
        var colors = new List<SKColor>();
        var stops = new List<float>();
        // Ends at the first closing tag, so each stop must be a self-closing element. Colors and
        // stops grow together and stay paired by index.
        while (xml.Read() && xml.NodeType != XmlNodeType.EndElement)
        {
            colors.Add(((Color)xml.GetAttribute("stop-color")!).WithAlpha(SvgShapes.Number(xml, "stop-opacity", 1)).ToSkia());
            stops.Add(SvgShapes.Number(xml, "offset"));
        }
        return new(radial, from, to, radius, onShape, [.. colors], [.. stops]);
    }

    public SKShader For(SKPath shape)
    {
        var place = SKMatrix.Identity;
        if (OnShape)
        {
            var box = shape.TightBounds;
            // Maps shares to the shape's bounds: with Left 20 and Width 100, x = .5 lands at 70.
            // In bounds that are not square, a radial gradient becomes an ellipse.
            place = new(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1);
        }
        return IsRadial
            ? SKShader.CreateRadialGradient(From, Radius, Colors, Stops, SKShaderTileMode.Clamp, place)
            : SKShader.CreateLinearGradient(From, To, Colors, Stops, SKShaderTileMode.Clamp, place);
    }
}
