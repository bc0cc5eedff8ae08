/*
 * Walks the SVG text once from front to back and records what it draws as an SKPicture.
 * ReadChildren and ReadElement call each other down the tree, and each level hands its style to
 * the one below. All methods share one forward-only reader, so an element's attributes must be
 * read before its children. Gradients and clips are stored by id as they are met, and so must
 * stand before the shapes that use them.
 */
using System.Xml;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws the SVG that our pictures are made of: shapes, groups, gradients and clips, nothing else. A complete reader
/// takes longer to load than the whole game to start.
/// </summary>
internal sealed class SvgReader
{
    private readonly XmlReader _xml;
    private readonly SKCanvas _canvas;
    private readonly Dictionary<string, SvgGradient> _gradients = [];
    private readonly Dictionary<string, SKPath> _clips = [];

    private SvgReader(XmlReader xml, SKCanvas canvas)
    {
        _xml = xml;
        _canvas = canvas;
    }

    public static SKPicture Read(string svg, Vector2 size)
    {
        using var recorder = new SKPictureRecorder();
        using var xml = XmlReader.Create(new StringReader(svg), new()
        {
            IgnoreComments = true,
            IgnoreWhitespace = true,
            DtdProcessing = DtdProcessing.Ignore,
        });
        var reader = new SvgReader(xml, recorder.BeginRecording(SKRect.Create(size.X, size.Y)));
        xml.MoveToContent();
        // Starts below the root element, whose own attributes are not read; the size comes from
        // the caller.
        reader.ReadChildren(new SvgStyle());
        return recorder.EndRecording();
    }

    /// <summary>Reads all children of the current element and stops at its closing tag.</summary>
    private void ReadChildren(SvgStyle style)
    {
        if (_xml.IsEmptyElement) return;
        while (_xml.Read() && _xml.NodeType != XmlNodeType.EndElement)
            if (_xml.NodeType == XmlNodeType.Element) ReadElement(style);
    }

    private void ReadElement(SvgStyle above)
    {
        switch (_xml.Name)
        {
            case "defs": ReadChildren(above); break;
            // C# evaluates the index before the right side, so the id is read while the reader
            // still stands on the start tag. The same holds for clips below.
            case "linearGradient" or "radialGradient": _gradients[Text("id")] = SvgGradient.Read(_xml); break;
            case "clipPath": _clips[Text("id")] = ReadClip(); break;
            case "g": ReadGroup(above); break;
            default: DrawShape(above); break;
        }
    }

    private void ReadGroup(SvgStyle above)
    {
        var saved = Begin();
        var style = SvgStyle.Read(_xml, above);
        ReadChildren(style);
        _canvas.RestoreToCount(saved);
    }

    private void DrawShape(SvgStyle above)
    {
        var saved = Begin();
        var style = SvgStyle.Read(_xml, above);
        using var shape = SvgShapes.Read(_xml);
        style.Draw(_canvas, shape, _gradients);
        // A self-closing shape returns at once. For one with a closing tag this moves the reader
        // past its content, so that the caller goes on with the next sibling.
        ReadChildren(style);
        _canvas.RestoreToCount(saved);
    }

    /// <summary>Takes over the element's own transform, clip and opacity.</summary>
    private int Begin()
    {
        var saved = _canvas.Save();
        if (_xml.GetAttribute("transform") is { } transform) _canvas.Concat(SvgShapes.Matrix(transform));
        // Comes after the transform, so the clip lies in the element's own coordinates. An id that
        // is not known leaves the element unclipped.
        if (_xml.GetAttribute("clip-path") is { } clip && _clips.TryGetValue(SvgStyle.Id(clip), out var shape))
            _canvas.ClipPath(shape, antialias: true);
        if (_xml.GetAttribute("opacity") is { } opacity)
        {
            // The layer fades the element as a whole, so overlapping children do not show through
            // each other. The caller's RestoreToCount closes this layer together with the Save
            // above.
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha(Color.Byte(SvgShapes.Number(opacity))) };
            _canvas.SaveLayer(paint);
        }
        return saved;
    }

    private SKPath ReadClip()
    {
        using var all = new SKPathBuilder();
        while (_xml.Read() && _xml.NodeType != XmlNodeType.EndElement)
        {
            using var shape = SvgShapes.Read(_xml);
            all.AddPath(shape, SKPathAddMode.Append);
        }
        return all.Detach();
    }

    private string Text(string name) => _xml.GetAttribute(name) ?? "";
}
