namespace Vantle;

/// <summary>The runner whose waits and routines outlive scenes.</summary>
public sealed class TimerEventsGlobal : TimerEvents
{
    private static TimerEventsGlobal? m_Instance;

    public static TimerEventsGlobal Instance =>
        m_Instance.IsAlive()
            ? m_Instance
            : m_Instance = Scenes.Kept.Add(new SceneObject(nameof(TimerEventsGlobal))).Add<TimerEventsGlobal>();
}
