using SkiaSharp;

namespace Engine;

/// <summary>A plain cover with a round hole: the curtain that closes before a scene change and opens after it.</summary>
public sealed class RoundHole : Graphic
{
    [NotCopied] private readonly SKRoundRect _outer = new(), _hole = new();
    [NotCopied] private readonly SKPaint _paint = new() { IsAntialias = true };

    public RoundHole() => CatchesPointer = true;

    /// <summary>In canvas units; 0 closes the cover.</summary>
    public float Radius { get; set; }
    /// <summary>The hole's middle, from the cover's pivot.</summary>
    public Vector2 Middle { get; set; }

    protected internal override void Draw(DrawContext context)
    {
        _paint.Color = Color.WithAlpha(Color.A * context.Alpha).ToSkia();
        var cover = Rect.LocalArea.Turned();
        if (Radius <= 0)
        {
            context.Canvas.DrawRect(cover, _paint);
            return;
        }
        var hole = SKRect.Create(Middle.X - Radius, -Middle.Y - Radius, 2 * Radius, 2 * Radius);
        _hole.SetOval(hole);
        // Only a hole inside the cover can be cut out, so the cover grows with it, out of sight.
        _outer.SetRect(SKRect.Union(cover, hole));
        context.Canvas.DrawRoundRectDifference(_outer, _hole, _paint);
    }
}
