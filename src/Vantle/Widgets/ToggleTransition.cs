namespace Vantle.UI;

/// <summary>A part of a switch's look that blends between off and on. One without a target does nothing.</summary>
public abstract class ToggleTransition : ICopiedWithOwner
{
    /// <param name="share">0 is off, 1 is on.</param>
    public abstract void Apply(float share);
}

public sealed class SizeTransition : ToggleTransition
{
    public UiRect? target;
    /// <summary>Takes the size as its minimum, for a target that a layout group places.</summary>
    public LayoutSize? layoutElement;
    public Vector2 on, off;

    public override void Apply(float share)
    {
        var size = Vector2.Lerp(off, on, share);
        layoutElement?.Minimum = size;
        target?.SizeDelta = size;
    }
}

public sealed class PositionTransition : ToggleTransition
{
    public UiRect? target;
    public Vector2 on, off;
    public override void Apply(float share) => target?.AnchoredPosition = Vector2.Lerp(off, on, share);
}

public sealed class ColorTransition : ToggleTransition
{
    public Graphic? target;
    public Color on, off;
    public override void Apply(float share) => target?.Color = Color.Lerp(off, on, share);
}

/// <summary>The pictures change in the middle, where the image is faintest.</summary>
public sealed class SpriteTransition : ToggleTransition
{
    public Image? target;
    public Sprite? on, off;

    public override void Apply(float share)
    {
        if (target == null) return;
        target.Sprite = share < .5f ? off : on;
        target.SetAlpha(.3f + .7f * MathF.Abs(share * 2 - 1));
    }
}
