namespace Engine;

/// <summary>Something that the player works with: it reacts only while it and all groups above it are interactable.</summary>
public abstract class Control : Component, INeedsRect
{
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it reacts now.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!Interactable || !IsActiveAndEnabled) return false;
            for (var o = Owner; o != null; o = o.Parent)
                if (o.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }
}
