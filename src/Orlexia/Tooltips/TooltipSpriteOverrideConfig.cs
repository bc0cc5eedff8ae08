namespace Orlexia.Shared;

/// <summary>A module's own look for all tooltips. Each value counts only while its switch is on.</summary>
public sealed class TooltipSpriteOverrideConfig
{
    public bool overrideBubble;
    public Sprite? bubbleSprite;
    // On message bubbles the top arrow is the right one, and the bottom arrow the left one.
    public bool overrideTopArrow;
    public Sprite? topArrowSprite;
    public bool overrideTopArrowOffset;
    public Vector2 topArrowOffset;
    public bool overrideBottomArrow;
    public Sprite? bottomArrowSprite;
    public bool overrideBottomArrowOffset;
    public Vector2 bottomArrowOffset;
    public bool overrideTextMaxSize;
    public float textMaxSize;
    public bool overrideTextColor;
    public Color textColor = Color.White;
    public bool overrideTextMaterial;
    public TextStyle? textMaterial;

    public bool OverrideBubble => overrideBubble;
    public Sprite? BubbleSprite => bubbleSprite;
    public bool OverrideTopArrow => overrideTopArrow;
    public Sprite? TopArrowSprite => topArrowSprite;
    public bool OverrideTopArrowOffset => overrideTopArrowOffset;
    public Vector2 TopArrowOffset => topArrowOffset;
    public bool OverrideBottomArrow => overrideBottomArrow;
    public Sprite? BottomArrowSprite => bottomArrowSprite;
    public bool OverrideBottomArrowOffset => overrideBottomArrowOffset;
    public Vector2 BottomArrowOffset => bottomArrowOffset;
    public bool OverrideTextMaxSize => overrideTextMaxSize;
    public float TextMaxSize => textMaxSize;
    public bool OverrideTextColor => overrideTextColor;
    public Color TextColor => textColor;
    public bool OverrideTextMaterial => overrideTextMaterial;
    public TextStyle? TextMaterial => textMaterial;

    internal void ApplyTo(Label label)
    {
        if (OverrideTextMaxSize) label.FontSize = TextMaxSize;
        if (OverrideTextColor) label.Color = TextColor;
        if (OverrideTextMaterial && TextMaterial is { } style) label.Style = style;
    }
}
