/*
 * Keeps each object's ActiveInHierarchy flag in step with its switch, parents and scene, and runs
 * the hooks a change calls for. Refresh compares the wanted state with the stored flag and sends
 * the subtree to Wake or Sleep; the Bury methods bring an object or component to its end. Created,
 * HooksEnabled and Dead on the component keep a repeated request from running the same hook twice.
 */
namespace Engine;

/// <summary>Runs the hooks that follow from objects and components going on and off.</summary>
internal static class Activation
{
    /// <summary>Brings a subtree's hierarchy flags up to date and runs created, enabled or disabled hooks.</summary>
    public static void Refresh(SceneObject o)
    {
        var active = o is { ActiveSelf: true, Scene: not null, IsDestroyed: false } && (o.Parent?.ActiveInHierarchy ?? true);
        if (active == o.ActiveInHierarchy) return;
        if (active) Wake(o); else Sleep(o);
    }

    private static void Wake(SceneObject root)
    {
        // All created hooks of the subtree come before its enabled ones; parents before children.
        using var woken = Snapshot<Component>.Empty();
        Mark(root, woken.Items);
        // The sort is stable, so equal orders keep the parent-first sequence from Mark: orders 0,
        // 5, 0, -1 run as -1, 0, 0, 5.
        var order = woken.Items.Exists(static c => c.Hooks.Order != 0) ? [.. woken.Items.OrderBy(static c => c.Hooks.Order)] : woken.Items;
        foreach (var component in order) Create(component);
        // Both flags are read afresh, since a created hook may have switched the component or its
        // object off.
        foreach (var component in order)
            if (component.Enabled && component.Owner.ActiveInHierarchy) TurnOn(component);
    }

    private static void Mark(SceneObject o, List<Component> woken)
    {
        // A child that is switched off ends the descent, so its whole branch stays inactive.
        if (!o.ActiveSelf || o.IsDestroyed) return;
        o.ActiveInHierarchy = true;
        woken.AddRange(o.ComponentList);
        foreach (var child in o.ChildList) Mark(child, woken);
    }

    private static void Sleep(SceneObject o)
    {
        if (!o.ActiveInHierarchy) return;
        o.ActiveInHierarchy = false;
        // A hook may add or remove components and children.
        using var components = Snapshot<Component>.Of(o.ComponentList);
        foreach (var component in components.Items)
        {
            TurnOff(component);
            Routines.StopAllOf(component);
        }
        using var children = Snapshot<SceneObject>.Of(o.ChildList);
        foreach (var child in children.Items) Sleep(child);
    }

    public static void Wake(Component component)
    {
        Create(component);
        if (component.Enabled && component.Owner.ActiveInHierarchy) TurnOn(component);
    }

    public static void Switch(Component component, bool on)
    {
        if (on) TurnOn(component); else TurnOff(component);
    }

    private static void Create(Component component)
    {
        if (component.Created || component.Dead || !component.Owner.ActiveInHierarchy) return;
        component.Created = true;
        Guard.Run(component, static c => c.OnCreated());
    }

    private static void TurnOn(Component component)
    {
        if (component.HooksEnabled || component.Dead || component.Owner.IsDestroyed) return;
        component.HooksEnabled = true;
        Guard.Run(component, static c => c.OnEnabled());
        // OnEnabled may have disabled the component again; then it must not join the frame lists.
        if (component.HooksEnabled) HookLists.Enter(component);
    }

    private static void TurnOff(Component component)
    {
        if (!component.HooksEnabled) return;
        // The frame lists are not touched here: a PhaseList drops the component at the end of its
        // next run.
        component.HooksEnabled = false;
        Guard.Run(component, static c => c.OnDisabled());
    }

    public static void Bury(SceneObject o)
    {
        // Sleep covers the whole subtree first, so disabled hooks come before the destroyed hooks
        // that End runs.
        Sleep(o);
        End(o);
    }

    private static void End(SceneObject o)
    {
        o.IsDestroyed = true;
        o.Ended = true;
        o.FireDestroyed();
        foreach (var component in o.ComponentList.ToArray()) Bury(component);
        foreach (var child in o.ChildList.ToArray()) End(child);
    }

    public static void Bury(Component component)
    {
        TurnOff(component);
        component.Dead = true;
        Routines.StopAllOf(component);
        // A component that was never created gets no destroyed hook.
        if (!component.Created) return;
        component.Created = false;
        Guard.Run(component, static c => c.OnDestroyed());
    }
}
