using SkiaSharp;

namespace Engine;

/// <summary>A sprite in the world.</summary>
public sealed class SpriteRenderer : Visual
{
    public Sprite? Sprite { get; set; }
    /// <summary>The size in world units at scale one. Null takes the sprite's own size. A sprite with borders is sliced.</summary>
    public Vector2? Size { get; set; }
    public bool FlipX { get; set; }
    /// <summary>
    /// Degrees by which the picture is turned anticlockwise about its middle. Unlike a turned transform it is as cheap to draw as an
    /// upright one, but each angle is kept in memory: let things that turn all the time go in steps.
    /// </summary>
    public float Turn { get; set; }
    /// <summary>Only drawn where a <see cref="SpriteMask"/> that spans its order lies.</summary>
    public bool Masked { get; set; }

    public Vector2 NaturalSize => Size ?? (Sprite is { } s ? s.Size / s.PixelsPerUnit : Vector2.Zero);

    private Area LocalArea
    {
        get
        {
            var size = NaturalSize;
            var pivot = Sprite?.Pivot ?? new(.5f, .5f);
            return new(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y);
        }
    }

    public override Area Bounds => Transform.WorldBounds(LocalArea);

    protected internal override void Draw(DrawContext context)
    {
        if (Sprite is not { } sprite || Tint.Of(Color, context.Alpha) is not { } tint) return;
        var to = LocalArea.Turned();
        if (Turn != 0)
        {
            var turned = sprite.Turned(Turn);
            var growth = (turned.Size / sprite.Size - Vector2.One) * NaturalSize / 2;
            to.Inflate(growth.X, growth.Y);
            sprite = turned;
        }
        if (Masked)
        {
            if (!SpriteMask.Shows(this) || !context.Sees(to)) return;
            var layer = context.Canvas.SaveLayer(to, null);
            Fill(context, sprite, to, tint);
            SpriteMask.Cut(context, this);
            context.Canvas.RestoreToCount(layer);
        }
        else Fill(context, sprite, to, tint);
    }

    private void Fill(DrawContext context, Sprite sprite, SKRect to, Tint tint)
    {
        if (FlipX) context.Mirror();
        if (sprite.IsSliced && Size != null) SpritePainter.Sliced(context, sprite, to, 1 / sprite.PixelsPerUnit, tint);
        else SpritePainter.Simple(context, sprite, to, tint);
    }
}
