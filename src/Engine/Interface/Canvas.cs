namespace Engine;

public enum CanvasKind
{
    /// <summary>Above everything, one unit being one reference unit scaled to the window.</summary>
    Overlay,
    /// <summary>Before a camera, sharing layers and orders with sprites.</summary>
    Camera,
    /// <summary>A thing in the world like any other.</summary>
    World,
}

/// <summary>
/// The root of interface objects. It scales from 1080 × 2340 so that this whole area fits the window; the side with
/// room to spare gains units. A nested canvas may override its place in the drawing order.
/// </summary>
public sealed partial class Canvas : Component, INeedsRect
{
    public static readonly Vector2 Reference = new(1080, 2340);

    public CanvasKind Kind { get; set; } = CanvasKind.Overlay;
    /// <summary>The camera of a camera canvas; the main one when unset.</summary>
    public Camera? Camera { get; set; }
    public string SortingLayer { get; set; } = "UI";
    public int SortingOrder { get; set; }
    /// <summary>A nested canvas that is drawn by its own layer and order instead of its place in the tree.</summary>
    public bool OverrideSorting { get; set; }

    public bool IsRoot => Owner.Parent?.GetInParents<Canvas>() == null;
    public Canvas Root => Owner.Parent?.GetInParents<Canvas>() is { } above ? above.Root : this;

    /// <summary>Screen pixels to one canvas unit.</summary>
    public static float ScaleFactor => MathF.Max(1e-4f, MathF.Min(Screen.Width / Reference.X, Screen.Height / Reference.Y));
}

/// <summary>Fades, disables or lets taps through for a whole subtree.</summary>
public sealed class CanvasGroup : Component, IFaded
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    /// <summary>Off: taps reach nothing below it.</summary>
    public bool BlocksPointer { get; set; } = true;
}

/// <summary>Lets nothing below it be seen or tapped outside its rectangle.</summary>
public sealed class ClipRect : Component, INeedsRect
{
    /// <summary>Radius of the clip's corners.</summary>
    public float Radius { get; set; }
}
