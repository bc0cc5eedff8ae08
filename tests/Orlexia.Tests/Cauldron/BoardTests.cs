/*
 * Plays the cauldron's board with taps in a headless app and compares what is on screen with the
 * state of MagicCauldronService. xUnit makes a new instance for each test, so each has its own
 * SmallHost with app, service and wallet. Some tests start the event and meet the guided guess,
 * which PlayGuidedGuess plays to its end; others go straight to a stage with OpenRun. Taps take
 * effect over several frames, so Run, RunUntil or Settle must come between a tap and a check that
 * depends on it.
 */
using Orlexia.Shared.ToolTips;

namespace OrlexiaTests;

public sealed class BoardTests : IDisposable
{
    private readonly SmallHost _host = new();

    private HeadlessApp App => _host.App;
    private MagicCauldronService Cauldron => _host.Cauldron;

    public void Dispose() => _host.Dispose();

    [Fact]
    public void AWholeRunIsPlayedWithTapsFromTheStartPopupToTheLeftoverElixir()
    {
        _host.WinLevel();
        Cauldron.ShowPopupMagicCauldronStart(queue: false).Forget();
        App.Run(1);
        App.Tap("Play");
        PlayGuidedGuess();
        Assert.Equal(
            new { ElixirCount = 0, CurrentRight = 1, IsPlayTutorial = true },
            new { Cauldron.ElixirCount, CurrentRight = Cauldron.GetCurrentRight(), Cauldron.IsPlayTutorial });

        // The guided guess has left no elixir, so this tap must bring up the hint on how to
        // collect more.
        _host.TapBottle(Cauldron.FreeColors[0]);
        App.Run(.4f);
        Assert.True(_host.Shows(LocalizationConstants.BEAT_LEVELS_TO_COLLECT_JAM));

        Cauldron.AddElixirs(300);
        while (!Cauldron.IsRunComplete)
        {
            // After each stage the counter must offer the colours still free before the right
            // order is tapped in.
            Assert.Equal(Cauldron.FreeColors, _host.ColorsOnCounter());
            _host.TapBottles(Cauldron.RightColors);
            _host.Settle();
        }
        // Read before the board closes, since closing the finished run pays it out. The leftover
        // elixir becomes the end reward, which comes last in the wallet.
        List<string> due = [.. _host.RewardsDue(), Cauldron.EndReward.ToJsonString()];
        App.Tap("Top/Close");
        App.Run(4);
        App.Tap("Collect");
        App.Run(.5f);
        Assert.Equal(due, _host.Wallet);
        Assert.Equal((false, 0), (_host.Popups.IsBusy(), Cauldron.ElixirCount));
    }

    [Fact]
    public void ATakenBackBottleAndARepeatedGuessCostNothing()
    {
        // One guess is made before the board opens, so there is an order to repeat.
        _host.OpenRun(stage: 4, elixir: 20, before: static cauldron => cauldron.Guess(cauldron.FreeColors));
        // Only free slots take bottles, so the earlier guess is cut down to the colours it had in
        // them.
        var again = Cauldron.FreeSlots.ConvertAll(slot => Cauldron.GetAllPlayerTried()[0][slot]);
        _host.TapBottle(again[1]);
        _host.Settle();
        // The second tap on the same bottle takes it back from the shelf, and no elixir is spent.
        _host.TapBottle(again[1]);
        _host.Settle();
        Assert.Equal(20, Cauldron.ElixirCount);

        _host.TapBottles(again);
        _host.Settle();
        Assert.True(_host.Shows(LocalizationConstants.YOU_ALREADY_TRIED_THIS_ORDER));
        Assert.Equal(20, Cauldron.ElixirCount);
        Assert.Equal(Cauldron.FreeColors, _host.ColorsOnCounter());
    }

    /// <summary>
    /// A tap begins in each frame of the second in which bottles come to rest: once they have popped in, glided, or jumped back to the
    /// counter.
    /// </summary>
    [Theory]
    [InlineData(.08f)]
    [InlineData(.15f)]
    public void EveryTapOnTheCounterFillsTheNextSlot(float seconds)
    {
        _host.OpenRun(elixir: 500);
        // Each round shifts the taps by one frame, from 0 to 59, so that a moment at which the
        // board ignores or misplaces a tap cannot slip between two samples.
        for (var frames = 0; frames < 60; frames++)
        {
            _host.CloseBoard();
            Cauldron.SetStageIndex(4);
            _host.OpenBoard();
            TapAfter(frames, 0);
            TapAfter(frames, 1);
            AssertShelf(frames);
            _host.Settle();
            // Takes bottle 1 back, and the tap that follows must put it into the second slot
            // again.
            _host.TapBottle(1);
            App.Run(.5f);
            TapAfter(frames, 1);
            AssertShelf(frames);
        }

        void TapAfter(int frames, int color)
        {
            for (var i = 0; i < frames; i++) App.Step();
            _host.TapBottle(color, seconds);
        }

        // Five slots, with -1 for an empty one: colours 0 and 1 stand in the first two. The frame
        // count is compared with itself only so that a failure shows it.
        void AssertShelf(int frames) => Assert.Equal((frames, "0 1 -1 -1 -1"), (frames, string.Join(' ', Cauldron.SelectingElixirs)));
    }

