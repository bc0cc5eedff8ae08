namespace Runtime.Utilities;

/// <summary>A sliced image whose sprite has a border on one side only. The other side shows that border mirrored.</summary>
public sealed class MirrorImage : Image
{
    public MirrorMode mirrorMode;
    /// <summary>True repeats the middle in its own size instead of stretching it.</summary>
    public bool tileCenter;

    [NotCopied] private readonly List<Strip> _columns = [];
    [NotCopied] private readonly List<Strip> _rows = [];

    /// <summary>A piece of the sprite along one axis, and where it is drawn. A negative length mirrors it.</summary>
    private readonly record struct Strip(float From, float FromLength, float To, float ToLength);

    protected override void Draw(DrawContext context)
    {
        if (Sprite is not { IsSliced: true } sprite || !Visible)
        {
            base.Draw(context);
            return;
        }
        var area = Rect.LocalArea;
        var border = sprite.Border;
        Slice(_columns, sprite.Size.X, border.Left, border.Right, area.X, area.Width, mirrorMode != MirrorMode.Vertical);
        Slice(_rows, sprite.Size.Y, border.Bottom, border.Top, area.Y, area.Height, mirrorMode != MirrorMode.Horizontal);
        foreach (var column in _columns)
            foreach (var row in _rows)
            {
                var piece = new Area(column.From, row.From, column.FromLength, row.FromLength);
                context.DrawPiece(sprite, piece, new(column.To, row.To, column.ToLength, row.ToLength), Color, Look);
            }
    }

    private void Slice(List<Strip> strips, float size, float low, float high, float start, float length, bool mirrors)
    {
        var first = mirrors && low == 0 ? new Strip(size, -high, 0, high) : new Strip(0, low, 0, low);
        var last = mirrors && high == 0 ? new Strip(low, -low, 0, low) : new Strip(size - high, high, 0, high);
        // Borders that do not fit shrink together.
        var scale = MathF.Min(1 / PixelsPerUnitMultiplier, length / (first.ToLength + last.ToLength));
        var middleStart = start + first.ToLength * scale;
        var middleEnd = start + length - last.ToLength * scale;

        strips.Clear();
        strips.Add(first with { To = start, ToLength = middleStart - start });
        strips.Add(last with { To = middleEnd, ToLength = start + length - middleEnd });
        var middle = size - low - high;
        var tile = tileCenter && middle >= 1 ? middle / PixelsPerUnitMultiplier : middleEnd - middleStart;
        for (var at = middleStart; at < middleEnd - .01f; at += tile)
        {
            var shown = MathF.Min(tile, middleEnd - at);
            strips.Add(new(low, middle * shown / tile, at, shown));
        }
    }
}

/// <summary>The axes along which a <see cref="MirrorImage"/> completes its borders.</summary>
public enum MirrorMode { Horizontal, Vertical, Both }
