namespace Runtime.UI;

public sealed partial class ComboDisplay
{
    private Label _comboText = null!;
    private ProgressBar _comboSlider = null!;

    public static ComboDisplay Build()
    {
        var display = new ComboDisplay();
        Ui.Box("Combo", 244, 92).With([
            display,
            new PopIn(),
            new Image("pill") { CatchesPointer = false },
            display._comboText = Ui.Text("", 32, TextStyle.Gold).FillWidth(18).Top(10),
            display._comboSlider = Theme.Bar(188, 24).Bottom(17),
        ]).Off();
        return display;
    }
}
