using SkiaSharp;

namespace Engine;

/// <summary>A picture or plain cover with a round hole: the curtain that closes before a scene change and opens after it.</summary>
public sealed class RoundHole : Image
{
    [NotCopied] private readonly SKRoundRect _hole = new();
    [NotCopied] private readonly SKPaint _rim = new() { IsAntialias = true, IsStroke = true };

    /// <summary>In canvas units; 0 closes the cover.</summary>
    public float Radius { get; set; }
    /// <summary>The hole's middle, from the cover's pivot.</summary>
    public Vector2 Middle { get; set; }
    /// <summary>Straight lengths between the round corners, which turn the circle into a rounded box.</summary>
    public Vector2 Stretch { get; set; }
    public Color RimColor { get; set; }
    /// <summary>The width of the line around the hole; 0 draws none.</summary>
    public float RimWidth { get; set; }

    protected internal override void Draw(DrawContext context)
    {
        var saved = context.Canvas.Save();
        if (Radius > 0)
        {
            var half = Stretch / 2 + new Vector2(Radius);
            _hole.SetRect(SKRect.Create(Middle.X - half.X, -Middle.Y - half.Y, 2 * half.X, 2 * half.Y), Radius, Radius);
            context.Canvas.ClipRoundRect(_hole, SKClipOperation.Difference, antialias: true);
        }
        base.Draw(context);
        context.Canvas.RestoreToCount(saved);
        if (Radius <= 0 || RimWidth <= 0) return;
        _rim.Color = RimColor.WithAlpha(RimColor.A * context.Alpha).ToSkia();
        _rim.StrokeWidth = RimWidth;
        context.Canvas.DrawRoundRect(_hole, _rim);
    }
}
