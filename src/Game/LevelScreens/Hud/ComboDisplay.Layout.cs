/*
 * Builds the combo display switched off, with its label and bar already assigned, so that
 * UpdateCombo can fill them and switch it on once a combo runs.
 */
namespace Runtime.UI;

public sealed partial class ComboDisplay
{
    private Label _comboText = null!;
    private ProgressBar _comboSlider = null!;

    public static ComboDisplay Build()
    {
        var display = new ComboDisplay();
        Ui.Box("Combo", 310, 82).With([
            display,
            new PopIn(),
            new Image("pill") { CatchesPointer = false },
            display._comboText = Ui.Text("", 32, TextStyle.Gold).FillWidth(24).Top(6),
            display._comboSlider = Theme.Bar(240, 24).Bottom(14),
        ]).Off();
        return display;
    }
}
