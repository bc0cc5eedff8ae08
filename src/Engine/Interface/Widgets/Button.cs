namespace Engine;

/// <summary>A button. Click handlers run in the order they were added.</summary>
public class Button : Control, IPointerDown, IPointerUp, IPointerClick
{
    /// <summary>Called after each click. Listeners added by code are not copied with the object.</summary>
    public Action? Clicked { get; set; }

    public virtual void OnPointerDown(PointerEvent e) { }
    public virtual void OnPointerUp(PointerEvent e) { }
    public virtual void OnPointerClick(PointerEvent e) => Click();

    /// <summary>Clicks the button from code.</summary>
    public virtual void Click()
    {
        if (IsInteractable) Clicked?.Invoke();
    }
}
