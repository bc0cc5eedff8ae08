namespace Vantle;

// Sizes of images after their sprites. An image without a sprite keeps its size.
public static partial class ComponentExtension
{
    /// <summary>For sprites, images and texts alike.</summary>
    public static void SetAlpha(this ITinted thing, float alpha) => thing.Color = thing.Color.WithAlpha(alpha);

    /// <summary>Fits the width and keeps the proportions; a smaller picture may keep its own size. Returns the new size.</summary>
    public static Vector2 SketchByWidth(this Image pImage, float pPreferredWith, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return new(pPreferredWith);
        var scale = pPreferNative && native.X < pPreferredWith ? 1 : pPreferredWith / native.X;
        return pImage.Rect.SizeDelta = native * scale;
    }

    /// <summary>The same for the height.</summary>
    public static Vector2 SketchByHeight(this Image pImage, float pPreferredHeight, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return new(pPreferredHeight);
        var scale = pPreferNative && native.Y < pPreferredHeight ? 1 : pPreferredHeight / native.Y;
        return pImage.Rect.SizeDelta = native * scale;
    }

    /// <summary>The picture's own size, cut to a largest one on each side.</summary>
    public static Vector2 SetNativeSize(this Image pImage, Vector2 pMaxSize) =>
        pImage.Rect.SizeDelta = pImage.Sprite is { } sprite ? Vector2.Min(pMaxSize, sprite.Size) : pMaxSize;

    /// <summary>
    /// Gives a sliced image corners that fit its height, and any other image its picture's proportions by growing one side.
    /// </summary>
    public static void PerfectRatio(this Image? image)
    {
        if (image?.Sprite?.Size is not { } native) return;
        var size = image.Rect.Size;
        if (image.Sprite.IsSliced)
        {
            image.PixelsPerUnitMultiplier =
                size.Y > 0 && native.Y > size.Y ? native.Y / size.Y :
                size.X > 0 && native.X > size.X ? native.X / size.X : 1;
            return;
        }
        var ratio = native.X / native.Y;
        if (ratio > size.X / size.Y) size.X = size.Y * ratio;
        else size.Y = size.X / ratio;
        image.Rect.SizeDelta += size - image.Rect.Size;
    }

    public static Vector2 NativeSize(this Sprite pSprite) => pSprite.Size;
    public static Vector2 NormalizedPivot(this Sprite pSprite) => MathHelper.Round(pSprite.Pivot, 4);

    /// <summary>Fits the picture into a box and keeps its proportions. Returns the new size.</summary>
    public static Vector2 Sketch(this Image pImage, Vector2 pPreferredSize, bool pPreferNative = false)
    {
        if (pImage.Sprite?.Size is not { } native) return pPreferredSize;
        var scale = MathF.Min(pPreferredSize.X / native.X, pPreferredSize.Y / native.Y);
        return pImage.Rect.SizeDelta = native * (pPreferNative ? MathF.Min(scale, 1) : scale);
    }

    /// <summary>
    /// Moves the fill in unscaled time, in place of an earlier such move. A whole fill takes <paramref name="durationFull"/>.
    /// </summary>
    public static void FillSmooth(this Image pImage, float pFill, float durationFull, float durationMin)
    {
        if (durationFull <= 0) return;
        Tween.KillAll(pImage.InstanceId);
        if (pImage.FillAmount == pFill) return;
        var seconds = MathF.Max(MathF.Abs(pImage.FillAmount - pFill) * durationFull, durationMin);
        Tween.To(() => pImage.FillAmount, fill => pImage.FillAmount = fill, pFill, seconds).SetUnscaled().SetTag(pImage.InstanceId);
    }
}
