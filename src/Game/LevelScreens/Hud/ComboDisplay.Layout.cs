namespace Runtime.UI;

public sealed partial class ComboDisplay
{
    private Label _comboText = null!;
    private ProgressBar _comboSlider = null!;

    public static ComboDisplay Build()
    {
        var display = new ComboDisplay();
        Ui.Box("Combo", 244, 82).With([
            display,
            new PopIn(),
            new Image("pill") { CatchesPointer = false },
            display._comboText = Ui.Text("", 36, TextStyle.Gold).FillWidth(18).Top(2),
            display._comboSlider = Theme.Bar(196, 28).Bottom(8),
        ]).Off();
        return display;
    }
}
