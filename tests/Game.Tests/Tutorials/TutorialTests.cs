/*
 * Plays the lesson of the first level: three taps serve three foods, one more passes the remark
 * about the tray, and the last words appear while the player is already free. Open loads the level
 * and returns when its first step shows or the board is playable. The tests then tap in an empty
 * corner, because during a step any press does what the hand points at. They also break in with
 * popups, a new window size, a lost game and a replaced level.
 */
using LiveOps;
using LiveOps.Data;
using Runtime;
using Runtime.Definition;
using Runtime.Gameplay.Manager;

namespace GameTests;

/// <summary>A new player's first minute.</summary>
public sealed class TutorialTests : PlayerSession
{
    /// <summary>
    /// The pattern is false when there is no director, so it can be asked while a scene is still
    /// loading.
    /// </summary>
    private static bool IsReady => Director is { LevelLoaded: true, HasAllowLevelInteraction: true };

    private void Open(int level = 1)
    {
        App.Step();
        GameScenes.Define();
        DataManager.Instance.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        // The first step keeps the board locked, so waiting for IsReady alone would never end on a
        // first level.
        App.RunUntil(static () => Director.IsAlive() && Director.LevelLoaded && (IsReady || Director.Tutorial.step1.Owner.ActiveSelf),
            what: "the first step");
    }

    /// <summary>A corner where nothing is.</summary>
    private void TapAnywhere() => App.Tap(Vector2.One);

    /// <summary>
    /// Counts the foods served in this level; a cast makes it comparable with the whole numbers in
    /// the tests.
    /// </summary>
    private static int Served => (int)Director.GameDifficultyManager.ScrewMoved;

    private void WaitFor(TutorialStep step) => App.RunUntil(() => step.Owner.ActiveSelf, what: "a step");

    [Fact]
    public void ThreeTapsFillABoxOneMoreGoesOnAndThenThePlayerIsFree()
    {
        Open();
        // Picks a food that does not fit the open box. Tapped for itself it would go to the tray,
        // so a count of 0 there shows that the step took the press.
        App.Tap(Director.EntitiesManager.FrontLayerItems.Find(static i => !i.IsMoveableToBox)!, allowOthers: true);
        Assert.Equal((1, 0), (Served, Director.CacheHoles.OccupiedHolesCount)); // it served what the hand points at
        TapAnywhere();
        Assert.False(IsReady);
        TapAnywhere();
        Assert.True(IsReady);
        Assert.Equal(3, Served);

        App.Run(.6f);
        Assert.Equal((true, false), (Director.Tutorial.step2.Owner.ActiveSelf, IsReady)); // the tray
        TapAnywhere();
        App.Run(.4f);
        // The last words are not there .4 seconds after the tap but are .2 later, and unlike the
        // earlier steps they leave the board playable.
        Assert.Equal((false, false), (Director.Tutorial.step3.Owner.ActiveSelf, IsReady));
        App.Run(.2f);
        Assert.Equal((true, true), (Director.Tutorial.step3.Owner.ActiveSelf, IsReady));
        // The tray no longer has a sorting group above it, so it is drawn in its usual order
        // again.
        Assert.Null(Director.CacheHoles.Owner.GetInParents<SortingGroup>());

        Director.ReplaceLevel();
        Assert.False(Director.Tutorial.step3.Owner.ActiveSelf); // its last words go with their level
    }

    /// <summary>The last tap of a step frees the board, and must not do there what it would do later.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTapThatEndsAStepServesOneFoodAndPressesNoButton(bool onButton)
    {
        Open();
        var taps = 0;
        App.SoundStarted += clip => taps += clip.Name == nameof(SfxIDs.Sfx.sfx_tap_item) ? 1 : 0;
        TapAnywhere();
        TapAnywhere();
        // If the third press also reached the board, this food would land in the tray and the
        // count there would be 1 instead of 0.
        var other = Director.EntitiesManager.FrontLayerItems.Find(static i => !i.IsMoveableToBox)!;
        var place = onButton ? WorldPoint.ScreenArea(App.Find("Head/Pause").Rect).Center
            : Camera.Main!.WorldToScreen(other.Transform.Position).XY();
        // Held for a moment, so that the step can end between press and release.
        App.PressAndHold(place, .1f);
        App.Run(.3f);
        Assert.Equal((3, 0, false), (Served, Director.CacheHoles.OccupiedHolesCount, Director.MainScreen.IsBusy(true)));
        Assert.Equal(3, taps); // each is heard once
    }

