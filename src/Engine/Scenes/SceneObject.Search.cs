namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>The first component of a class or interface on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in ComponentList)
            if (component is T found && !component.Dead) return found;
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add(new T());

    /// <summary>The first such component in the subtree, depth first, or null. Inactive objects are skipped unless asked for.</summary>
    public T? GetInChildren<T>(bool includeInactive = false) where T : class
    {
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy)) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in ChildList)
            if (child.GetInChildren<T>(includeInactive) is { } found) return found;
        return null;
    }

    public List<T> GetAllInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, includeInactive);
        return found;
    }

    internal void Collect<T>(List<T> found, bool includeInactive) where T : class
    {
        if (IsDestroyed || (!includeInactive && !ActiveInHierarchy)) return;
        foreach (var component in ComponentList)
            if (component is T match && !component.Dead) found.Add(match);
        foreach (var child in ChildList) child.Collect(found, includeInactive);
    }

    /// <summary>The nearest such component on this object or its parents, or null.</summary>
    public T? GetInParents<T>(bool includeSelf = true) where T : class
    {
        for (var o = includeSelf ? this : Parent; o != null; o = o.Parent)
            if (o.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>A child by name, or by names joined with "/"; null when there is none.</summary>
    public SceneObject? Find(string path)
    {
        var o = this;
        foreach (var name in path.Split('/'))
            if ((o = o.ChildList.Find(c => c.Name == name && !c.IsDestroyed)) == null) return null;
        return o;
    }
}
