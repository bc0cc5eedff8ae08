namespace Orlexia.Shared;

/// <summary>A module's own look for the texts of tooltips or of the tutorial. Each value counts only while its switch is on.</summary>
public abstract class TextOverrideConfig
{
    public bool overrideTextMaxSize;
    public float textMaxSize;
    public bool overrideTextColor;
    public Color textColor = Color.White;
    public bool overrideTextMaterial;
    public TextStyle? textMaterial;

    public bool OverrideTextMaxSize => overrideTextMaxSize;
    public float TextMaxSize => textMaxSize;
    public bool OverrideTextColor => overrideTextColor;
    public Color TextColor => textColor;
    public bool OverrideTextMaterial => overrideTextMaterial;
    public TextStyle? TextMaterial => textMaterial;

    internal virtual void ApplyTo(Label label)
    {
        if (OverrideTextMaxSize) label.FontSize = TextMaxSize;
        if (OverrideTextColor) label.Color = TextColor;
        if (OverrideTextMaterial && TextMaterial is { } style) label.Style = style;
    }
}
