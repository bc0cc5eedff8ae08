/*
 * Holds optional replacements for the tutorial's sprites and font weight, each as a public field
 * for the switch and one for the value, read through matching properties. ApplyTo puts the weight
 * on a label on top of what TextOverrideConfig applies.
 */
namespace Orlexia.Shared;

/// <summary>A module's own look for the tutorial. Each value counts only while its switch is on.</summary>
public sealed class TutorialSpriteOverrideConfig : TextOverrideConfig
{
    public bool overrideButton;
    public Sprite? buttonSprite;
    public bool overrideTxtBubble;
    public Sprite? txtBubbleSprite;
    public bool overrideHand1;
    public Sprite? hand1Sprite;
    public bool overrideHand2;
    public Sprite? hand2Sprite;
    public bool overrideArrow;
    public Sprite? arrowSprite;
    public bool overrideTextFontAsset;
    public FontWeight? textFontAsset;

    /// <summary>
    /// The properties do not combine switch and value, so a reader must check both: a sprite can be
    /// null while its switch is on.
    /// </summary>
    public bool OverrideButton => overrideButton;
    public Sprite? ButtonSprite => buttonSprite;
    public bool OverrideTxtBubble => overrideTxtBubble;
    public Sprite? TxtBubbleSprite => txtBubbleSprite;
    public bool OverrideHand1 => overrideHand1;
    public Sprite? Hand1Sprite => hand1Sprite;
    public bool OverrideHand2 => overrideHand2;
    public Sprite? Hand2Sprite => hand2Sprite;
    public bool OverrideArrow => overrideArrow;
    public Sprite? ArrowSprite => arrowSprite;
    public bool OverrideTextFontAsset => overrideTextFontAsset;
    public FontWeight? TextFontAsset => textFontAsset;

    internal override void ApplyTo(Label label)
    {
        base.ApplyTo(label);
        // Runs after the base, so this weight wins. The with expression changes a copy of the
        // style, not one shared with other labels.
        if (OverrideTextFontAsset && TextFontAsset is { } weight) label.Style = label.Style with { Weight = weight };
    }
}
