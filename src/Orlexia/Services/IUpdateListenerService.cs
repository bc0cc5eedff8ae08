namespace Orlexia.Shared;

/// <summary>Gives module services, which are not components, a tick and the application's pauses.</summary>
public interface IUpdateListenerService
{
    /// <summary>The callback receives the interval, once a second of game time.</summary>
    void RegisterOnUpdate(Action<float> callback);
    void UnregisterOnUpdate(Action<float> callback);
    /// <summary>The callback receives (true, 0) at a pause, and (false, seconds) for time that was missed, also without a pause.</summary>
    void RegisterOnPause(Action<bool, float> callback);
    void UnregisterOnPause(Action<bool, float> callback);
    void RegisterOnDestroy(Action callback);
}
