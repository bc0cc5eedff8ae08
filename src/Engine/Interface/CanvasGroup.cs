namespace Engine;

/// <summary>Fades, disables or lets taps through for a whole subtree.</summary>
public sealed class CanvasGroup : Component, IFaded
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    /// <summary>False lets taps pass through the whole subtree.</summary>
    public bool BlocksPointer { get; set; } = true;
}
