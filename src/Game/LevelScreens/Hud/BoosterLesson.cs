/*
 * Darkens the screen, lifts one booster button above the shade and waits for a tap. Begin creates
 * the lesson with its button already set, OnCreated gives that button a canvas, a hand and a click
 * handler, and OnDestroyed takes their effect away again. A tap on the shade or on the button goes
 * through End, which records the lesson as done and destroys the owner.
 */
using LiveOps;
using LiveOps.Data;

namespace Runtime.UI;

/// <summary>
/// The first use of a booster: everything but its button gets dark, a hand points at it, and the stall keeper says why. It
/// ends with the next tap, wherever that is.
/// </summary>
internal sealed class BoosterLesson : Component, INeedsRect
{
    private const float ShadeAlpha = .74f;
    private const int AboveShade = 50;
    /// <summary>
    /// One loop lasts a second: the finger moves from (26, 60) to (0, 0) by .28, holds until .4, is
    /// back at .75 and waits out the rest.
    /// </summary>
    private static readonly AnimationClip s_tap = new AnimationClip("tap") { Loops = true, Length = 1 }
        .On("Finger").X((0, 26), (.28f, 0), (.4f, 0), (.75f, 26)).Y((0, 60), (.28f, 0), (.4f, 0), (.75f, 60));

    private readonly JustButton _shade = new() { clickSfx = "", scaleBounceEffect = false };
    private readonly Image _dark = Theme.Shade(0);
    private BoosterButton _button = null!;
    private Canvas _light = null!;

    public static void Begin(SceneObject layer, BoosterButton button)
    {
        var lesson = new BoosterLesson { _button = button };
        layer.Add(Ui.Box("Lesson").With([
            lesson,
            Ui.Box("Shade").Fill(-400).With([lesson._dark, lesson._shade]),
            Ui.Box("Words", 960, 150).Bottom(330).With([
                new PopIn { From = .6f },
                BearOverRibbon.Face("happy", 240).Top(-176),
                Ui.Box("Plate", 960, 150).With([new Image("pill") { CatchesPointer = false, PixelsPerUnitMultiplier = .62f }]),
                Ui.Text("", 46, TextStyle.Gold).Height(130).FillWidth(56).Shift(0, 4).Localize(About(button.Type).Text),
            ]),
        ]));
    }

    private static (int Text, string Screen) About(IDs.Booster type) => type switch
    {
        IDs.Booster.b_Tray => (LocalizationCommon.Tutorial_Plate, "Tutorial Plate"),
        IDs.Booster.b_Magnet => (LocalizationCommon.Tutorial_Shovel, "Tutorial Shovel"),
        IDs.Booster.b_ShoppingCart => (LocalizationCommon.Tutorial_Fridge, "Tutorial Shopping Cart"),
        _ => (LocalizationCommon.Tutorial_Shuffle, "Tutorial Shuffle"),
    };

    protected override void OnCreated()
    {
        _dark.TweenFade(ShadeAlpha, .2f).SetUnscaled();
        // A canvas from an earlier lesson on this button is reused, since OnDestroyed only turns
        // its sorting override off.
        _light = _button.Owner.GetOrAdd<Canvas>();
        _light.OverrideSorting = true;
        _light.SortingOrder = AboveShade;
        _button.Owner.Add(Ui.Box("Hand", 1, 1).With([
            new Animator { Clips = [s_tap], DefaultClip = s_tap.Name, Unscaled = true },
            Ui.Picture("hand", 150).Pivot(.36f, .05f).At(24, 20).Angle(-28).Named("Finger"),
        ]));
        _shade.Clicked += End;
        // The button's own click handler stays attached, so the tap that ends the lesson can also
        // use the booster.
        _button.Get<JustButton>()!.Clicked += End;
        Track(About(_button.Type).Screen);
    }

    private void End()
    {
        DataManager.Instance.SetUpHasCompletedBoosterTutorial(_button.Type);
        Track($"Ingame Level {DataManager.Instance.CurrentLevel}-2");
        Owner.Destroy();
    }

    protected override void OnDestroyed()
    {
        // The button may already be gone when the whole screen is torn down, and then there is
        // nothing to restore. A lesson destroyed without a tap is cleaned up here too, but not
        // recorded as completed.
        if (!_button.IsAlive()) return;
        _button.Get<JustButton>()!.Clicked -= End;
        _light.OverrideSorting = false;
        _button.Owner.Find("Hand")?.Destroy();
    }

    private static void Track(string screen) => Analytics.Tracker.LogEventScreenTracking(new() { screen_name = screen });
}
