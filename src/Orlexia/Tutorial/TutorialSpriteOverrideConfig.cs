namespace Orlexia.Shared;

/// <summary>A module's own look for the tutorial. Each value counts only while its switch is on.</summary>
public sealed class TutorialSpriteOverrideConfig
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
    public bool overrideTextMaxSize;
    public float textMaxSize;
    public bool overrideTextColor;
    public Color textColor = Color.White;
    public bool overrideTextMaterial;
    public TextStyle? textMaterial;
    public bool overrideTextFontAsset;
    public FontWeight? textFontAsset;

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
    public bool OverrideTextMaxSize => overrideTextMaxSize;
    public float TextMaxSize => textMaxSize;
    public bool OverrideTextColor => overrideTextColor;
    public Color TextColor => textColor;
    public bool OverrideTextMaterial => overrideTextMaterial;
    public TextStyle? TextMaterial => textMaterial;
    public bool OverrideTextFontAsset => overrideTextFontAsset;
    public FontWeight? TextFontAsset => textFontAsset;

    internal void ApplyTo(Label label)
    {
        if (OverrideTextMaxSize) label.FontSize = TextMaxSize;
        if (OverrideTextColor) label.Color = TextColor;
        if (OverrideTextMaterial && TextMaterial is { } style) label.Style = style;
        if (OverrideTextFontAsset && TextFontAsset is { } weight) label.Style = label.Style with { Weight = weight };
    }
}
