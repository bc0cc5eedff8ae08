namespace Engine;

/// <summary>Finds the receivers of a pointer event and calls them.</summary>
public static class PointerNotices
{
    /// <summary>The object itself or its nearest ancestor with an enabled handler of this kind; null when there is none.</summary>
    public static SceneObject? Receiver<T>(this SceneObject hit) where T : class
    {
        for (var o = hit; o != null; o = o.Parent)
            if (o.Hears<T>()) return o;
        return null;
    }

    private static bool Hears<T>(this SceneObject o) where T : class
    {
        foreach (var component in o.ComponentList)
            if (component is T && component.IsActiveAndEnabled) return true;
        return false;
    }

    internal static void Notify<T>(this SceneObject hit, PointerEvent e, Action<T, PointerEvent> notice) where T : class =>
        hit.Receiver<T>()?.NotifyHere(e, notice);

    /// <summary>Calls every handler on this one object, in order.</summary>
    internal static void NotifyHere<T>(this SceneObject o, PointerEvent e, Action<T, PointerEvent> notice) where T : class
    {
        // A handler may add or remove components.
        for (var i = 0; i < o.ComponentList.Count; i++)
        {
            var component = o.ComponentList[i];
            if (component is not T handler || !component.IsActiveAndEnabled) continue;
            try { notice(handler, e); }
            catch (Exception error) { Log.Exception(error, component.ToString()); }
        }
    }

    /// <summary>
    /// Passes an event to every handler on every ancestor, nearest first: a list inside a page hands sideways drags to the pages.
    /// </summary>
    /// <example><code>this.PassToParents&lt;IDrag&gt;(e, static (h, e) => h.OnDrag(e));</code></example>
    public static void PassToParents<T>(this Component from, PointerEvent e, Action<T, PointerEvent> notice) where T : class
    {
        for (var o = from.Owner.Parent; o != null; o = o.Parent) o.NotifyHere(e, notice);
    }
}
