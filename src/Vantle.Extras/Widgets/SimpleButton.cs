namespace Vantle.UI;

/// <summary>A button with a word on it that looks the same in both states.</summary>
[Obsolete("Use SimpleTextButton.")]
public class SimpleButton : JustButton
{
    [NotCopied] private bool m_findLabel;

    public Label? label;

    /// <summary>The first label on the button or below it, looked for once; null if there was none.</summary>
    public Label? Label
    {
        get
        {
            if (label != null || m_findLabel) return label;
            m_findLabel = true;
            return label = Owner.GetInChildren<Label>(includeInactive: true);
        }
    }
}
