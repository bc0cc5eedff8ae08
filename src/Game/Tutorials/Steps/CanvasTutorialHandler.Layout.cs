/*
 * Builds the objects that the interface tutorials are shown with: the spotlight at the bottom, and
 * above it a canvas with the text box and the hand. Build is the only way to get a handler, and it
 * returns one whose screen is switched off until a sequence starts.
 */
using Runtime.UI;

namespace Runtime;

public sealed partial class CanvasTutorialHandler
{
    private readonly Spotlight _spotlight = Spotlight.Build();
    private readonly CanvasHand _handObjDimmerOverlay = CanvasHand.Build();
    private readonly Label _tutorialText = Ui.Text("", 46, TutorialLook.Words).Height(116).FillWidth(56);
    private readonly SceneObject _tutorialTextBox = Ui.Box("Words", 960, 184).Bottom(386);
    private readonly Vector2 _tutorialTextBoxDefaultPos;

    /// <summary>
    /// Field initialisers have run by now, so this records the box where the layout put it.
    /// ShowText returns it there after a custom position.
    /// </summary>
    private CanvasTutorialHandler() => _tutorialTextBoxDefaultPos = _tutorialTextBox.Rect.AnchoredPosition;

    public static CanvasTutorialHandler Build()
    {
        var handler = new CanvasTutorialHandler();
        // The screen sorts at 800 + 5 = 805 and the text and hand at 807, which leaves 806 for
        // highlighted objects in between.
        Ui.Screen("Lesson", FirstOrder + BASE_TUTORIAL_CANVAS_SORTING_ORDER).With([
            handler,
            handler._spotlight,
            Ui.Box("Above").With([
                new PictureUnits(),
                new Canvas { OverrideSorting = true, SortingOrder = FirstOrder + BASE_TUTORIAL_CANVAS_SORTING_ORDER + 2 },
                handler._tutorialTextBox.With([
                    new PopIn { From = .6f },
                    BearOverRibbon.Face("happy", 240).Top(-176),
                    Ui.Box("Plate").With([TutorialLook.Plate()]),
                    handler._tutorialText,
                ]),
                handler._handObjDimmerOverlay,
            ]),
        ]).Off();
        return handler;
    }
}
