namespace Vantle.UI;

/// <summary>A button with a word on it.</summary>
public class SimpleTextButton : JustButton
{
    [NotCopied] private Label? label;
    public Label? Label => label ??= Owner.GetInChildren<Label>(includeInactive: true);
}
