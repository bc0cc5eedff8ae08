namespace Runtime.UI;

public sealed partial class ComboDisplay
{
    private Label _comboText = null!;
    private ProgressBar _comboSlider = null!;

    public static ComboDisplay Build()
    {
        var display = new ComboDisplay();
        Ui.Box("Combo", 236, 84).With([
            display,
            new PopIn(),
            display._comboText = Ui.Text("", 38, TextStyle.Gold).Top(-2),
            display._comboSlider = Theme.Bar(212, 30).Bottom(4),
        ]).Off();
        return display;
    }
}
