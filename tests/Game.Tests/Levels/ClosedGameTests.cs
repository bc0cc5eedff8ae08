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

    private ReportBook _book = new();

    /// <summary>A new player at a level with star chests, a collection, a win streak and a race.</summary>
    private void OpenLevel(params string[] grills)
    {
        StartAnew(s_date);
        App.Step();
        RFirebase.Service = _book = new();
        FirebaseManager.Instance.Init();
        AtHome.ReachLevel(40);
        Data.CompetitionModel.StartNewRound();
        var player = new LevelPlayer(App) { FrameTime = FrameTime };
        player.Open(40);
        Director.ReplaceLevel(new()
        {
            cells = [.. grills.Select(static (grill, i) => new CellInfo
            {
                posX = i % 3 * 7 - 7, posY = 4 - i / 3 * 4,
                itemsLayer = [new() { items = [.. grill.Select(static c => c - '0')] }],
            })],
        });
        App.Step();
        player.WaitForBoard();
    }

    /// <summary>Quick fingers leave food in the tray whose boxes have yet to come, and golden items in the air.</summary>
    private void TakeAll(bool withMagnet)
    {
        OpenLevel(withMagnet ? ["110", "100"] : ["120", "230", "013", "1", "2", "3"]);
        if (withMagnet)
        {
            foreach (var item in Director.EntitiesManager.GoldenItems) item.CheckMove();
            GameDirector.EventDispatcher.BoosterTriggered!(IDs.Booster.b_Magnet);
        }
        while (Director.EntitiesManager.FrontLayerItems is { Count: > 0 } left)
        {
            if (Director.MayPlayerAct) left.MinBy(static item => item.IsMoveableToBox)!.CheckMove();
            App.Step(FrameTime);
        }
    }

    private string Earned()
    {
        var report = _book.Events.FindLast(static e => e.StartsWith("level_track") && e.Contains("result=_win"))?.Split("duration")[0];
        KillAndRestart();
        var (player, race) = (Data.PlayerData, Data.CompetitionData.race.round);
        return $"level {player.level}, {player.coins} coins, {player.currentStars} stars, {player.live} lives, streak {player.winStreak}, "
            + $"{Data.QuestData.collection.itemCount} golden, race {race.score}, deficit {player.levelRatingDeficit}, {report}";
    }

    [Theory]
    [InlineData(false, "level 41, 40 coins, 6 stars, 5 lives, streak 1, 3 golden, race 1,")]
    [InlineData(true, "level 41, 40 coins, 1 stars, 5 lives, streak 1, 2 golden, race 1,")]
    public void WhoeverClosesTheGameAfterTheLastTapHasWonAllTheSame(bool withMagnet, string earned)
    {
        TakeAll(withMagnet);
        App.RunUntil(static () => Director.Phase == LevelPhase.Won);
        var usual = Earned();
        Assert.StartsWith(earned, usual);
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
        OpenLevel("123", "123", "123");
        foreach (var item in Director.EntitiesManager.FrontLayerItems.Skip(1)) item.CheckMove();
        if (isLost) GameDirector.EventDispatcher.GameEnded!(false);
        App.Quit();
        Assert.StartsWith("level 40, 0 coins, 0 stars, 5 lives, streak 0, 0 golden, race 0,", Earned());
    }
}
