/*
 * Build makes the row and its labels once, and Set can then refill it at will. Set keeps the full
 * strings beside the labels, because a label may show only a placeholder; a tap passes the kept
 * strings, not the label texts, to the canvas's dialog.
 */
namespace Pexa;

/// <summary>One row of a page. A tap shows its whole text in the dialog.</summary>
public sealed class DebuggerElementField : Component, IPointerClick
{
    private const int LongestValue = 20;

    private Label title = null!, value = null!;
    private string? _title, _value;

    public void Set(string? title, string? value)
    {
        _title = title;
        _value = value;
        Name = this.title.Text = title ?? "";
        // Null compares as false here, so a missing value falls through to a white "NULL". A value
        // of 20 characters is still shown, and one of 21 gets the placeholder.
        var isLong = value?.Length > LongestValue;
        this.value.Text = isLong ? "Click to show!" : value ?? "NULL";
        this.value.Color = isLong ? DebugUi.Cyan : Color.White;
    }

    public void OnPointerClick(PointerEvent e) => CanvasSdkDebugger.ShowStringInfo(_title, _value);

    internal static DebuggerElementField Build()
    {
        var row = new DebuggerElementField
        {
            title = DebugUi.Text("Title", "", 34).FillWidth(24, 460),
            value = DebugUi.Text("Value", "", 34, bold: true, TextAlign.Right).Width(420).Right(24),
        };
        var wholeRow = new LayoutSize { Preferred = new(float.MaxValue, 64) };
        Ui.Box("Field", 1, 1).With(row, wholeRow, new Image { Color = DebugUi.Card }, row.title, row.value);
        return row;
    }
}
