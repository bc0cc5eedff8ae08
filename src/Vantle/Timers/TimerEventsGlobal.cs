namespace Vantle;

/// <summary>The runner whose waits and routines outlive scenes.</summary>
public sealed class TimerEventsGlobal : TimerEvents
{
    private static TimerEventsGlobal? m_Instance;
    private readonly System.Collections.Concurrent.ConcurrentQueue<Action> m_ExecutionQueue = new();

    public static TimerEventsGlobal Instance =>
        m_Instance.IsAlive()
            ? m_Instance
            : m_Instance = Scenes.Kept.Add(new SceneObject(nameof(TimerEventsGlobal))).Add<TimerEventsGlobal>();

    /// <summary>Runs the action on the main thread in a following frame. Any thread may call this.</summary>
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
    private static TimerEventsInScene? m_Instance;

    public static TimerEventsInScene Instance =>
        m_Instance.IsAlive()
            ? m_Instance
            : m_Instance = Scenes.Active.Add(new SceneObject(nameof(TimerEventsInScene))).Add<TimerEventsInScene>();
}
