namespace Engine;

public enum CanvasKind
{
    /// <summary>Above everything, one unit being one reference unit scaled to the window.</summary>
    Overlay,
    /// <summary>Before a camera, sharing layers and orders with sprites.</summary>
    Camera,
    /// <summary>Placed in the world like any other object.</summary>
    World,
}

/// <summary>
/// The root of interface objects. It scales so that 1080 × 2340 units fit the window; the longer side gains units. A nested canvas may
/// override its place in the draw order.
/// </summary>
public sealed partial class Canvas : Component, INeedsRect
{
    public static readonly Vector2 Reference = new(1080, 2340);
    private string _layer = "UI";

    public CanvasKind Kind { get; set; } = CanvasKind.Overlay;
    /// <summary>The camera of a camera canvas; the main one when unset.</summary>
    public Camera? Camera { get; set; }
    public string SortingLayer
    {
        get => _layer;
        set
        {
            _layer = value;
            LayerIndex = SortingLayers.IndexOf(value);
        }
    }

    internal int LayerIndex { get; private set; } = SortingLayers.IndexOf("UI");
    public int SortingOrder { get; set; }
    /// <summary>A nested canvas that is drawn by its own layer and order instead of its place in the tree.</summary>
    public bool OverrideSorting { get; set; }
    /// <summary>
    /// Set it while this overlay fills the window with something opaque. What lies below gets its pictures ready, but is not painted.
    /// </summary>
    public bool HidesAllBelow { get; set; }

    public bool IsRoot => Above == null;
    public Canvas Root => Above is { } above ? above.Root : this;
    private Canvas? Above => Owner.Parent?.GetInParents<Canvas>();

    /// <summary>The camera that shows this canvas; null for overlays.</summary>
    public Camera? ViewCamera => Root is { Kind: not CanvasKind.Overlay } root ? root.Camera ?? Camera.Main : null;

    /// <summary>Screen pixels to one canvas unit.</summary>
    public static float ScaleFactor => MathF.Max(1e-4f, MathF.Min(Screen.Width / Reference.X, Screen.Height / Reference.Y));
}
