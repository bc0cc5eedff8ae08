/*
 * Holds the components that wait for their start hook and those that take part in the frame,
 * animation and late phases. Activation calls Enter after a component's enabled hook; Start then
 * marks it as started, which PhaseList.Run demands before it calls a phase hook. So Start has to
 * run before the phases if new components are to join them in the same frame. Components are not
 * removed on disabling: each PhaseList sweeps them out after its own run.
 */
namespace Engine;

/// <summary>The components that take part in each phase of a frame. A component enters when enabled and is swept out later.</summary>
internal static class HookLists
{
    private static readonly List<Component> s_starting = [], s_order = [];
    /// <summary>
    /// The lists share the component's Phases byte, so each needs a bit of its own: 1, 2 and 4.
    /// </summary>
    private static readonly PhaseList s_frame = new(1, static c => c.OnFrame());
    private static readonly PhaseList s_late = new(2, static c => c.OnLateFrame());
    private static readonly PhaseList s_animated = new(4, static c => ((IAnimated)c).Animate());

    public static void Clear()
    {
        s_starting.Clear();
        s_frame.Clear();
        s_late.Clear();
        s_animated.Clear();
        DrawOrder.Clear();
    }

    public static void Enter(Component component)
    {
        // A component enabled twice before its start is listed twice; Start skips the second entry
        // because Started is set by then.
        if (!component.Started) s_starting.Add(component);
        if (component.Hooks.Frame) s_frame.Add(component);
        if (component.Hooks.LateFrame) s_late.Add(component);
        if (component is IAnimated) s_animated.Add(component);
        if (component is Visual visual) DrawOrder.Enter(visual);
    }

    /// <summary>Start hooks of everything enabled since the last frame; those they enable start in the same pass.</summary>
    public static void Start()
    {
        while (s_starting.Count > 0)
        {
            // The batch moves to s_order so that start hooks can add to s_starting while the loop
            // below runs.
            s_order.AddRange(s_starting);
            s_starting.Clear();
            if (s_order.Exists(static c => c.Hooks.Order != 0))
            {
                var sorted = s_order.OrderBy(c => c.Hooks.Order).ToList();
                s_order.Clear();
                s_order.AddRange(sorted);
            }
            foreach (var component in s_order)
            {
                // One that was disabled before its start is dropped here, and Enter lists it again
                // at the next enabling.
                if (component is { Started: true } or { HooksEnabled: false } or { Dead: true } or { Owner.IsDestroyed: true }) continue;
                // Set before the hook, so a start hook that throws is not tried again.
                component.Started = true;
                if (component.Hooks.Start) Guard.Run(component, static c => c.OnStart());
            }
            s_order.Clear();
        }
    }

    public static void Frame() => s_frame.Run();
    public static void Animate() => s_animated.Run();
    public static void Late() => s_late.Run();
}

/// <summary>One phase's components. Those that join during a run take part from the next one on.</summary>
internal sealed class PhaseList(byte bit, Action<Component> hook)
{
    private readonly List<Component> _components = [];
    private readonly Predicate<Component> _leaves = c =>
    {
        if (c.HooksEnabled) return false;
        c.Phases &= (byte)~bit;
        return true;
    };

    public void Add(Component component)
    {
        // A component disabled and enabled again between two runs still has its bit and its place,
        // so it is not added twice.
        if ((component.Phases & bit) != 0) return;
        component.Phases |= bit;
        _components.Add(component);
    }

    public void Run()
    {
        var count = _components.Count;
        for (var i = 0; i < count; i++)
        {
            var component = _components[i];
            if (component is { HooksEnabled: true, Started: true, Dead: false, Owner.IsDestroyed: false }) Guard.Run(component, hook);
        }
        // Removal waits until the loop is over, so indices stay valid while hooks switch
        // components off.
        _components.RemoveAll(_leaves);
    }

    public void Clear() => _components.Clear();
}
