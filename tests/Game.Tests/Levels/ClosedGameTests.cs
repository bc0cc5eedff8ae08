/*
 * Closes the game at various moments of a level and checks, after a restart, what the player has
 * kept. TakeAll or OpenLevel brings the board to a known point, App.Quit closes the game, and
 * Earned restarts it and puts the saved progress and the win report into one string. Each run
 * starts anew on the same date, so the strings of different runs can be compared directly.
 */
using Analytics;
using LiveOps;
using LiveOps.Data;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Stages;
using Vantle.Service;

namespace GameTests;

/// <summary>The player closes the game in the middle of a level, or at its end.</summary>
public sealed class ClosedGameTests : PlayerSession
{
    private const float FrameTime = LevelPlayer.LongFrame;
    private static readonly DateTime s_date = new(2026, 3, 2, 9, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Replaced in each OpenLevel, so a report from an earlier run cannot be taken for the present
    /// one.
    /// </summary>
    private ReportBook _book = new();

    /// <summary>A new player at a level with star chests, a collection, a win streak and a race.</summary>
    private void OpenLevel(params string[] board)
    {
        StartAnew(s_date);
        App.Step();
        RFirebase.Service = _book = new();
        FirebaseManager.Instance.Init();
        AtHome.ReachLevel(40);
        Data.CompetitionModel.StartNewRound();
        var player = new LevelPlayer(App) { FrameTime = FrameTime };
        player.Open(40);
        Director.ReplaceLevel(SketchBook.Sketch(board).Build());
        App.Step();
        player.WaitForBoard();
    }

    /// <summary>Quick fingers leave food in the tray whose boxes have yet to come, and golden items in the air.</summary>
    private void TakeAll(bool withMagnet)
    {
        OpenLevel(withMagnet ? ["0: pp* *p*"] : ["4: pc* co* *op", "0: pco"]);
        if (withMagnet)
        {
            // Golden items leave before the magnet starts, so both kinds of work overlap.
            foreach (var item in Director.EntitiesManager.GoldenItems) item.CheckMove();
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Magnet);
        }
        while (Director.EntitiesManager.FrontLayerItems is { Count: > 0 } left)
        {
            // False sorts before true, so food that cannot go to a box is taken first and fills
            // the tray. Nothing is tapped while the player may not act, but the step below still
            // runs, or the loop would wait forever.
            if (Director.MayPlayerAct) left.MinBy(static item => item.IsMoveableToBox)!.CheckMove();
            App.Step(FrameTime);
        }
    }

    private string Earned()
    {
        // Cut off before the duration, which depends on the frame in which the game was closed.
        var report = _book.Events.FindLast(static e => e.StartsWith("level_track") && e.Contains("result=_win"))?.Split("duration")[0];
        KillAndRestart();
        var (player, race) = (Data.PlayerData, Data.CompetitionData.race.round);
        return $"level {player.level}, {player.coins} coins, {player.currentStars} stars, {player.live} lives, streak {player.winStreak}, "
            + $"{Data.QuestData.collection.itemCount} golden, race {race.score}, deficit {player.levelRatingDeficit}, {report}";
    }

    [Theory]
    [InlineData(false, 6)]
    [InlineData(true, 1)]
    public void WhoeverClosesTheGameAfterTheLastTapHasWonAllTheSame(bool withMagnet, int stars)
    {
        TakeAll(withMagnet);
        App.RunUntil(static () => Director.Phase == LevelPhase.Won);
        var usual = Earned();
        Assert.StartsWith($"level 41, 40 coins, {stars} stars, 5 lives, streak 1, 3 golden, race 1,", usual);
        // Closes the game one frame later in each round, until the win phase is reached before the
        // close. Every earlier moment must give the same result as a normal win.
        for (var (frames, isWon) = (0, false); !isWon; frames++)
        {
            TakeAll(withMagnet);
            for (var i = 0; i < frames; i++) App.Step(FrameTime);
            isWon = Director.Phase == LevelPhase.Won;
            App.Quit();
            Assert.Equal(usual, Earned());
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ALevelThatCanStillBeLostOrIsLostIsNotWonByClosingTheGame(bool isLost)
    {
        OpenLevel("0: pco pco pco");
        // One food stays untouched, so the level is not yet decided when the game closes.
        foreach (var item in Director.EntitiesManager.FrontLayerItems.Skip(1)) item.CheckMove();
        if (isLost) GameDirector.EventDispatcher.GameEnded!(false);
        App.Quit();
        Assert.StartsWith("level 40, 0 coins, 0 stars, 5 lives, streak 0, 0 golden, race 0,", Earned());
    }
}
