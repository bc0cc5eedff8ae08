/*
 * Covers level changes that go wrong or come at a bad time: a board that cannot be cleared, a
 * level that cannot be built, and a board emptied during a continue. The failures are provoked
 * with null entries in the data, and ExpectError announces them beforehand.
 */
using Runtime.Definition;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

public sealed class LevelChangeTests : PlayerSession
{
    private void Replay()
    {
        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.LevelReplayed);
        // Right after the event the old board may still meet both conditions below, so some time
        // passes before they are asked.
        App.Run(1);
        App.RunUntil(static () => Director is { LevelLoaded: true, HasAllowLevelInteraction: true }, limit: 5, what: "a board");
    }

    [Fact]
    public void ABoardThatCannotBeClearedAwayIsLeftBehindWithItsScene()
    {
        ExpectError("HandleLevelDisposed");
        App.Step();
        new LevelPlayer(App).Open(4);
        var first = Director;
        Replay();
        Assert.Same(first, Director);
        // The replay before this kept the same director. The null piece makes the clearing fail,
        // and then a different director must be in charge.
        Director.EntitiesManager.GoodsItems.Add(null!);
        Replay();
        Assert.NotSame(first, Director);
    }

    [Fact]
    public void ALevelThatCannotBeBuiltLeadsHome()
    {
        ExpectError("Level 4: ");
        App.Step();
        new LevelPlayer(App).Open(4);
        Director.ReplaceLevel(new() { cells = [null!] });
        App.RunUntil(static () => Scenes.Active.Name == Constant.SCENE_HOME_MENU, limit: 3);
    }

    [Fact]
    public void ABoardEmptiedDuringAContinueStaysWon()
    {
        App.Step();
        var player = new LevelPlayer(App);
        player.Open(2);
        Data.RemoteConfig.clear_items_after_revive_feature = "0_2"; // a cleared tray would take the time in which the player is quick
        Director.ReplaceLevel(new() { cells = [new() { itemsLayer = [new() { items = [1, 1, 1] }] }] });
        App.Step();
        player.WaitForBoard();
        GameDirector.EventDispatcher.GameEnded!(false);
        GameDirector.EventDispatcher.GameActionProceeded!(GameActionType.LevelContinued);
        foreach (var item in Director.EntitiesManager.FrontLayerItems) App.Tap(item, allowOthers: true);
        App.Run(5);
        Assert.True(Director.IsGameEnded);
    }
}
