/*
 * Brings up tutorials at a chosen step. Tray and Goal load the game and tap their way forward,
 * booster lessons are started from their button, and the other two build their hint directly from
 * tutorial calls.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Runtime.Manager;
using Runtime.UI;

namespace Stages;

/// <summary>Tutorials. The first step of the first level is the board's stage "Level1".</summary>
[Stages]
public static class LessonStages
{
    private const float FirstTap = 2.5f, TapTime = .1f;

    /// <summary>
    /// Taps fall at 2.5, 2.9 and 3.3 seconds, and the look comes at 7. Goal adds one at 2.5 + 4.5 =
    /// 7 and so looks at 9.
    /// </summary>
    public static Stage Tray => After(0, .4f, .8f) with { LookAfter = 7 };
    public static Stage Goal => After(0, .4f, .8f, 4.5f) with { LookAfter = 9 };

    public static Stage Magnet => Booster(IDs.Booster.b_Magnet);
    public static Stage Cart => Booster(IDs.Booster.b_ShoppingCart);
    public static Stage Shuffle => Booster(IDs.Booster.b_Shuffle);

    public static Stage OnTheBoard => LevelScreenStages.At(8, static hub =>
    {
        // Needs at least one item in the front layer. It is both lit up and pointed at by the
        // hand.
        var item = GameDirector.Instance.EntitiesManager.FrontLayerItems[0].Owner;
        var step = new TutorialStepConfig
        {
            hasTextDisplay = true,
            localizedId = "Tutorial Golden Item",
            highlightedObjects = [item],
            handTapFocusObject = item,
        };
        TutorialManager.Instance.StartGameplayTutorial([step], isPrioritized: false);
    });

    public static Stage Chain => AtHome.Stage(8, PointAtPlay);

    internal static void PointAtPlay(HomeUIRoot home)
    {
        var tools = TutorialsManager.Instance!;
        tools.FocusTo(home.PageMain.PlayButton);
        tools.PointTo(home.PageMain.PlayButton, PointerDirection.Top);
        tools.PanelTutorial.ShowPanelDialog(LocalizationCommon.Get(LocalizationCommon.Tutorial_Shovel), new(0, 200));
    }

    /// <summary>
    /// The level must show a button of this type, or the search finds none and the call on it
    /// throws.
    /// </summary>
    private static Stage Booster(IDs.Booster type) => LevelScreenStages.At(14, hub =>
        Scenes.FindAll<BoosterButton>().Find(button => button.Type == type)!.StartBoosterTutorial(), lookAfter: 1.3f);

    /// <summary>Any tap leads on: these go into a corner, at the given moments.</summary>
    private static Stage After(params float[] taps) => new(() =>
    {
        GameScenes.Define();
        Scenes.LoadAsync(Constant.SCENE_GAME);
        foreach (var moment in taps)
        {
            // Press and release are scheduled apart, .1 seconds from each other, and at the same
            // point, so that they make one tap.
            DataManager.Instance.After(FirstTap + moment, static () => Input.FeedPointerDown(Vector2.One));
            DataManager.Instance.After(FirstTap + moment + TapTime, static () => Input.FeedPointerUp(Vector2.One));
        }
    });
}
