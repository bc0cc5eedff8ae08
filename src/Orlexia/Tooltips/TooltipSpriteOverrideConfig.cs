namespace Orlexia.Shared;

/// <summary>A module's own look for all tooltips. Each value counts only while its switch is on.</summary>
public sealed class TooltipSpriteOverrideConfig : TextOverrideConfig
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
}
