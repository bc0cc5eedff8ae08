namespace Orlexia.Shared;

/// <summary>A popup of a module. The game shows it inside a panel of its own.</summary>
public abstract class Popup : Component, INeedsRect
{
    /// <summary>The panel around it comes and goes with a bounce.</summary>
    public bool EnableAnimation { get; set; } = true;
    /// <summary>Everything behind it gets dark.</summary>
    public bool NeedDimmerOverlay { get; set; } = true;
}
