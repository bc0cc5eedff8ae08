/*
 * Builds one dialog together with its panel and reuses it: each message pushes that same dialog to
 * the top and replaces its text.
 */
namespace LiveOps;

/// <summary>The panel that holds the dialog of tutorial chains.</summary>
public sealed class PanelTutorial : PanelController
{
    public PanelDialog PanelDialog { get; } = PanelDialog.Build();

    public static PanelTutorial Build()
    {
        var panel = new PanelTutorial();
        Ui.Box("Dialogs").With([panel, panel.PanelDialog]);
        return panel;
    }

    public void ShowPanelDialog(string pMessage, Vector2 position) => PushPanelToTop(PanelDialog)!.Init(pMessage, position);
}
