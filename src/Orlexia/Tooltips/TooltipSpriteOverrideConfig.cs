namespace Orlexia.Shared;

/// <summary>A module's own look for all tooltips. What is null stays as it is.</summary>
public sealed record TooltipSpriteOverrideConfig
{
    public Sprite? BubbleSprite { get; init; }
    /// <summary>On message bubbles this is the right arrow.</summary>
    public Sprite? TopArrowSprite { get; init; }
    public Vector2? TopArrowOffset { get; init; }
    /// <summary>On message bubbles this is the left arrow.</summary>
    public Sprite? BottomArrowSprite { get; init; }
    public Vector2? BottomArrowOffset { get; init; }
    public float? TextMaxSize { get; init; }
    public Color? TextColor { get; init; }
    public TextStyle? TextMaterial { get; init; }

    public bool OverrideBubble => BubbleSprite != null;
    public bool OverrideTopArrow => TopArrowSprite != null;
    public bool OverrideTopArrowOffset => TopArrowOffset != null;
    public bool OverrideBottomArrow => BottomArrowSprite != null;
    public bool OverrideBottomArrowOffset => BottomArrowOffset != null;
    public bool OverrideTextMaxSize => TextMaxSize != null;
    public bool OverrideTextColor => TextColor != null;
    public bool OverrideTextMaterial => TextMaterial != null;
}
