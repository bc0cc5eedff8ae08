/*
 * Builds the tutorial layer, whose parts start switched off until the focus, pointer and tap tools
 * need them. Sorting orders stack them: a focused element is raised to 10000, the hand and the
 * dialog stand at 10001, the tap catchers at 10002. A focus therefore leaves the hand and the
 * dialog in front.
 */
namespace LiveOps;

public sealed partial class TutorialsManager
{
    /// <summary>Above the home screen's popups, below toasts and the loading cover.</summary>
    private const int Order = 850;

    private readonly Image m_inputBlocker2 = Ui.Box(Theme.Shade(0)).Named("Focus").Off();
    private readonly Image m_InputBlocker = Ui.Box(new Image { Visible = false }).Named("Blocker").Off();
    private readonly Button m_btnWaitForInput = new();
    /// <summary>
    /// Drawn for a target below it: PointTo leaves it unturned for Top and rotates it for the other
    /// sides, for example by 180 for Bottom.
    /// </summary>
    private readonly SceneObject m_pointer = Ui.Box("Pointer", 150, 150)
        .With([TutorialLook.Tapping(new(0, 36)), TutorialLook.Finger(-75)]).Off();

    public PanelTutorial PanelTutorial { get; } = PanelTutorial.Build();

    /// <summary>The tutorial layer of the home scene. The chains' order decides which one an automatic run picks.</summary>
    public static SceneObject Build(params ChainTutorial[] chains)
    {
        var manager = new TutorialsManager { m_ChainTutorials = chains };
        return Ui.Screen("Tutorials", Order).With([
            manager,
            .. chains.Select(static chain => (UiPart)new SceneObject(chain.Id.ToString()) { chain }),
            manager.m_inputBlocker2,
            Ui.Box("Above").With([
                new PictureUnits(),
                new Canvas { OverrideSorting = true, SortingOrder = FocusOrder + 1 },
                manager.PanelTutorial,
                manager.m_pointer,
            ]),
            Ui.Box("Catchers").With([
                new Canvas { OverrideSorting = true, SortingOrder = FocusOrder + 2 },
                manager.m_InputBlocker,
                Ui.Box("Tap").With([new Image { Visible = false }, manager.m_btnWaitForInput]).Off(),
            ]),
        ]);
    }
}
