using SkiaSharp;

namespace Engine;

/// <summary>A picture in a rectangle. A sprite with borders is sliced, unless it is tiled, covers or keeps its proportions.</summary>
public class Image : Graphic
{
    private const float BandShare = .35f, Slant = -.35f;
    private static readonly SKPaint s_cut = new() { BlendMode = SKBlendMode.DstIn };
    private static readonly SKPaint s_band = new()
    {
        Shader = SKShader.CreateLinearGradient(default, new(1, 0),
            [new(255, 255, 255, 0), new(255, 255, 255, 170), new(255, 255, 255, 170), new(255, 255, 255, 0)],
            [0, .35f, .65f, 1], SKShaderTileMode.Clamp),
    };

    public Image() => CatchesPointer = true;
    public Image(string art) : this() => Sprite = Art.Get(art);

    public Sprite? Sprite { get; set; }
    public ImageKind Kind { get; set; }
    /// <summary>The visible share of a filled image, 0 to 1.</summary>
    public float FillAmount { get; set; } = 1;
    public FillOrigin FillOrigin { get; set; }
    /// <summary>Size of a sliced image's corners: 2 makes them half as large.</summary>
    public float PixelsPerUnitMultiplier { get; set; } = 1;
    /// <summary>Keeps the picture's proportions inside the rectangle.</summary>
    public bool KeepAspect { get; set; }
    /// <summary>True keeps the proportions and covers the whole rectangle, overflowing two of its sides: backgrounds.</summary>
    public bool Covers { get; set; }
    /// <summary>Where a band of light lies on its way across the picture, 0 to 1; <see cref="Shine"/> moves it.</summary>
    public float? ShineAt { get; set; }
    /// <summary>False hides the picture, but not its children.</summary>
    public bool Visible { get; set; } = true;

    /// <summary>Takes the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null) Rect.Size = Sprite.Size;
    }

    protected internal override void Draw(DrawContext context)
    {
        if (!Visible || (Kind == ImageKind.Filled && FillAmount <= 0)) return;
        if (Tint.Of(Color, context.Alpha, Look) is not { } tint) return;
        var to = Rect.LocalArea.Turned();
        DrawShare(context, to, tint);
        if ((ShineAt ?? (Look == Look.Shiny ? Shine.Steady : null)) is { } shine and > 0 and < 1) DrawShine(context, to, shine);
    }

    private void DrawShare(DrawContext context, SKRect to, Tint tint)
    {
        if (Kind != ImageKind.Filled || FillAmount >= 1) DrawWhole(context, to, tint);
        // a bar keeps its round end
        else if (Sprite is { IsSliced: true } && FillOrigin != FillOrigin.Radial) DrawWhole(context, Share(to), tint);
        else
        {
            var saved = context.Canvas.Save();
            ClipToShare(context.Canvas, to);
            DrawWhole(context, to, tint);
            context.Canvas.RestoreToCount(saved);
        }
    }

    private void DrawWhole(DrawContext context, SKRect to, Tint tint)
    {
        if (Sprite is not { } sprite)
        {
            if (tint.IsOpaque) context.NoteOpaque(to);
            context.Canvas.DrawRect(to, tint.ForShape());
        }
        else if (Kind == ImageKind.Tiled) SpritePainter.Tiled(context, sprite, to, tint);
        else if (Covers) SpritePainter.Simple(context, sprite, Fitted(sprite.Size, to, MathF.Max), tint);
        else if (sprite.IsSliced && !KeepAspect) SpritePainter.Sliced(context, sprite, to, 1 / PixelsPerUnitMultiplier, tint);
        else SpritePainter.Simple(context, sprite, KeepAspect ? Fitted(sprite.Size, to, MathF.Min) : to, tint);
    }

    private static SKRect Fitted(Vector2 size, SKRect into, Func<float, float, float> choose)
    {
        var scale = choose(into.Width / size.X, into.Height / size.Y);
        return SKRect.Create(into.MidX - size.X * scale / 2, into.MidY - size.Y * scale / 2, size.X * scale, size.Y * scale);
    }

    private void ClipToShare(SKCanvas canvas, SKRect r)
    {
        if (FillOrigin != FillOrigin.Radial)
        {
            canvas.ClipRect(Share(r), antialias: true);
            return;
        }
        using var pie = Pie(r);
        canvas.ClipPath(pie, antialias: true);
    }

    private SKRect Share(SKRect r)
    {
        var w = r.Width * FillAmount;
        var h = r.Height * FillAmount;
        return FillOrigin switch
        {
            FillOrigin.Left => r with { Right = r.Left + w },
            FillOrigin.Right => r with { Left = r.Right - w },
            FillOrigin.Up => r with { Bottom = r.Top + h },
            _ => r with { Top = r.Bottom - h },
        };
    }

    /// <summary>Clockwise from the top, as clocks run.</summary>
    private SKPath Pie(SKRect r)
    {
        var reach = r.Width + r.Height;
        using var outline = new SKPathBuilder();
        outline.MoveTo(r.MidX, r.MidY);
        outline.ArcTo(SKRect.Create(r.MidX - reach, r.MidY - reach, 2 * reach, 2 * reach), -90, 360 * FillAmount, false);
        outline.Close();
        return outline.Detach();
    }

    /// <summary>A slanted band, seen only inside the picture's shape.</summary>
    private void DrawShine(DrawContext context, SKRect to, float at)
    {
        var canvas = context.Canvas;
        var layer = canvas.SaveLayer(to, null);
        var width = to.Width * BandShare;
        var lean = to.Height * MathF.Abs(Slant);
        canvas.Save();
        canvas.Translate(to.Left - width - lean + (to.Width + width + 2 * lean) * at, to.MidY);
        canvas.Skew(Slant, 0);
        canvas.Scale(width, 1);
        canvas.DrawRect(0, -to.Height / 2, 1, to.Height, s_band);
        canvas.Restore();
        canvas.SaveLayer(s_cut);
        if (Tint.Of(Color.White, Color.A * context.Alpha) is { } tint) DrawShare(context, to, tint);
        canvas.RestoreToCount(layer);
    }
}
