namespace Pexa;

public sealed partial class CanvasSdkDebugger
{
    private const int Order = 990;

    private ValidatorElement elementTemplate = null!;
    private DebuggerCategoryGroup debuggerElementTemplate = null!;
    private SceneObject validationGrid = null!, categoryGrid = null!;
    private DialogStringInfo dialogStringInfo = null!;
    private Button btnClose = null!;

    internal static SceneObject Build()
    {
        var canvas = new CanvasSdkDebugger
        {
            autoRefresh = true,
            elementTemplate = ValidatorElement.Build(),
            debuggerElementTemplate = DebuggerCategoryGroup.Build(),
            validationGrid = DebugUi.List("Validators", 4),
            categoryGrid = DebugUi.List("Categories", 12),
            dialogStringInfo = DialogStringInfo.Build(),
        };
        var list = DebugUi.List("Content", 20)
            .With(DebugUi.Heading("CHECKS"), canvas.validationGrid, DebugUi.Heading("PAGES"), canvas.categoryGrid);
        var page = DebugUi.Page("Page", DebugUi.Text("Title", "SDK DEBUGGER", 52, bold: true), list, out canvas.btnClose);
        return Ui.Screen(nameof(CanvasSdkDebugger), Order).With(canvas, page, canvas.dialogStringInfo.Off());
    }
}
