namespace Vantle.UI;

/// <summary>A button with a word on it, which may look different while the button is inactive.</summary>
public class SimpleTextButton : JustButton
{
    public Label? label;

    /// <summary>The <see cref="label"/>, or else the first one on the button or below it; null if there is none.</summary>
    public Label? Label => label ??= Owner.GetInChildren<Label>(includeInactive: true);

    /// <summary>The word takes <see cref="fontColorOn"/> or <see cref="fontColorOff"/> by the button's state.</summary>
    public bool fontColorOnOffSwap { get; set; }
    public Color fontColorOn { get; set; } = Color.White;
    public Color fontColorOff { get; set; } = Color.White;
    /// <summary>The word and all texts on the button that look like it take the state's style, if both styles are set.</summary>
    public bool labelMatOnOffSwap { get; set; }
    public TextStyle? labelMatOn { get; set; }
    public TextStyle? labelMatOff { get; set; }

    public override void SetEnable(bool pValue)
    {
        base.SetEnable(pValue);
        if (Label is not { Style: var before } word) return;
        if (fontColorOnOffSwap) word.Color = pValue ? fontColorOn : fontColorOff;
        if (!labelMatOnOffSwap || labelMatOn == null || labelMatOff == null) return;
        foreach (var text in Owner.GetAllInChildren<Label>(includeInactive: true))
            if (text.Style == before) text.Style = pValue ? labelMatOn : labelMatOff;
    }
}
