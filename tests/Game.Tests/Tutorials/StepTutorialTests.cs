/*
 * Feeds step configurations to the tutorial manager, at home and on the board, and checks when
 * steps start and end, what is locked meanwhile and where text and hand stand. Step builds a
 * configuration whose callbacks write to a shared log, and the tests compare that log with the
 * expected order. Canvas tutorials wait in a queue until the screen is free. Other tests show the
 * board lessons themselves and vary the window, the popups and the place of the press.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime;
using Runtime.Definition;
using Runtime.Manager;
using Stages;

namespace GameTests;

public sealed class StepTutorialTests : BoardSession
{
    /// <summary>
    /// Holds "+name" for a step that started and "-name" for one that ended; Heard joins them with
    /// spaces, as in "+urgent -urgent".
    /// </summary>
    private readonly List<string> _heard = [];

    private static TutorialManager Manager => TutorialManager.Instance;
    private string Heard => string.Join(' ', _heard);

    /// <summary>
    /// Without a button the step ends at a tap anywhere and lights nothing. With one, only a click
    /// on that button ends it, and the button is both lit and pointed at.
    /// </summary>
    private TutorialStepConfig Step(string name, Button? button = null) => new()
    {
        progressConditionType = button == null ? TutorialStepType.AutoClick : TutorialStepType.ManualClick,
        targetButton = button,
        handTapFocusObject = button?.Owner,
        highlightedObjects = button == null ? [] : [button.Owner],
        onTutorialStepStartCallback = () => _heard.Add("+" + name),
        onTutorialStepEndCallback = () => _heard.Add("-" + name),
    };

    [Fact]
    public void AtHomeTutorialsWaitTheirTurnAndLockThePages()
    {
        var home = AtHome.Open(2);
        Manager.StartCanvasTutorial([Step("late")], isPrioritized: false);
        Manager.StartCanvasTutorial([Step("urgent")], isPrioritized: true);
        App.Run(.3f);
        // Nothing has started yet, but a waiting tutorial already counts as busy.
        Assert.Equal(("", true), (Heard, Manager.IsBusy));

        // The prioritized one goes first although it was handed over second.
        App.RunUntil(() => Heard == "+urgent");
        App.Step();
        App.Tap(Vector2.One);
        // This press falls into the gap before the next tutorial. It must not open anything, and
        // the pages must stay locked because one tutorial is still waiting.
        App.Tap(home.PageMain.PlayButton.Owner); // between two tutorials nothing is dimmed
        Assert.Equal(
            new { Heard = "+urgent -urgent", Horizontal = false, IsBusy = false },
            new { Heard, home.HomeMenuScrollRect.Horizontal, IsBusy = HomeUIRoot.PanelHome!.IsBusy() });

        // By now the second tutorial is running, so home is not ready until the next tap has ended
        // it.
        App.Run(.6f);
        Assert.False(home.IsReady);
        App.Tap(Vector2.One);
        App.Run(.6f);
        Assert.Equal(
            new { Heard = "+urgent -urgent +late -late", Horizontal = true, IsReady = true },
            new { Heard, home.HomeMenuScrollRect.Horizontal, home.IsReady });
    }

    [Fact]
    public void EachKindOfStepEndsAtItsOwnCondition()
    {
        OpenLevel(2);
        var button = App.Find("b_Shuffle").Get<Button>()!;
        var thrice = Step("taps");
        var action = Step("action");
        thrice.hasTextDisplay = true; // words wait for nobody
        thrice.clickCountTillEnd = 3;
        thrice.onClickCallback = () => _heard.Add("tap");
        action.progressConditionType = TutorialStepType.GameActionType;
        action.endingGameActionTypes = [GameActionType.LevelReplayed];
        Manager.StartCanvasTutorial([thrice, Step("button", button), action], isPrioritized: false);
        App.Step();
        // Three taps end the first step. The fourth meets the step that waits for its button, and
        // so leaves no trace in the log.
        for (var i = 0; i < 4; i++) App.Tap(Vector2.One);
        // App.Tap throws when its target cannot be pressed, which shows that the other buttons are
        // shut off during this step.
        Assert.Throws<InvalidOperationException>(() => App.Tap("Head/Pause"));
        Assert.Equal("+taps tap tap tap -taps +button", Heard);

        _heard.Clear();
        App.Tap(button);
        // The second click comes when the step has already ended and must not end the following
        // one.
        App.Tap(button);
        // Not among the step's ending actions, so the step goes on; LevelReplayed is, and ends it.
        Raise(GameActionType.LevelContinued);
        Assert.Equal("-button +action", Heard);
        Raise(GameActionType.LevelReplayed);
        App.Run(.3f); // what was lit stays above the shade until that has gone
        // While it is lit, the button's own canvas overrides the sorting order; that has to be
        // undone at the end.
        Assert.Equal(("-button +action -action", false), (Heard, button.Get<Canvas>()!.OverrideSorting));
    }

    /// <summary>
    /// Each string picks one way for a tutorial to go wrong. Whatever the way, the manager must end
    /// up idle with its lesson gone from the screen.
    /// </summary>
    [Theory]
    [InlineData("stopped while it waits")]
    [InlineData("home is left while it waits")]
    [InlineData("its popup is closed")]
    [InlineData("a step is of no known kind")]
    [InlineData("a callback throws")]
    public void NothingLeavesTheGameDimmedOrBusy(string mishap)
    {
        AtHome.Open(2);
        var step = Step("only");
        if (mishap == "its popup is closed")
        {
            HomeUIRoot.PanelHome!.ShowPanelSetting();
            // The step points at a button inside the popup, so closing the popup takes its target
            // away.
            step = Step("only", HomeUIRoot.PanelHome.TopPanel!.btnBack);
        }
        if (mishap == "a step is of no known kind") step.progressConditionType = (TutorialStepType)9;
        if (mishap == "a callback throws")
            step.onTutorialStepStartCallback = static () => throw new InvalidOperationException("tutorial step");
        // Only the two cases that begin with "a " raise an error: the unknown kind and the
        // throwing callback. It is announced before the tutorial starts, as it comes while the
        // tutorial runs.
        if (mishap.StartsWith("a ")) ExpectError("tutorial step");
        Manager.StartCanvasTutorial([step], isPrioritized: false);

        if (mishap == "stopped while it waits") Manager.StopAllTutorials();
        if (mishap == "home is left while it waits") Scenes.LoadAsync(Constant.SCENE_GAME);
        App.Run(.7f);
        if (mishap == "its popup is closed") Assert.Equal("+only", Heard); // although the opening sequence waits for that popup
        // Pressed in all cases, but meant for the one with the popup, which it closes without a
        // click on the step's button.
        App.PressKey(Key.Escape);
        App.Run(3);
        Assert.False(Manager.IsBusy);
        // Find throws if there is no such object, so the exception is the proof that the lesson is
        // gone.
        Assert.Throws<InvalidOperationException>(() => App.Find("Lesson"));
    }

    [Fact]
    public void ALessonOnTheBoardKeepsItsPieceInSightInEveryWindow()
    {
        MechanicStages.GoldenLesson.Show();
        App.Run(4);
        var item = Director.EntitiesManager.GoldenItems.Find(static item => item.LayerNumber == 0)!;
        (int, int)[] windows = [(1080, 1920), (1080, 2340), (1920, 1080), (640, 480)];
        foreach (var (width, height) in windows)
        {
            App.Resize(width, height);
            // Gives the layout a moment to follow the new size before anything is measured.
            App.Run(.1f);
            var place = Camera.Main!.WorldToScreen(item.Transform.Position).XY();
            var text = WorldPoint.ScreenArea(App.Find("Board lesson/Bar/Plate").Rect);
            Assert.False(text.Contains(place), $"the text covers the piece in {width} × {height}");
            Assert.Equal(Screen.Width / 2f, text.Center.X, 1f);
            Assert.Equal(item.Transform.Position, App.Find("Board lesson/Pointer").Transform.Position);
        }
    }

    [Fact]
    public void ATextOnTheBoardStandsWhereItsLessonWantsItAlsoWithAHand()
    {
        OpenLevel(2);
        var food = Director.EntitiesManager.FrontLayerItems;
        var step = Step("text");
        step.hasTextDisplay = true;
        // Hand and text get different foods, the first and the last of the front layer. A text
        // that followed the hand would stand in the wrong place.
        step.handTapFocusObject = food[0].Owner;
        step.textBoxCustomPosition = food[^1].Transform;
        step.textBoxCustomPositionOffset = new(1, 2, 0);
        Manager.StartGameplayTutorial([step], isPrioritized: false);
        App.Run(1);
        Assert.Equal(food[^1].Transform.Position + new Vector3(1, 2, 0), App.Find("Board lesson/Bar").Transform.Position);
    }

    [Fact]
    public void TheHandKeepsItsLookWhenItPointsAtSomethingElse()
    {
        OpenLevel(2);
        var food = Director.EntitiesManager.FrontLayerItems;
        Manager.ShowHandAtWorldObject(food[0].Owner);
        App.Run(1);
        var hand = App.Find("Board lesson/Pointer").Transform;
        // The scale is stated but the rotation is taken as found. The first comparison therefore
        // checks the scale, and the one after the move checks that neither has changed.
        var look = (new Vector3(.5f), hand.LocalRotation);
        Assert.Equal(look, (hand.LocalScale, hand.LocalRotation));
        Manager.SetTutorialHandObj(food[1].Owner);
        Assert.Equal(look, (hand.LocalScale, hand.LocalRotation));
        Assert.Equal(food[1].Transform.Position, hand.Position);

        App.Tap(Vector2.One);
        App.Run(1);
        // The same pointer now serves a step with a button, where it must drop the look it had for
        // the board: full scale and no rotation.
        Manager.StartGameplayTutorial([Step("next", App.Find("b_Shuffle").Get<Button>())], isPrioritized: false);
        App.Run(1);
        Assert.Equal((Vector3.One, Quaternion.Identity), (hand.LocalScale, hand.LocalRotation));
    }

    /// <summary>Remote values may ask for a rating, or open a booster, in the level that opens the collection.</summary>
    [Fact]
    public void ALessonOnTheBoardWaitsUntilThePopupsOverItAreClosed()
    {
        GameScenes.Define();
        Data.PlayerData.level = 18;
        // Set before the scene loads, so that the rating popup and the lesson fall on the same
        // level.
        Data.RemoteConfig.balancing_config.value.startShowPopupRatingStartLevel = 18;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(() => Sees("PopupRating"));
        App.Run(2);
        // Two seconds under the popup have not started the lesson.
        Assert.Null(Manager.ActiveTutorialHandler);
        App.Tap("PopupRating/Frame/Close");
        App.RunUntil(static () => Manager.ActiveTutorialHandler != null, limit: 2);
        // The press that closed the popup must not have collected the golden piece below it.
        Assert.Equal((false, 0), (Sees("PopupRating"), DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel));
    }

    [Theory]
    [InlineData("Boosters/b_Magnet/b_Magnet", 1080)]
    [InlineData("Boosters/b_Magnet/b_Magnet", 2400)]
    [InlineData("Head/Pause", 1080)]
    public void APressOnAButtonOnlyEndsALessonOnTheBoard(string button, int width)
    {
        App.Resize(width, 1920);
        GameScenes.Define();
        Data.PlayerData.level = 18;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        App.RunUntil(static () => Manager.ActiveTutorialHandler != null && Director.MayPlayerAct);
        App.Run(1);
        var magnets = Data.GetBoosters(IDs.Booster.b_Magnet);
        // Pressed by its place on the screen, since the lesson keeps the button itself from being
        // used. The press is held for a moment, so the release may come when the lesson is already
        // over, and must not count as a click either.
        App.PressAndHold(WorldPoint.ScreenArea(App.Find(button).Rect).Center, .1f);
        App.Run(1.5f);
        Assert.Equal((null, true), (Manager.ActiveTutorialHandler, Director.MayPlayerAct));
        // No magnet is spent, yet one golden item is earned: the press ended the lesson as if it
        // had hit the piece.
        Assert.Equal((magnets, 1), (Data.GetBoosters(IDs.Booster.b_Magnet), DataManager.Transitioned.GoldenItemsEarnedInCurrentLevel));

        // With the lesson gone, the same button does its work and takes the board from the player.
        App.Tap(button);
        App.Run(.2f);
        Assert.False(Director.MayPlayerAct);
    }

    [Fact]
    public void HomeFillsAWindowThatGrowsDuringALessonAndCannotBeSwiped()
    {
        var home = AtHome.Open(2);
        var step = Step("only");
        // Without the shade nothing lies over the page, so the swipe has to be stopped by the lock
        // on the scrolling.
        step.hasDimmerOverlay = false;
        Manager.StartCanvasTutorial([step], isPrioritized: false);
        App.RunUntil(() => Heard == "+only");
        App.Resize(1920, 1080);
        App.Step();
        // Scrolling is locked during the step, but the page must still take on the new width.
        Assert.Equal(Screen.Width, WorldPoint.ScreenArea(home.PageMain.Rect).Width, 1f);
        App.DragBy(home.PageMain.Owner, new(-800, 0));
        App.Run(1);
        Assert.Equal(SnapScrollPage.Tab.Main, home.CurrentPage);
    }
}
