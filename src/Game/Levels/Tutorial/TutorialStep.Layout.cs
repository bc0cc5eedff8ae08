using LiveOps;
using Runtime.Definition;

namespace Runtime;

public sealed partial class TutorialStep
{
    private const string Layer = Constant.SORTING_LAYER_TUTORIAL;
    private const int BarOrder = 10, HandOrder = 20;
    /// <summary>Interface parts in the world have the size of the stall's pictures.</summary>
    private const float PictureUnit = 1 / 48f;
    /// <summary>The window may grow while the shade lies over it.</summary>
    private const float Margin = 3000;

    private Image? _shade;

    /// <summary>The stall keeper, and below him what he has to say.</summary>
    private SceneObject tutorialBar = null!;

    /// <param name="text">What he says.</param>
    /// <param name="isShaded">Whether everything else gets dark meanwhile.</param>
    /// <param name="waitsForTap">Whether a tap anywhere leads on: he says so.</param>
    public static TutorialStep Build(int text, bool isShaded = true, bool waitsForTap = false)
    {
        var step = new TutorialStep();
        if (isShaded) step._shade = Ui.Box(new Image { Color = PanelRoot.DimmerColor.WithAlpha(0), CatchesPointer = false }).Fill(-Margin);
        step.tutorialBar = InWorld("Bar", BarOrder, 940, 130).With([
            new PopIn { From = .6f },
            Ui.Box(new UiFigure("bear", "wave"), 342, 360).At(0, 40),
            Ui.Box("Plate", 940, waitsForTap ? 156 : 132).Bottom(-140).With([
                new Image("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = .62f },
                Ui.Text("", 50, TextStyle.Gold).FillWidth(48).Shift(0, waitsForTap ? 22 : 4).Localize(text),
                waitsForTap ? Ui.Text("", 32).FillWidth(48).Shift(0, -30).Localize(LocalizationCommon.Tap_to_continue) : null,
            ]),
        ]);
        _ = new SceneObject("Tutorial step")
        {
            step,
            step._shade == null
                ? []
                : [new SceneObject("Shade") { new Canvas { Kind = CanvasKind.Camera, SortingLayer = Layer }, step._shade.Owner }],
            step.tutorialBar,
        }.Off();
        return step;
    }

    /// <summary>A hand whose finger taps again and again on the place of its object, low enough that food there stays in view.</summary>
    public static SceneObject Hand()
    {
        var tap = new AnimationClip("tap") { Loops = true, Length = 1 }
            .On("Finger").X((0, 38), (.28f, 12), (.4f, 12), (.75f, 38)).Y((0, 0), (.28f, 44), (.4f, 44), (.75f, 0))
            .Scale((0, 1), (.28f, .92f), (.4f, .92f), (.6f, 1))
            .On("Ring").Scale((.26f, .2f), (.8f, 1)).Alpha((.26f, 0), (.3f, 1), (.8f, 0));
        return InWorld("Hand", HandOrder, 1, 1).With([
            new Animator { Clips = [tap], DefaultClip = "tap" },
            Ui.Picture("ring", 190).Named("Ring"),
            Ui.Picture("hand", 150).Pivot(.36f, .05f).At(0, 0).Angle(208).Named("Finger"),
        ]).Off();
    }

    private static SceneObject InWorld(string name, int order, float width, float height)
    {
        var thing = Ui.Box(name, width, height);
        thing.Transform.LocalScale = new(PictureUnit);
        return thing.With([new Canvas { Kind = CanvasKind.World, SortingLayer = Layer, SortingOrder = order }]);
    }
}
