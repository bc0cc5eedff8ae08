namespace Engine;

/// <summary>The base of interactive widgets. A control reacts only while it and all parent groups are interactable.</summary>
public abstract class Control : Component, INeedsRect
{
    public bool Interactable { get; set; } = true;

    /// <summary>True if the control reacts now.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !IsActiveAndEnabled) return false;
            for (var o = Owner; o != null; o = o.Parent)
                if (o.Get<CanvasGroup>() is { LetsReact: false }) return false;
            return true;
        }
    }

    /// <summary>Whether a press that begins now may become a click.</summary>
    protected internal virtual bool TakesPress => IsInteractable;
}
