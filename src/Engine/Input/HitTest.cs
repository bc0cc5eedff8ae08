namespace Engine;

/// <summary>
/// Finds what lies under a pixel. Canvases come first, from the topmost down; then the world's colliders, sorted as their sprites are,
/// so that an item wins over its shelf.
/// </summary>
internal static class HitTest
{
    private static readonly List<SceneObject> s_found = [];

    /// <summary>The topmost object that catches pointers, or null.</summary>
    public static SceneObject? Top(Vector2 pixel) => InInterface(pixel) ?? Box(pixel)?.Owner;

    /// <summary>The topmost interface object that catches pointers, or null.</summary>
    public static SceneObject? InInterface(Vector2 pixel)
    {
        s_found.Clear();
        InCanvases(pixel, s_found, all: false);
        return s_found.Count > 0 ? s_found[0] : null;
    }

    public static void Collect(Vector2 pixel, List<SceneObject> found)
    {
        InCanvases(pixel, found, all: true);
        if (Camera.Main is not { } camera) return;
        var world = camera.ScreenToWorld(pixel);
        found.AddRange(BoxCollider.Active.Where(b => Catches(b, world)).OrderDescending(Comparer<BoxCollider>.Create(InFront))
            .Select(b => b.Owner));
    }

    private static void InCanvases(Vector2 pixel, List<SceneObject> found, bool all)
    {
        var canvases = Canvas.InDrawOrder();
        for (var i = canvases.Count - 1; i >= 0 && (all || found.Count == 0); i--)
        {
            var canvas = canvases[i];
            if (!LetsPointersIn(canvas.Owner)) continue;
            var point = canvas.IsOverlay ? pixel : canvas.ViewCamera?.ScreenToWorld(pixel);
            if (point is { } at) Walk(canvas.Owner, at, found, all);
        }
    }

    /// <summary>Whether no group above the canvas shuts pointers out.</summary>
    private static bool LetsPointersIn(SceneObject canvas)
    {
        for (var o = canvas.Parent; o != null; o = o.Parent)
            if (o.Get<CanvasGroup>() is { Enabled: true, BlocksPointer: false }) return false;
        return true;
    }

    /// <summary>Against the drawing order: the last child first, an object after its children.</summary>
    private static void Walk(SceneObject o, Vector2 point, List<SceneObject> found, bool all)
    {
        if (!o.ActiveInHierarchy || o.IsDestroyed) return;
        var catches = false;
        var clips = false;
        foreach (var component in o.ComponentList)
        {
            if (component.Dead || !component.Enabled) continue;
            if (component is CanvasGroup { BlocksPointer: false }) return;
            catches |= component is Graphic { CatchesPointer: true };
            clips |= component is ClipRect;
        }
        var inside = (catches || clips) && ToLocal(o.Rect, point, out var local) && o.Rect.LocalArea.Contains(local);
        if (clips && !inside) return;
        for (var i = o.ChildList.Count - 1; i >= 0; i--)
        {
            var child = o.ChildList[i];
            if (child.Get<Canvas>() is not { OverrideSorting: true, Enabled: true }) Walk(child, point, found, all);
            if (!all && found.Count > 0) return;
        }
        if (inside && catches) found.Add(o);
    }

    /// <summary>Converts a point to local space. False for an object of scale 0, such as a popup that has not grown yet.</summary>
    public static bool ToLocal(Transform transform, Vector2 world, out Vector2 local)
    {
        var found = Matrix4x4.Invert(transform.World, out var inverse);
        local = found ? Vector3.Transform(world.WithZ(transform.World.M43), inverse).XY() : default;
        return found;
    }

    private static BoxCollider? Box(Vector2 pixel)
    {
        if (Camera.Main is not { } camera) return null;
        var world = camera.ScreenToWorld(pixel);
        BoxCollider? top = null;
        foreach (var box in BoxCollider.Active)
            if (Catches(box, world) && (top == null || InFront(box, top) > 0)) top = box;
        return top;
    }

    private static bool Catches(BoxCollider box, Vector2 world) =>
        box.Contains(world) && LayerClip.Of(Depth(box).Item1)?.Area.Contains(world) != false;

    private static int InFront(BoxCollider a, BoxCollider b) => Depth(a).CompareTo(Depth(b));

    /// <summary>Layer and order of the group it is drawn in, then its own, then age.</summary>
    private static (int, int, int, int, uint) Depth(BoxCollider box)
    {
        var visual = box.Owner.Get<Visual>() ?? box.Owner.GetInChildren<Visual>();
        var layer = visual?.LayerIndex ?? 0;
        var order = visual?.SortingOrder ?? 0;
        var group = SortingGroup.Around(box);
        return (group?.LayerIndex ?? layer, group?.SortingOrder ?? order, layer, order, visual?.Age ?? box.Age);
    }
}
