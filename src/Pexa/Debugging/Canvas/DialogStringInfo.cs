namespace Pexa;

/// <summary>Shows a text that is too long for its row.</summary>
public sealed class DialogStringInfo : Component
{
    private Label txtTitle = null!, txtMessage = null!;
    private Button btnClose = null!;

    public void Show(string title, string message)
    {
        txtTitle.Text = title;
        txtMessage.Text = message.Replace("\t", "    ");
        Owner.SetActive(true);
        txtMessage.Owner.Parent!.Top();
    }

    protected override void OnCreated() => btnClose.Clicked += () => Owner.SetActive(false);

    internal static DialogStringInfo Build()
    {
        var dialog = new DialogStringInfo
        {
            txtTitle = DebugUi.Text("Title", "", 46, bold: true),
            txtMessage = DebugUi.Text("Message", "", 30),
        };
        dialog.txtMessage.VerticalAlign = VerticalAlign.Top;
        DebugUi.Page("Dialog", dialog.txtTitle, DebugUi.List("Content", 0).With(dialog.txtMessage), out dialog.btnClose).Add(dialog);
        return dialog;
    }
}
