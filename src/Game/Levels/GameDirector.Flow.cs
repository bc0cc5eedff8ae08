namespace Runtime.Gameplay.Manager;

/// <summary>The life of one level: it begins for all managers together, and ends for all of them.</summary>
public sealed partial class GameDirector
{
    private CancellationTokenSource? _flowCancellationTokenSource;

    /// <summary>Cancelled when the running level is taken down, and between two levels.</summary>
    public CancellationToken Flow => _flowCancellationTokenSource?.Token ?? new(canceled: true);

    private void InitializeManagers()
    {
        BeginFlow();
        foreach (var manager in _managers) manager.Initialize(Flow);
    }

    private void ReinitializeManagersByLevelLoad()
    {
        BeginFlow();
        foreach (var manager in _managers) manager.ReinitializeByLevelLoad(Flow);
    }

    /// <summary>Takes the level down; every piece of the board goes back to its pool.</summary>
    public void DisposeManagers()
    {
        if (_flowCancellationTokenSource == null) return;
        Phase = LevelPhase.Left;
        foreach (var manager in _managers)
            if (manager.IsAlive()) manager.HandleLevelDisposed();
        EndFlow();
    }

    private void BeginFlow()
    {
        EndFlow(); // of two levels that were asked for at once, the later one is played
        _flowCancellationTokenSource = new();
        _holds.Clear();
        DataManager.Transitioned.ResetAtStartLevel();
        HasAllowLevelInteraction = IsBoosterBeingUsed = false;
        Phase = LevelPhase.Building;
    }

    private void EndFlow()
    {
        var flow = _flowCancellationTokenSource;
        _flowCancellationTokenSource = null;
        flow?.Cancel();
        flow?.Dispose();
    }
}
