namespace Engine;

/// <summary>Destroyed things wait here for the frame's end.</summary>
internal static class Graveyard
{
    private static readonly List<SceneObject> s_objects = [];
    private static readonly List<Component> s_components = [];

    public static void Bury(SceneObject o) => s_objects.Add(o);

    public static void Bury(Component component)
    {
        if (component.Dead) return;
        component.Dead = true;
        s_components.Add(component);
    }

    public static void Sweep()
    {
        // Hooks may destroy more: go on until nothing is left.
        for (var i = 0; i < s_components.Count; i++) End(s_components[i]);
        for (var i = 0; i < s_objects.Count; i++) End(s_objects[i]);
        s_components.Clear();
        s_objects.Clear();
    }

    public static void End(Component component)
    {
        component.Dead = true;
        if (!component.Owner.ComponentList.Contains(component)) return;
        Activation.Bury(component);
        component.Owner.ComponentList.Remove(component);
    }

    /// <summary>Names, parents, scene and siblings are still readable in the hooks that run here.</summary>
    public static void End(SceneObject o)
    {
        if (o.Ended) return;
        o.Ended = true;
        Activation.Bury(o);
        o.Detach();
    }
}
