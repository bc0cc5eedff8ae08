namespace Vantle;

/// <summary>Relays the calls that an animation clip makes on this object to actions that code sets.</summary>
public sealed class AnimEventListener : Component
{
    public Action? noParamEvent { get; set; }
    public Action<string>? stringParamEvent { get; set; }

    public void Callback() => noParamEvent?.Invoke();
    public void EventCallback(string pEvent) => stringParamEvent?.Invoke(pEvent);
}
