namespace tovik_sdk.Scripts.SystemDesign.EventBus;

/// <summary>An object that subscribes to its events, and unsubscribes, as a group.</summary>
public interface IEventBusListener
{
    void RegisterCallbacks();
    void DeregisterCallbacks();
}
