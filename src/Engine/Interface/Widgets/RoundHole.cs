using SkiaSharp;

namespace Engine;

/// <summary>A picture or plain cover with a round hole: the curtain that closes before a scene change and opens after it.</summary>
public sealed class RoundHole : Image
{
    [NotCopied] private readonly SKRoundRect _hole = new();
    [NotCopied] private readonly SKPaint _rim = new() { IsAntialias = true, IsStroke = true };

    public RoundHole() { }
    public RoundHole(string art) : base(art) { }

    /// <summary>In canvas units; 0 closes the cover.</summary>
    public float Radius { get; set; }
    /// <summary>The hole's middle, from the cover's pivot.</summary>
    public Vector2 Middle { get; set; }
    public Color RimColor { get; set; }
    /// <summary>The width of the line around the hole; 0 draws none.</summary>
    public float RimWidth { get; set; }

    protected internal override void Draw(DrawContext context)
    {
        var saved = context.Canvas.Save();
        if (Radius > 0)
        {
            _hole.SetOval(SKRect.Create(Middle.X - Radius, -Middle.Y - Radius, 2 * Radius, 2 * Radius));
            context.Canvas.ClipRoundRect(_hole, SKClipOperation.Difference, antialias: true);
        }
        base.Draw(context);
        context.Canvas.RestoreToCount(saved);
        if (Radius <= 0 || RimWidth <= 0) return;
        _rim.Color = RimColor.WithAlpha(RimColor.A * context.Alpha).ToSkia();
        _rim.StrokeWidth = RimWidth;
        context.Canvas.DrawCircle(Middle.X, -Middle.Y, Radius, _rim);
    }
}
