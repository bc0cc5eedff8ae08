namespace Orlexia.Shared;

/// <summary>Refers to a component by one of its interfaces.</summary>
public sealed class InterfaceReference<TInterface> : InterfaceReference<TInterface, Component> where TInterface : class
{
    public InterfaceReference() { }
    public InterfaceReference(Component target) : base(target) { }
}
