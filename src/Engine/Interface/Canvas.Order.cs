namespace Engine;

public sealed partial class Canvas
{
    private static readonly List<Canvas> s_order = [];
    private bool _overlay;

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
