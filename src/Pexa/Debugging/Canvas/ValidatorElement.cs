/*
 * Build makes the row with its two labels, and Set copies a validator's state into them at the
 * moment of the call. The row keeps no reference to the validator, so a later change shows only
 * after another Set.
 */
namespace Pexa;

/// <summary>One check on the debug canvas: its name, and its result in the colour of its gravity.</summary>
public sealed class ValidatorElement : Component
{
    public static readonly Color ValidColor = new(0, 1, 0), InvalidColor = new(1, 0, 0);
    public static readonly Color WarningColor = DebugUi.Yellow, NoneColor = Color.White;

    private Label txtName = null!, txtStatus = null!;

    public void Set(IValidator? validator)
    {
        // Null leaves the earlier name, status and colour standing.
        if (validator == null) return;
        Name = txtName.Text = validator.Name;
        var isValid = validator.IsValid;
        txtStatus.Text = isValid ? "Valid" : "Invalid";
        // The level counts only for a failed check. Any level other than None and Warning falls to
        // red.
        txtStatus.Color = isValid ? ValidColor : validator.Level switch
        {
            EValidatorLevel.None => NoneColor,
            EValidatorLevel.Warning => WarningColor,
            _ => InvalidColor,
        };
    }

    internal static ValidatorElement Build()
    {
        var line = new ValidatorElement
        {
            txtName = DebugUi.Text("Name", "", 34).FillWidth(24, 220),
            txtStatus = DebugUi.Text("Status", "", 34, bold: true, TextAlign.Right).Width(180).Right(24),
        };
        Ui.Box("Validator", 1, 62).With(line, new Image { Color = DebugUi.Card }, line.txtName, line.txtStatus);
        return line;
    }
}
