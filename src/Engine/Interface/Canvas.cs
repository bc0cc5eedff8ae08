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
public sealed class Canvas : Component, INeedsRect
{
    public static readonly Vector2 Reference = new(1080, 2340);
    private static readonly List<Canvas> s_active = [];
    private static readonly List<Canvas> s_order = [];

    private string _layer = "UI";
    private bool _fitted;
    private bool _overlay;

    public CanvasKind Kind
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled) Fit(); // whoever asks in this frame where something lies must not get its old place
        }
    } = CanvasKind.Overlay;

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
    public Camera? ViewCamera => Root.Kind != CanvasKind.Overlay ? Camera.Main : null;

    /// <summary>Screen pixels to one canvas unit.</summary>
    public static float ScaleFactor => MathF.Max(1e-4f, MathF.Min(Screen.Width / Reference.X, Screen.Height / Reference.Y));

    protected internal override void OnEnabled()
    {
        s_active.Add(this);
        Fit();
    }

    protected internal override void OnDisabled() => s_active.Remove(this);

    /// <summary>Fits every root canvas to the window, or to its camera.</summary>
    internal static void FitAll()
    {
        foreach (var canvas in s_active) canvas.Fit();
    }

    private void Fit()
    {
        var fits = Kind != CanvasKind.World && IsRoot;
        if (fits) FitWindow();
        else if (_fitted) Rect.Drive(null);
        _fitted = fits;
    }

    private void FitWindow()
    {
        var size = Screen.Size / ScaleFactor;
        Rect.Drive(size);
        var fromMiddle = (Rect.Pivot - new Vector2(.5f)) * size;
        if (Kind == CanvasKind.Overlay)
        {
            Place(Screen.Size / 2 + fromMiddle * ScaleFactor, ScaleFactor);
        }
        else if (Camera.Main is { } camera)
        {
            var scale = camera.OrthographicSize * 2 / size.Y;
            Place(camera.Transform.Position.XY() + fromMiddle * scale, scale);
        }
    }

    private void Place(Vector2 position, float scale)
    {
        // Unchanged values must not make the whole tree below compute its places anew.
        if (Rect.Position.XY() != position) Rect.Position = position.WithZ();
        Rect.LocalScale = new(scale, scale, scale);
    }

    /// <summary>
    /// All active canvases with a place of their own in the drawing order (roots, and nested ones that override it), the
    /// lowest first: those that share the world with sprites by layer and order, then the overlays. Equal ones follow
    /// the object tree. Drawing walks this list up, pointers walk it down. Valid until the next call.
    /// </summary>
    internal static IReadOnlyList<Canvas> InDrawOrder()
    {
        // The order hardly ever changes, so the last one is the best start for the new one.
        s_order.RemoveAll(static c => !c.IsActiveAndEnabled || !c.IsDrawnAlone);
        foreach (var canvas in s_active)
            if (canvas.IsDrawnAlone && !s_order.Contains(canvas)) s_order.Add(canvas);
        foreach (var canvas in s_order) canvas._overlay = canvas.IsOverlay;
        for (var i = 1; i < s_order.Count; i++)
        {
            var canvas = s_order[i];
            var at = i;
            for (; at > 0 && Compare(s_order[at - 1], canvas) > 0; at--) s_order[at] = s_order[at - 1];
            s_order[at] = canvas;
        }
        return s_order;
    }

    /// <summary>The place in the draw order of the last canvas that hides all below it, or -1.</summary>
    internal static int HighestCover()
    {
        var canvases = InDrawOrder();
        var index = canvases.Count - 1;
        while (index >= 0 && canvases[index] is not { HidesAllBelow: true, IsOverlay: true }) index--;
        return index;
    }

    /// <summary>True if this canvas, or its root, is drawn above the world.</summary>
    internal bool IsOverlay => Root.Kind == CanvasKind.Overlay;

    /// <summary>True if this canvas has its own place in the draw order, so that its parent canvas skips it.</summary>
    internal bool IsDrawnAlone => OverrideSorting || IsRoot;

    private static int Compare(Canvas a, Canvas b)
    {
        if (a._overlay != b._overlay) return a._overlay ? 1 : -1;
        if (a.LayerIndex != b.LayerIndex) return a.LayerIndex - b.LayerIndex;
        return a.SortingOrder != b.SortingOrder ? a.SortingOrder.CompareTo(b.SortingOrder) : TreeOrder.Compare(a.Owner, b.Owner);
    }
}

/// <summary>Which of two objects comes first when the tree is read from top to bottom, parents before children.</summary>
internal static class TreeOrder
{
    public static int Compare(SceneObject a, SceneObject b)
    {
        if (a == b) return 0;
        var depthA = Depth(a);
        var depthB = Depth(b);
        var atA = a;
        var atB = b;
        for (var i = depthA; i > depthB; i--) atA = atA.Parent!;
        for (var i = depthB; i > depthA; i--) atB = atB.Parent!;
        if (atA == atB) return depthA - depthB;
        while (atA.Parent != atB.Parent)
        {
            atA = atA.Parent!;
            atB = atB.Parent!;
        }
        if (atA.Parent == null && atA.Scene != atB.Scene) return atA.Scene == Scenes.Kept ? 1 : -1;
        return atA.SiblingIndex - atB.SiblingIndex;
    }

    private static int Depth(SceneObject o)
    {
        var depth = 0;
        for (var p = o.Parent; p != null; p = p.Parent) depth++;
        return depth;
    }
}
