namespace Runtime.UI;

/// <summary>Shows the combo and how long it still holds.</summary>
public sealed class ComboDisplay
{
    public void UpdateCombo() { }
}
