namespace Vantle;

/// <summary>The runner whose waits and routines outlive scenes.</summary>
public sealed class TimerEventsGlobal : TimerEvents
{
    private static readonly PerRun<TimerEventsGlobal?> m_Instance = new();
    private readonly System.Collections.Concurrent.ConcurrentQueue<Action> m_ExecutionQueue = new();

    public static TimerEventsGlobal Instance =>
        m_Instance.Value.IsAlive()
            ? m_Instance.Value
            : m_Instance.Value = Scenes.Kept.Add(new SceneObject(nameof(TimerEventsGlobal))).Add<TimerEventsGlobal>();

    /// <summary>
    /// Runs the action on the main thread at the next frame step. Any thread may call this. An action that enqueues itself hangs the game:
    /// the step ends only when nothing is left.
    /// </summary>
    public void Enqueue(Action action)
    {
        m_ExecutionQueue.Enqueue(action);
        if (MainThread.IsCurrent) Enabled = true;
        else MainThread.Post(() => Enabled = true);
    }

    protected override void OnFrame()
    {
        while (m_ExecutionQueue.TryDequeue(out var action)) action();
    }

    protected override bool CheckEnabled() => base.CheckEnabled() || !m_ExecutionQueue.IsEmpty;
}

/// <summary>The runner whose waits and routines end with the scene: panels run their show and hide sequences on it.</summary>
public sealed class TimerEventsInScene : TimerEvents
{
    private static readonly PerRun<TimerEventsInScene?> m_Instance = new();

    public static TimerEventsInScene Instance =>
        m_Instance.Value.IsAlive()
            ? m_Instance.Value
            : m_Instance.Value = Scenes.Active.Add(new SceneObject(nameof(TimerEventsInScene))).Add<TimerEventsInScene>();
}
