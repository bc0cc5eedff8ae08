using Runtime.Utilities;

namespace Runtime.Gameplay;

/// <summary>Loses the level when the tray is full and nothing moves, twice in a row with a second between.</summary>
public sealed class OutOfMoveUpdater : UpdateOptimizeComponent
{
    private static readonly PerRun<bool> s_isOutOfMove = new();

    /// <summary>
    /// True after the first check that found no move. It outlives a continue: a tray that is still full loses again at the next check.
    /// </summary>
    public static bool isOutOfMove { get => s_isOutOfMove.Value; set => s_isOutOfMove.Value = value; }

    protected override void OnStart() => isOutOfMove = false;

    protected override void DoUpdate() => Check();

    private static void Check()
    {
        var director = GameDirector.Instance;
        if (director.Phase != LevelPhase.Playing || director.IsBoosterBeingUsed) return;
        var cache = director.CacheHoles;
        if (cache.IsAnimating || cache.IsHoleAnimating || !cache.IsFullHoleOccupied || director.IsAnimationInProgress)
        {
            isOutOfMove = false;
            return;
        }
        if (isOutOfMove) GameDirector.EventDispatcher.GameEnded.InvokeEach(false);
        isOutOfMove = true;
    }
}
