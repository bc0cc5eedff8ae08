namespace Vantle;

/// <summary>The runner whose waits and routines end with the scene: panels run their show and hide sequences on it.</summary>
public sealed class TimerEventsInScene : TimerEvents
{
    private static TimerEventsInScene? m_Instance;

    public static TimerEventsInScene Instance =>
        m_Instance.IsAlive()
            ? m_Instance
            : m_Instance = Scenes.Active.Add(new SceneObject(nameof(TimerEventsInScene))).Add<TimerEventsInScene>();
}
