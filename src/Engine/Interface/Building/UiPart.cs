/*
 * Implicit conversions let one argument list mix objects and components; each fills one field at
 * most, and With skips a part with both null.
 */
namespace Engine;

/// <summary>What <see cref="Ui.With"/> takes: a component or a child.</summary>
public readonly struct UiPart
{
    internal readonly SceneObject? Child;
    internal readonly Component? Component;

    private UiPart(SceneObject? child, Component? component)
    {
        Child = child;
        Component = component;
    }
    public static implicit operator UiPart(SceneObject? child) => new(child, null);
    public static implicit operator UiPart(Component? component) => new(null, component);
}
