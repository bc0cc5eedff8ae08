/*
 * Opens level 3, brings the game to a chosen moment such as a running booster or a pending loss,
 * leaves it there and checks that the level then starts like new. NothingStaysBehind takes a Stock
 * of the untouched board, lets GoTo reach the moment, raises the leaving action and waits for the
 * cleared board and the open cover. A second Stock must equal the first, and the level must still
 * be winnable. The first Stock has to come before GoTo changes anything, the second before the
 * closing game is played.
 */
using LiveOps;
using LiveOps.Data;
using LiveOps.UI;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

/// <summary>Whenever and however a level is left, the next one begins as if it were the first.</summary>
public sealed class LeavingTests : BoardSession
{
    public enum Moment
    {
        Building, Entrance, Lesson, Flights, ClosingBox, Magnet, Cart, Shuffle, NewHole,
        Hammer, Wand, AboutToLose, Lost, Continuing, AboutToWin, Won
    }

    private const int Level = 3;

    /// <summary>
    /// Crosses 16 moments with 3 ways of leaving, which makes 48 cases. A new Moment is picked up
    /// here by itself but needs its own branch in GoTo, whose switch has no default and would do
    /// nothing for it.
    /// </summary>
    public static IEnumerable<object[]> Cases =>
        from moment in Enum.GetValues<Moment>()
        from way in new[] { GameActionType.LevelReplayed, GameActionType.LevelNext, GameActionType.ReturnHome }
        select new object[] { moment, way };

    [Theory, MemberData(nameof(Cases))]
    public void NothingStaysBehind(Moment moment, GameActionType way)
    {
        OpenLevel(Level);
        var fresh = Stock();
        GoTo(moment);
        var ends = Results.Count;

        // The Lesson case opens level 1 and a win can move the level on, so the number is set back
        // to 3 for the check at the end.
        Data.PlayerData.level = Level;
        Raise(way);
        Raise(way); // a double click
        Raise(GameActionType.LevelReplayed);
        // A count of 0 says little before pieces were lent, so this waits first until some are out
        // or the cover is no longer loading. Only then must the count fall to 0.
        App.RunUntil(static () => WildPlay.LentPieces > 0 || !MasterUIRoot.Instance.IsLoading);
        App.RunUntil(static () => WildPlay.LentPieces == 0, limit: 2, what: "an empty board");
        App.RunUntil(static () => !MasterUIRoot.Instance.IsLoading, limit: 3, what: "the cover to open");
        if (way == GameActionType.ReturnHome)
        {
            App.Run(4);
            Assert.Equal((Constant.SCENE_HOME_MENU, 0), (Scenes.Active.Name, WildPlay.LentPieces));
            OpenLevel(Level);
        }
        App.Run(4);

        Assert.Equal((ends, Level), (Results.Count, Data.PlayerData.level));
        // Stock returns an anonymous object, which compares by the values of its properties, so a
        // single differing count fails the test.
        Assert.Equal(fresh, Stock());
        Assert.True(Director.IsReadyForTap);
        Assert.True(Player.Play(new AttentivePlayer()).Won);
    }

    /// <summary>All that an earlier level could have left its mark on.</summary>
    private static object Stock() => new
    {
        WildPlay.LentPieces,
        Listeners = typeof(GameEventDispatcher).GetProperties()
            .SelectMany(static p => (p.GetValue(Hub) as Delegate)?.GetInvocationList() ?? [])
            .Count(static call => call.Target is not Runtime.TutorialController), // it waits for level 1 to come again
        Waiting = Director.CacheHoles.OccupiedHolesCount,
        Director.CacheHoles.FreeHolesCount,
        Boxes = Director.BoxesContainer.ActiveBoxes.Sum(static box => box.AvailableSlotCount),
        Director.GameDifficultyManager.ScrewMoved,
        Need = Director.GameDifficultyManager.GetHoleNeed(),
        Director.CurrentComboNumber,
        DataManager.Transitioned.StarsEarnedInCurrentLevel,
        Director.IsAnimationInProgress,
    };

    private void GoTo(Moment moment)
    {
        switch (moment)
        {
            case Moment.Building or Moment.Entrance:
                Director.ReplaceLevel();
                App.RunUntil(static () => !Director.LevelLoaded);
                // For Building the condition is true at once, so the board is left while
                // LevelLoaded is still false; for Entrance this waits until it is true again.
                App.RunUntil(() => moment == Moment.Building || Director.LevelLoaded);
                break;
            case Moment.Lesson:
                Director.DisposeManagers();
                OpenLevel(1);
                App.RunUntil(static () => Director.Tutorial.step2.Owner.ActiveSelf);
                break;
            case Moment.Flights or Moment.ClosingBox:
                foreach (var item in Director.EntitiesManager.FrontLayerItems.Where(static i => i.IsMoveableToBox)) item.CheckMove();
                Director.FillTray(3);
                if (moment == Moment.ClosingBox)
                    App.RunUntil(static () => Director.BoxesContainer.ActiveBoxes.Exists(static box => box.IsCompleted));
                break;
            case Moment.Magnet: Use(IDs.Booster.b_Magnet, 1.4f); break;
            case Moment.Cart: Use(IDs.Booster.b_ShoppingCart, .6f); break;
            case Moment.Shuffle: Use(IDs.Booster.b_Shuffle, .7f); break;
            case Moment.NewHole: Use(IDs.Booster.b_Tray, 0); break;
            case Moment.Hammer or Moment.Wand:
                Hub.PowerUpTriggered!(moment == Moment.Hammer ? IDs.PowerUp.p_Hammer : IDs.PowerUp.p_Wand, 2);
                App.Run(.8f);
                break;
            case Moment.AboutToLose:
                Director.FillTray(5);
                App.RunUntil(static () => OutOfMoveUpdater.isOutOfMove);
                App.Run(.8f);
                break;
            case Moment.Lost or Moment.Continuing:
                Lose();
                Director.TriggerIAPContinue();
                if (moment == Moment.Continuing) Raise(GameActionType.LevelContinued);
                break;
            case Moment.AboutToWin or Moment.Won:
                // One cell with one layer of three equal pieces, so that sending off the front
                // pieces empties the whole board.
                Director.ReplaceLevel(new() { cells = [new() { itemsLayer = [new() { items = [1, 1, 1] }] }] });
                App.Step();
                Player.WaitForBoard();
                foreach (var item in Director.EntitiesManager.FrontLayerItems) item.CheckMove();
                App.RunUntil(static () => Director.GameDifficultyManager.IsAllScrewMoved && !Director.IsAnimationInProgress);
                App.Run(moment == Moment.Won ? 2 : 1);
                break;
        }
    }

    /// <param name="booster">Which.</param>
    /// <param name="seconds">So long before the cover closes that the board is taken down in the middle of its work.</param>
    private void Use(IDs.Booster booster, float seconds)
    {
        Director.FillTray(3);
        App.Run(1);
        Hub.BoosterTriggered!(booster);
        App.Run(seconds);
    }
}
