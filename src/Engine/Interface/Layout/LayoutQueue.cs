namespace Engine;

/// <summary>Rectangles below which something changed its size, so that layout groups must place their children anew.</summary>
public static class LayoutQueue
{
    private static readonly HashSet<UiRect> s_waiting = [], s_roots = [];
    private static bool s_placing;

    internal static void Add(UiRect rect)
    {
        // Changes made by a running layout lie inside the rectangle it works on, and are handled by that same pass.
        if (s_placing || rect.Owner.Scene == null) return;
        s_waiting.Add(GroupAbove(rect) ?? rect);
    }

    /// <summary>Lays out all queued rectangles now.</summary>
    public static void RebuildAll()
    {
        if (s_waiting.Count == 0) return;
        foreach (var rect in s_waiting)
        {
            var top = rect;
            while (GroupAbove(top) is { } above) top = above;
            if (top.Owner.ActiveInHierarchy) s_roots.Add(top);
        }
        s_waiting.Clear();
        foreach (var root in s_roots)
            if (!LiesBelowAnother(root)) Rebuild(root);
        s_roots.Clear();
    }

    /// <summary>Lays out one rectangle and its subtree now.</summary>
    public static void Rebuild(UiRect rect)
    {
        var outer = s_placing;
        s_placing = true;
        try
        {
            Arrange(rect, Axis.Horizontal);
            Arrange(rect, Axis.Vertical);
        }
        finally { s_placing = outer; }
    }

    private static void Arrange(UiRect rect, Axis axis)
    {
        var o = rect.Owner;
        try
        {
            if (o.Get<FitContent>()?.Fits(axis) == true && (GroupAbove(rect) == null || o.Get<LayoutSize>() is { Ignore: true }))
                rect.Grow(axis, ContentSize.Asked(rect, axis));
            if (o.Get<LayoutGroup>() is { Enabled: true } group) group.Place(axis);
        }
        catch (Exception error) { Log.Exception(error, "Layout of " + o.Path); }
        foreach (var child in o.ChildList)
            if (child is { ActiveSelf: true, IsDestroyed: false, Transform: UiRect inner }) Arrange(inner, axis);
    }

    private static UiRect? GroupAbove(UiRect rect) =>
        rect.Owner.Parent is { } parent && parent.Get<LayoutGroup>() is { Enabled: true } ? parent.Rect : null;

    private static bool LiesBelowAnother(UiRect root)
    {
        for (var o = root.Owner.Parent; o != null; o = o.Parent)
            if (o.Transform is UiRect rect && s_roots.Contains(rect)) return true;
        return false;
    }

    internal static void Clear()
    {
        s_waiting.Clear();
        s_roots.Clear();
    }
}
