/*
 * Runs one hook on its listed components, with a bit in each component's Phases as the mark of
 * membership. Add sets the bit, and the sweep at the end of Run clears it for those no longer
 * enabled.
 */
namespace Engine;

/// <summary>One phase's components. Those that join during a run take part from the next one on.</summary>
internal sealed class PhaseList(byte bit, Action<Component> hook)
{
    private readonly List<Component> _components = [];
    private readonly Predicate<Component> _leaves = c =>
    {
        if (c.HooksEnabled) return false;
        // Only this list's bit goes: Phases 3 with bit 1 leaves 2, and the component can be added
        // here again.
        c.Phases &= (byte)~bit;
        return true;
    };

    public void Add(Component component)
    {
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
        _components.RemoveAll(_leaves);
    }

    public void Clear() => _components.Clear();
}