    [Fact]
    public void AGuessIsJudgedAlsoWhileThePointerIsDown()
    {
        _host.OpenRun(stage: 4);
        _host.TapBottles(Cauldron.FreeColors);
        var isJudged = false;
        // Fires after 1 second, while the pointer is still held for 1.1, so it sees whether
        // judging has begun before the release.
        _host.Board.After(1, () => isJudged = _host.Board.IsBlocked);
        App.PressAndHold(new Vector2(20, 500), 1.1f);
        Assert.True(isJudged);
    }

    [Fact]
    public void AnEndedRunAsksBeforeItsElixirIsGivenUp()
    {
        _host.OpenRun(elixir: 5);
        // Four days take the run past its end with 5 elixirs left.
        _host.StayAway(TimeSpan.FromDays(4));
        Assert.True(_host.Shows(LocalizationConstants.FINISHED));
        // "Stay" must leave the question open, so the second round finds the run still waiting and
        // is asked again. "Quit" then gives up the elixir, and the wallet stays empty.
        foreach (var answer in new[] { "Stay", "Quit" })
        {
            Assert.True(Cauldron.IsWaitingConfirmFinish);
            App.Tap("Top/Close");
            App.Run(1);
            Assert.Contains(Scenes.FindAll<Label>(), static label => label.Text == "-5");
            App.Tap(answer);
            App.Run(1);
        }
        Assert.Equal((false, false), (_host.Popups.IsBusy(), Cauldron.IsCanShowEvent));
        Assert.Empty(_host.Wallet);
    }

    [Fact]
    public void WithoutItsOverlayTheGuidedGuessIsSkipped()
    {
        ExpectError("[Orlex] Failed to load template for tutorial");
        ExpectError("_tutorialPopupTemplate Null");
        // Puts a text where the overlay's template is expected, so that loading it fails with the
        // two errors above. The board must then still close by its button.
        Assets.Register(nameof(PopupTutorial), static () => "no template");
        _host.WinLevel();
        Cauldron.StartEvent();
        App.Run(3);
        App.Tap("Top/Close");
        App.Run(.5f);
        Assert.False(_host.Popups.IsBusy());
    }

    [Fact]
    public void ASecondGuidedGuessShowsItsOverlayToo()
    {
        // The first lesson ends with the board open, so it is closed before the event is started
        // afresh. Anything the first overlay left behind would show in the second round.
        for (var run = 0; run < 2; run++)
        {
            Cauldron.ActiveEvent();
            Cauldron.StartEvent();
            PlayGuidedGuess();
            _host.CloseBoard();
        }
    }

    /// <summary>
    /// The run had begun by a clock that was two months ahead. The next one would never judge its bottles, and Escape closes no lesson.
    /// </summary>
    [Theory]
    [InlineData(true), InlineData(false)]
    public void TheBoardGoesWithItsRunWhenTheClockIsPutRight(bool isLesson)
    {
        _host.WinLevel();
        Cauldron.StartEvent();
        App.RunUntil(() => _host.Shows(LocalizationConstants.USE_YOUR_JAM_TO_FIND_THE_CORRECT_RECIPE));
        // Closing and opening the board again ends the lesson, which leaves the same run on a
        // plain board.
        if (!isLesson)
        {
            _host.CloseBoard();
            _host.OpenBoard();
        }
        _host.TapBottle(2);
        _host.StayAway(TimeSpan.FromDays(-60));
        // The board learns of the corrected clock through this event.
        Vantle.EventDispatcher.Raise(new Vantle.Data.JObject.ClockSetEvent());
        App.Run(1);
        Assert.False(_host.Popups.IsBusy());
    }

    [Fact]
    public void TheGuidedGuessFollowsTheWindow()
    {
        _host.WinLevel();
        Cauldron.StartEvent();
        App.RunUntil(() => _host.Shows(LocalizationConstants.USE_YOUR_JAM_TO_FIND_THE_CORRECT_RECIPE));
        // Measured in the first window, and then expected in each of the others, from tall to
        // wide.
        var share = ShareOfWords();
        // The colours follow the order that the lesson asks for, 2, 0, 1, with one tap per window
        // size. The guess is judged only if all three taps still hit their bottles.
        foreach (var (color, width, height) in new[] { (2, 540, 1300), (0, 1100, 700), (1, 400, 900) })
        {
            App.Resize(width, height);
            App.Run(.5f);
            Assert.Equal(share, ShareOfWords(), .001f);
            _host.TapBottle(color);
        }
        App.RunUntil(() => _host.Shows(LocalizationConstants.CORRECT_PLACE), what: "the judged guess");

        // Of the window's height.
        float ShareOfWords() => App.Find("PopupTutorial/Words").Rect.Height / App.Find("PopupTutorial").Rect.Height;
    }

