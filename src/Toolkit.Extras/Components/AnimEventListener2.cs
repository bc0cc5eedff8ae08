namespace Runtime.Utilities;

/// <summary>
/// Relays the calls of animation clips. The "editor" events are for the layout that builds the object, the others for
/// code that uses it.
/// </summary>
public sealed class AnimEventListener2 : Component
{
    public Action? noParamEditorEvent;
    public Action? noParamEvent;
    public Action<string>? stringParamEvent;
    public Action<string>? stringParamEditorEvent;

    public void Callback()
    {
        noParamEditorEvent?.Invoke();
        noParamEvent?.Invoke();
    }

    public void EventCallback(string pEvent)
    {
        stringParamEvent?.Invoke(pEvent);
        stringParamEditorEvent?.Invoke(pEvent);
    }
}
