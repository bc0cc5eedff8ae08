using SkiaSharp;

namespace Engine;

/// <summary>A text on the screen. It caches its picture, so that a frame without changes only draws that.</summary>
internal sealed class TextBlock
{
    // A picture may be drawn a little larger than it is while its text pulses.
    private const float MostStretch = 1.3f;
    private const int RestingFrames = 3;

    private static readonly TextLayout s_measured = new();

    private readonly TextLayout _layout = new();
    private TextRequest _request, _measuredRequest;
    private float _measuredWidth;
    private Vector2 _measured;
    private TextPicture? _picture;
    private bool _changed;
    private float _scale;
    private SKMatrix _lastPlace;
    private int _lastFrame = -10, _still;
    private int? _firstSeen;

    /// <summary>The letters and lines for a request.</summary>
    public TextLayout Lay(in TextRequest request)
    {
        if (_request == request) return _layout;
        _request = request;
        _changed = true;
        _layout.Set(request);
        return _layout;
    }

    /// <summary>The size that the text needs in lines no wider than this; 0 means no limit.</summary>
    public Vector2 Measure(in TextRequest request, float maxWidth)
    {
        if (_measuredRequest == request && _measuredWidth == maxWidth) return _measured;
        _measuredRequest = request;
        _measuredWidth = maxWidth;
        s_measured.Set(request);
        return _measured = s_measured.Measure(maxWidth);
    }

    /// <summary>The upper left corner and size of the text's block in an area, y up.</summary>
    public Area Place(in TextRequest request, Area area, VerticalAlign vertical)
    {
        var layout = Lay(request);
        var size = layout.Size * (request.FontSize * layout.Scale);
        var left = request.Align switch { TextAlign.Left => 0, TextAlign.Center => .5f, TextAlign.Right => 1 };
        var bottom = vertical switch { VerticalAlign.Bottom => 0, VerticalAlign.Middle => .5f, VerticalAlign.Top => 1 };
        return new(area.X + (area.Width - size.X) * left, area.Y + (area.Height - size.Y) * bottom, size.X, size.Y);
    }

    /// <param name="units">Units of the context to one picture unit: 1 in the interface, 1/100 in the world.</param>
    public void Draw(DrawContext context, in TextRequest request, Area block, float alpha, Look look = Look.Default, float units = 1)
    {
        if (_layout.Letters.Count == 0 || Tint.Of(Color.White, alpha * context.Alpha, look) is not { } tint) return;
        var canvas = context.Canvas;
        var place = canvas.TotalMatrix;
        var rests = NoteRest(place);
        var letterSize = request.FontSize * _layout.Scale;
        if (request.Bend == null && !context.Sees(Reach(block, letterSize, units))) return;
        if (WaitsForItsFirstPicture()) return;
        var picture = Picture(request, letterSize, context.PixelScale * units);
        if (picture.Image is not { } image) return;
        var corner = new SKPoint(block.X * units, -(block.Y + block.Height) * units);
        var stretch = letterSize * units / picture.Unit;
        canvas.Save();
        if (rests && place is { SkewX: 0, SkewY: 0 } && MathF.Abs(place.ScaleX * stretch - 1) < .002f && place.ScaleX == place.ScaleY)
        {
            // At rest letters lie exactly on the pixels they were drawn for: sharp, and the fastest way.
            var pixel = place.MapPoint(corner);
            canvas.ResetMatrix();
            canvas.DrawImage(image, MathF.Round(pixel.X) + picture.Corner.X, MathF.Round(pixel.Y) + picture.Corner.Y,
                SKSamplingOptions.Default, tint.ForPicture());
        }
        else
        {
            canvas.Translate(corner.X, corner.Y);
            canvas.Scale(stretch);
            canvas.DrawImage(image, picture.Corner.X, picture.Corner.Y, new SKSamplingOptions(SKFilterMode.Linear), tint.ForPicture());
        }
        canvas.Restore();
    }

    /// <summary>The block with room for outlines, marks and slanted letters, y down.</summary>
    private static SKRect Reach(Area block, float letterSize, float units) =>
        SKRect.Inflate(new Area(block.X * units, block.Y * units, block.Width * units, block.Height * units).Turned(),
            letterSize * units, letterSize * units);

    /// <summary>True if the text is drawn where it was in the last frame.</summary>
    private bool NoteRest(in SKMatrix place)
    {
        var isNew = Time.FrameNumber - _lastFrame > 1;
        _still = place == _lastPlace ? _still + 1 : 0;
        _lastPlace = place;
        _lastFrame = Time.FrameNumber;
        return isNew || _still > 0;
    }

    /// <summary>Of the many texts of a screen that opens, some come a frame later.</summary>
    private bool WaitsForItsFirstPicture()
    {
        _firstSeen ??= Time.FrameNumber;
        return _picture == null && TextPictures.IsOutOfTime && (_firstSeen == Time.FrameNumber || Rasters.AreHidden);
    }

    private TextPicture Picture(in TextRequest request, float letterSize, float scale)
    {
        scale = ChooseScale(scale);
        // A popup's texts all come to rest in the same frame, and need not all be sharpened in it.
        var sharpens = scale != _scale && !TextPictures.IsOutOfTime;
        if (_changed || sharpens || _picture is not { IsFreed: false })
        {
            var last = _picture;
            _picture = TextPictures.Get(_layout, request, scale * letterSize);
            if (_changed && last != _picture) TextPictures.Leave(last);
            _changed = false;
            _scale = scale;
        }
        TextPictures.NoteDrawn(_picture);
        return _picture;
    }

    /// <summary>Keeps the cached picture while the scale changes, and picks the exact scale for a text at rest.</summary>
    private float ChooseScale(float scale)
    {
        var moves = _still < RestingFrames;
        if (MathF.Abs(_scale / scale - 1) < .002f || moves && scale < _scale * MostStretch) return _scale;
        // Popups grow from nothing: their first picture is already one for their full size.
        return moves && scale < Canvas.ScaleFactor * MostStretch ? Canvas.ScaleFactor : scale;
    }
}
