namespace Orlexia.Shared;

/// <summary>A module's own look for the tutorial. What is null stays as it is.</summary>
public sealed record TutorialSpriteOverrideConfig
{
    public Sprite? ButtonSprite { get; init; }
    public Sprite? TxtBubbleSprite { get; init; }
    public Sprite? Hand1Sprite { get; init; }
    public Sprite? Hand2Sprite { get; init; }
    public Sprite? ArrowSprite { get; init; }
    public float? TextMaxSize { get; init; }
    public Color? TextColor { get; init; }
    public TextStyle? TextMaterial { get; init; }
    public FontWeight? TextFontAsset { get; init; }

    public bool OverrideButton => ButtonSprite != null;
    public bool OverrideTxtBubble => TxtBubbleSprite != null;
    public bool OverrideHand1 => Hand1Sprite != null;
    public bool OverrideHand2 => Hand2Sprite != null;
    public bool OverrideArrow => ArrowSprite != null;
    public bool OverrideTextMaxSize => TextMaxSize != null;
    public bool OverrideTextColor => TextColor != null;
    public bool OverrideTextMaterial => TextMaterial != null;
    public bool OverrideTextFontAsset => TextFontAsset != null;

    internal void ApplyTo(Label label)
    {
        label.FontSize = TextMaxSize ?? label.FontSize;
        label.Color = TextColor ?? label.Color;
        label.Style = TextMaterial ?? label.Style;
        if (TextFontAsset is { } weight) label.Style = label.Style with { Weight = weight };
    }
}