    /// <summary>Also while they pop in, and after one has left and the others have closed up.</summary>
    [Fact]
    public void BottlesStandOnTheirCoastersWhateverTheWindowsSize()
    {
        _host.OpenRun(stage: 4, elixir: 20);
        var free = Cauldron.FreeColors;
        // No Settle comes before this check, so the bottles are still popping in when the window
        // changes.
        AssertTheyStand(540, 1300);
        _host.Settle();
        _host.TapBottle(free[0]);
        _host.Settle();
        AssertTheyStand(1100, 700);

        void AssertTheyStand(int width, int height)
        {
            App.Resize(width, height);
            App.Run(.1f);
            foreach (var bottle in Scenes.FindAll<UIMagicCauldronElixir>(includeInactive: true))
            {
                // Bottles that stand on no coaster of the counter, such as the one tapped onto the
                // shelf, are left out.
                if (bottle.Tray is not { IsDefaultTray: true } coaster) continue;
                // Both points are taken to the screen first, where they may lie one pixel apart at
                // most.
                Assert.InRange(Vector2.Distance(WorldPoint.ToScreen(coaster.MoveRect), WorldPoint.ToScreen(bottle.Transform)), 0, 1);
            }
        }
    }

    [Fact]
    public void WhatTheElixirCountExplainsLeavesTheTitleAndTheHelpButtonFree()
    {
        _host.OpenRun();
        App.Tap("Elixir count");
        App.Run(.5f);
        var paper = WorldPoint.ScreenArea(App.Find("Paper").Rect);
        // The lower edge of the paper must not pass the upper edge of the elixir count.
        Assert.InRange(paper.Max.Y, 0, WorldPoint.ScreenArea(App.Find("Elixir count").Rect).Y);
    }

    /// <summary>Whatever is tapped, and however fast: the counter shows the free colours, and the head the true balance.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void WildTapsKeepTheBoardInStepWithItsRecord(int seed)
    {
        // A fixed seed gives the same taps in each run, so a failure can be repeated.
        var chance = new RandomSource(seed);
        _host.OpenRun(stage: 3, elixir: 500);
        for (var round = 0; round < 12 && !Cauldron.IsRunComplete; round++)
        {
            for (var tap = 0; tap < 25; tap++)
            {
                App.Tap(new Vector2(chance.Range(20, 520), chance.Range(390, 620)));
                App.Run(chance.Range(0, .3f));
            }
            // Bottles may still be moving after the last tap, and the counter matches the record
            // only once they rest.
            _host.Settle();
            Assert.Equal(Cauldron.FreeColors, _host.ColorsOnCounter());
            Assert.Contains(App.Find("Elixir count").GetAllInChildren<Label>(), label => label.Text == $"{Cauldron.ElixirCount}");
        }
        // Of 500 elixirs more than 5 must be gone; otherwise the taps hit nothing and the checks
        // above prove little.
        Assert.True(Cauldron.ElixirCount < 495, "The taps must have made guesses");
    }

    /// <summary>
    /// Plays the lesson from its first words to the hint on the chest, and leaves the board open
    /// for the caller. The event must have been started before.
    /// </summary>
    private void PlayGuidedGuess()
    {
        App.RunUntil(() => _host.Shows(LocalizationConstants.USE_YOUR_JAM_TO_FIND_THE_CORRECT_RECIPE));
        App.Run(.6f);
        // The first step waits for bottles, not for a tap anywhere, so it must not offer to
        // continue.
        Assert.False(_host.Shows(LocalizationConstants.TAP_TO_CONTINUE));
        _host.TapBottles([2, 0, 1]);
        string[] steps =
        [
            LocalizationConstants.CORRECT_PLACE,
            LocalizationConstants.WRONG_PLACE,
            LocalizationConstants.COMPLETE_THE_RECIPE_TO_WIN_AMAZING_REWARDS,
        ];
        foreach (var step in steps)
        {
            App.RunUntil(() => _host.Shows(step), what: step);
            // The offer to continue appears a little after the words, and a tap before it might
            // not count.
            App.Run(.6f);
            Assert.True(_host.Shows(LocalizationConstants.TAP_TO_CONTINUE));
            App.Tap(new Vector2(20, 500));
        }
        App.Run(1);
        Assert.Equal([nameof(MagicCauldronPopup), nameof(MagicCauldronPopupStage)], _host.Popups.Open);
        // Closes only the stage popup on top; the board beneath stays and then shows what its
        // chest holds.
        App.Tap("Top/Close");
        App.Run(1);
        Assert.Contains(Scenes.FindAll<TooltipRewardsInfo>(), static chestHint => chestHint.IsShowing);
    }
}
