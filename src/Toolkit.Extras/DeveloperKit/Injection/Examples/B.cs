namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of injection into a field and a method.</summary>
public sealed class B : Component
{
    [Inject] private readonly ServiceA _serviceA = null!;
    private FactoryA _factoryA = null!;

    public ServiceA Service => _serviceA;

    [Inject] public void SetFactoryA(FactoryA factory) => _factoryA = factory;

    protected override void OnEnabled() => _factoryA.Init();
}
