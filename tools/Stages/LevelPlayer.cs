/*
 * Plays whole levels without a screen and reports how they went. Open loads the scene and
 * subscribes to the result event; Play then taps what the director chooses until that event sets
 * _result or a time limit runs out. Call Open first, or Play can end only by a limit.
 */
using LiveOps.Data;
using Runtime.Definition;
using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>How one played level went.</summary>
public sealed record LevelResult(bool Won, int Taps, float Seconds, int FullestTray, string Reason);

/// <summary>Plays levels headless with the taps of a fair player.</summary>
public sealed class LevelPlayer(HeadlessApp app)
{
    private const float LongestLevel = 900, LongestStandstill = 20;
    private bool? _result;

    public static GameDirector Director => GameDirector.Instance;

    /// <summary>Opens the game scene at a player level, and waits until the board can be tapped.</summary>
    public void Open(int level)
    {
        GameScene.Define();
        DataManager.Instance.PlayerData.level = level;
        Scenes.LoadAsync(Constant.SCENE_GAME);
        // The dispatcher is read only after two steps, which give the scene time to load.
        app.Step();
        app.Step();
        GameDirector.EventDispatcher.GameResultDisplayed += won => _result = won;
        WaitForBoard();
    }

    public void WaitForBoard() => app.RunUntil(static () => Director.LevelLoaded && Director.HasAllowLevelInteraction, what: "the board");

    /// <summary>Plays the running level to its end.</summary>
    public LevelResult Play()
    {
        // Clears the result of an earlier game, which would end the loop at once.
        _result = null;
        var (taps, fullest, start, lastTap) = (0, 0, Time.Now, Time.Now);
        while (_result == null)
        {
            if (Time.Now - start > LongestLevel) return Result(false, "too long");
            // lastTap begins at the start time, so a level that never offers a tap also counts as
            // stuck after 20 seconds.
            if (Time.Now - lastTap > LongestStandstill) return Result(false, "stuck");
            if (Director.IsReadyForTap && Director.ChooseItemToTap() is { } item)
            {
                app.Tap(item, allowOthers: true);
                (taps, lastTap) = (taps + 1, Time.Now);
            }
            else app.Step();
            // Taken after every tap or step, so a tray that fills and empties again still leaves
            // its peak.
            fullest = Math.Max(fullest, Director.CacheHoles.OccupiedHolesCount);
        }
        // A loss gives the progress in whole percent: 41.7 reads "tray full at 42%".
        return Result(_result.Value, _result.Value ? "" : $"tray full at {Director.GameDifficultyManager.LevelProgress:0}%");

        LevelResult Result(bool won, string reason) => new(won, taps, Time.Now - start, fullest, reason);
    }
}
