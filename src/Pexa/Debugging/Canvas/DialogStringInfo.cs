using System.Text.RegularExpressions;

namespace Pexa;

/// <summary>Shows a text that is too long for its row.</summary>
public sealed partial class DialogStringInfo : Component
{
    private const int TextSize = 30;

    private Label txtTitle = null!, txtMessage = null!;
    private Button btnClose = null!;

    public void Show(string title, string message)
    {
        txtTitle.Text = title;
        txtMessage.Text = TooSmallSize().Replace(message, $"<size={TextSize}>").Replace("\t", "    ");
        Owner.SetActive(true);
        txtMessage.Owner.Parent!.Top();
    }

    protected override void OnCreated() => btnClose.Clicked += () => Owner.SetActive(false);

    /// <summary>A size tag below <see cref="TextSize"/>, whose text could not be read in a window.</summary>
    [GeneratedRegex(@"<size=[12]?\d>")]
    private static partial Regex TooSmallSize();

    internal static DialogStringInfo Build()
    {
        var dialog = new DialogStringInfo
        {
            txtTitle = DebugUi.Text("Title", "", 46, bold: true),
            txtMessage = DebugUi.Text("Message", "", TextSize),
        };
        dialog.txtMessage.VerticalAlign = VerticalAlign.Top;
        DebugUi.Page("Dialog", dialog.txtTitle, DebugUi.List("Content", 0).With(dialog.txtMessage), out dialog.btnClose).Add(dialog);
        return dialog;
    }
}
