namespace Pexa;

/// <summary>Hosts the SDK's routines, so that no change of scene cuts them off.</summary>
public sealed class PexaGo : Component
{
    private static readonly PerRun<PexaGo?> s_instance = new();

    /// <summary>Created at first use.</summary>
    public static PexaGo Instance
    {
        get
        {
            if (!s_instance.Value.IsAlive()) Scenes.Active.Add(new SceneObject(nameof(PexaGo)) { new PexaGo(), new KeepAcrossScenes() });
            return s_instance.Value!;
        }
    }

    protected override void OnCreated() => s_instance.Value = this;

    public static Routine SStartRoutine(IEnumerator routine) => Instance.StartRoutine(routine);

    /// <summary>Calls after so many seconds of play; in a later frame also for none.</summary>
    public void InvokeDelay(Action? action, float delay) => StartRoutine(InvokeRoutine(action, delay));

    /// <summary>Runs the action on the main thread in the next frame. It may be called from any thread.</summary>
    public void InvokeOnMainThread(Action? action)
    {
        if (action != null) MainThread.Post(action);
    }

    public static IEnumerator InvokeRoutine(Action? action, float delay)
    {
        yield return Pause.Seconds(delay);
        action?.Invoke();
    }
}
