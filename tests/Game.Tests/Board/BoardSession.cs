/*
 * Runs a board test in a headless app and collects logged errors until the test ends. The
 * constructor subscribes to the static log before it makes the player; Dispose unsubscribes, takes
 * the app down and only then asserts, so a failure cannot leave the app running. Tests open a
 * level by number or build one from strings, then act through Director.
 */
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;
using Stages;

namespace GameTests;

/// <summary>A game scene to play boards in; any logged error fails the test.</summary>
public abstract class BoardSession : IDisposable
{
    protected readonly HeadlessApp _app = new();
    protected readonly LevelPlayer _player;
    protected readonly List<bool> _results = [];

    protected BoardSession()
    {
        Log.ConsoleLevel = LogLevel.Error;
        Log.Written += FailOnErrors;
        _player = new(_app);
    }

    public void Dispose()
    {
        Log.Written -= FailOnErrors;
        _app.Dispose();
        Assert.Empty(_errors);
    }

    private readonly List<string> _errors = [];
    private void FailOnErrors(LogLevel level, string line)
    {
        if (level == LogLevel.Error) _errors.Add(line);
    }

    protected static GameDirector Director => GameDirector.Instance;

    protected void Open(int level)
    {
        _player.Open(level);
        GameDirector.EventDispatcher.GameResultDisplayed += _results.Add;
    }

    /// <summary>Plays a board of plain grills, each given as its layers from the front: "112 3" is two layers.</summary>
    protected void Open(params string[] grills)
    {
        Open(2);
        var level = new LevelInfo();
        // Three grills to a row: the fifth, i = 4, lands at x = 1 * 7 - 7 = 0 and y = 4 - 1 * 4 =
        // 0. One character is one item, so an ID is a single digit.
        foreach (var (i, grill) in grills.Index())
            level.cells.Add(new() { posX = i % 3 * 7 - 7, posY = 4 - i / 3 * 4, itemsLayer = [.. grill.Split(' ').Select(l => new ItemsInLayerCell { items = [.. l.Select(c => c - '0')] })] });
        Director.ReplaceLevel(level);
        _app.Step();
        _player.WaitForBoard();
    }

    protected static List<GoodsItem> Front(int color) => Director.EntitiesManager.FrontLayerItems.FindAll(i => i.ID == color);
}