    /// <summary>The shade of the step takes a moment to fade, and lies over the whole screen until then.</summary>
    [Fact]
    public void APauseInAnyFrameAfterTheThirdTapLiesOverTheBoard()
    {
        Open();
        // Opens the pause menu 0 to 14 frames after the third tap, each time on a fresh level, so
        // that the frames of the fade are tried one by one.
        for (var frames = 0; frames < 15; frames++)
        {
            for (var i = 0; i < 3; i++) TapAnywhere();
            for (var i = 0; i < frames; i++) App.Step();
            App.Tap("Head/Pause");
            var popup = Director.MainScreen.TopPanel!;
            Watch(popup, seconds: .5f);
            App.Tap("PopupPause/Frame/Buttons/Resume");
            Watch(popup, seconds: .4f);
            Assert.False(Director.Tutorial.step1.Owner.ActiveSelf);
            Director.ReplaceLevel();
            App.Step();
            WaitFor(Director.Tutorial.step1);
        }

        void Watch(Component popup, float seconds)
        {
            // Uses real time, because a pause may stop the game's own clock. The popup is checked
            // in each frame it is visible, while it opens as well as while it closes.
            for (var end = Time.RealNow + seconds; Time.RealNow < end; App.Step())
                if (popup.Owner.ActiveInHierarchy) Assert.Equal(CanvasKind.Overlay, popup.Owner.GetInParents<Canvas>()!.Root.Kind);
        }
    }

    /// <summary>Not every popup stops the game: the question whether to quit does not, nor does an offer.</summary>
    [Fact]
    public void WhatIsSaidAboutTheTrayWaitsUntilNoPopupLiesOverIt()
    {
        Open();
        for (var i = 0; i < 3; i++) TapAnywhere();
        // Opened right after the third tap, before the step about the tray is due.
        Director.MainScreen.ShowPopupAddBox();
        App.Run(2);
        TapAnywhere();
        Assert.False(Director.Tutorial.step2.Owner.ActiveSelf);
        Director.MainScreen.PopAllPanels();
        WaitFor(Director.Tutorial.step2);
        // The tap under the popup must not have been saved up, or it would already have passed the
        // step about the tray.
        Assert.False(Director.Tutorial.step3.Owner.ActiveSelf);
    }

    [Fact]
    public void TheBarKeepsClearOfTheGrillsWhenTheWindowChanges()
    {
        Open();
        App.Resize(760, 2100);
        App.Run(1);
        var lowest = Director.EntitiesManager.Shelves.Min(static shelf => shelf.Transform.Position.Y);
        // The bar has to stay at least 9 units below the lowest grill, but no more than 30, so
        // that it does not drift away either.
        Assert.InRange(lowest - App.Find("Tutorial step/Bar").Transform.Position.Y, 9, 30);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(4)]
    public void ALostFirstLevelCanBePlayedAgain(int taps)
    {
        Open();
        for (; taps > 0; taps--)
        {
            TapAnywhere();
            App.Run(2.5f);
        }
        // The loss and the wish to replay are raised as events, without playing the level to its
        // end.
        GameDirector.EventDispatcher.GameEnded!(false);
        Assert.True(Director.HasAllowLevelInteraction); // who pays to go on can do so
        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.LevelReplayed);
        App.Step();
        // Waits for the old board to go first; otherwise the next wait could be satisfied by the
        // board that was lost.
        App.RunUntil(static () => !Director.LevelLoaded);
        App.RunUntil(static () => IsReady, what: "a board without lesson");
        Assert.False(Director.Tutorial.IsAlive());
    }

    [Fact]
    public void ALevelTakenDownInTheMiddleOfAStepBeginsItAnew()
    {
        Open();
        TapAnywhere();
        Director.ReplaceLevel();
        App.Step();
        Assert.False(Director.Tutorial.step1.Owner.ActiveSelf);
        WaitFor(Director.Tutorial.step1);
        for (var i = 0; i < 3; i++) TapAnywhere();
        // Three, not four: the tap before the replacement is forgotten, and the step again needs
        // all three.
        Assert.Equal(3, Served);
    }
}
