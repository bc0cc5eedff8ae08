using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

/// <summary>A level without the screens that follow its end.</summary>
public abstract class BoardSession : PlayerSession
{
    protected BoardSession()
    {
        App.Step();
        Player = new(App);
    }

    protected LevelPlayer Player { get; }
    /// <summary>The ends that screens would have shown.</summary>
    protected List<bool> Results { get; } = [];
    /// <summary>The tray of the grills that are opened next.</summary>
    protected CacheLayoutMode Layout { get; set; }
    protected static GameEventDispatcher Hub => GameDirector.EventDispatcher;

    protected void OpenLevel(int level)
    {
        Player.Open(level);
        Hub.GameResultDisplayed += Results.Add;
    }

    /// <summary>Plays plain grills at level 2, each given as its layers from the front: "112 3" is two layers.</summary>
    protected void OpenGrills(params string[] grills) => Replace(new()
    {
        hollberdJamLevelInfo = new() { isHollberdJamLevel = Layout != CacheLayoutMode.DirariDefault, cacheLayoutMode = Layout },
        cells = [.. grills.Select(static (grill, i) => new CellInfo
        {
            posX = i % 3 * 7 - 7, posY = 4 - i / 3 * 4,
            itemsLayer = [.. grill.Split(' ').Select(static l => new ItemsInLayerCell { items = [.. l.Select(static c => c - '0')] })],
        })],
    });

    /// <summary>Plays this board at level 2.</summary>
    protected void Replace(LevelInfo board)
    {
        OpenLevel(2);
        Director.ReplaceLevel(board);
        App.Step();
        Player.WaitForBoard();
    }

    protected static List<GoodsItem> Front(int color) => Director.EntitiesManager.FrontLayerItems.FindAll(item => item.ID == color);
    protected static void Raise(GameActionType action) => Hub.GameActionProceeded!(action);

    /// <summary>Fills the tray with food that no box wants, and waits for the end.</summary>
    protected void Lose()
    {
        var before = Results.Count;
        App.RunUntil(static () =>
        {
            Director.FillTray(int.MaxValue);
            return Director.CacheHoles.IsFullHoleOccupied;
        }, what: "a full tray");
        App.RunUntil(() => Results.Count > before, what: "the loss");
    }
}
