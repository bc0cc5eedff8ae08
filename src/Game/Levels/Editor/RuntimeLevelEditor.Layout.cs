using Runtime.LevelEditing;
using Runtime.UI;

public sealed partial class RuntimeLevelEditor
{
    /// <summary>Above popups and toasts, below the loading cover.</summary>
    private const int Order = 950;

    private static readonly PerRun<bool> s_isShowing = new();

    private LevelGrid? m_grid;
    private CellWindow? m_cellWindow;
    private PathPrompt? m_pathPrompt;
    private Label? m_message;
    private MainScreen? m_screen;

    /// <summary>Keys that change the level are off meanwhile: they would replace the work in hand.</summary>
    public static bool IsShowing => s_isShowing.Value;

    /// <summary>Adds a hidden editor to the scene.</summary>
    public static RuntimeLevelEditor AddTo(Scene scene) =>
        scene.Add(Ui.Screen("Level editor", Order).With(new RuntimeLevelEditor()).Off()).Get<RuntimeLevelEditor>()!;

    protected override void OnEnabled()
    {
        s_isShowing.Value = true;
        m_screen = Scenes.FindFirst<MainScreen>();
        m_screen?.answersBackKey = false;
        if (m_grid == null) Lay();
        Redraw();
    }

    protected override void OnDisabled()
    {
        s_isShowing.Value = false;
        // In the next frame, or the key that closed the editor would also close the popup behind it.
        if (m_screen.IsAlive()) ReturnBackKey(m_screen).Forget(ToString());
    }

    private static async Task ReturnBackKey(MainScreen screen)
    {
        await Frames.Next();
        screen.answersBackKey = !IsShowing;
    }

    protected override void OnFrame()
    {
        if (!Input.WentDown(Key.Escape)) return;
        if (m_pathPrompt!.Owner.ActiveSelf) m_pathPrompt.Cancel();
        else if (SelectedCell != null) SelectCell(null);
        else Owner.SetActive(false);
    }

    private void Lay()
    {
        var close = Theme.CloseButton().Top(24).Right(24);
        close.Clicked += () => Owner.SetActive(false);
        m_message = Ui.Text("", 36, TextStyle.Label with { WrapsFirst = true }).Height(130).FillWidth(30).Bottom(150).Named("Message");
        m_message.RichText = false;
        Owner.With([
            new Image { Color = new(.1f, .1f, .1f, .96f) },
            Ui.Box("Units").With([
                new PictureUnits(),
                Ui.Text("RUNTIME LEVEL EDITOR", 56).Top(44),
                (m_grid = LevelGrid.Build(this)).FillHeight(290, 150),
                Ui.Row("Data", 12).Bottom(30).With([
                    EditorWidgets.Button("Save to File", 250, () => SaveLevelToFileWithBrowser().Forget(ToString())),
                    EditorWidgets.Button("Load from File", 250, () => LoadLevelFromFileWithBrowser().Forget(ToString())),
                    EditorWidgets.Button("Test Now", 250, TestNow, ButtonColor.Green),
                    EditorWidgets.Button("Apply to SO", 250, ApplyToAsset, ButtonColor.Amber),
                ]),
                close,
                m_cellWindow = CellWindow.Build(this),
                m_pathPrompt = PathPrompt.Build(),
                m_message,
            ]),
        ]);
    }

    /// <summary>Shows the working record as it is now, and drops the last message.</summary>
    internal void Redraw()
    {
        m_message?.Text = "";
        if (!Owner.ActiveSelf) return;
        RedrawGrid();
        m_cellWindow?.Show(SelectedCell);
    }

    /// <summary>Leaves the cell window alone, in which a text may be being typed.</summary>
    internal void RedrawGrid() => m_grid?.Show(m_tempLevelData);

    private void ShowStatus(string message)
    {
        Log.Info(message);
        ShowMessage(message, "#8CF08C");
    }

    private void Complain(string message)
    {
        Log.Warning(message);
        ShowMessage(message, "#FF9C8C");
    }

    private void ShowMessage(string message, Color color)
    {
        if (!m_message.IsAlive()) return;
        m_message.Text = message;
        m_message.Color = color;
    }
}
