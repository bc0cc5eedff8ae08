namespace Vantle.UI;

/// <summary>A button with a word on it, which may look different while the button is inactive.</summary>
public class SimpleTextButton : JustButton
{
    [NotCopied] private Label? label;

    public Label? Label => label ??= Owner.GetInChildren<Label>(includeInactive: true);

    /// <summary>The word's colours; without both it keeps its own.</summary>
    public Color? fontColorOn { get; set; }
    public Color? fontColorOff { get; set; }
    /// <summary>The styles of the word and of all texts on the button that look like it; without both they keep their own.</summary>
    public TextStyle? labelMatOn { get; set; }
    public TextStyle? labelMatOff { get; set; }

    public override void SetEnable(bool pValue)
    {
        base.SetEnable(pValue);
        if (Label is not { Style: var before } word) return;
        if (fontColorOn is { } on && fontColorOff is { } off) word.Color = pValue ? on : off;
        if (labelMatOn == null || labelMatOff == null) return;
        foreach (var text in Owner.GetAllInChildren<Label>(includeInactive: true))
            if (text.Style == before) text.Style = pValue ? labelMatOn : labelMatOff;
    }
}
