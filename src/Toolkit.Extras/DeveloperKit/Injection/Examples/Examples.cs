namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of injection into fields.</summary>
public sealed class A : Component
{
    [Inject] private readonly ServiceA _serviceA = null!;
    [Inject] private readonly EnvironmentSystem _environmentSystem = null!;

    protected override void OnEnabled()
    {
        _serviceA.Init();
        _environmentSystem.Init();
    }
}

/// <summary>An example of a provider that offers itself.</summary>
public sealed class EnvironmentSystem : Component, IDependencyProvider
{
    [Provide] public EnvironmentSystem ProvideES() => this;

    public void Init() => Log.Info("EnvironmentSystem Init");
}

/// <summary>An example of injection into a field and a method.</summary>
public sealed class B : Component
{
    [Inject] private readonly ServiceA _serviceA = null!;
    private FactoryA _factoryA = null!;

    public ServiceA Service => _serviceA;

    [Inject] public void SetFactoryA(FactoryA factory) => _factoryA = factory;

    protected override void OnEnabled() => _factoryA.Init();
}

/// <summary>An example of a plain factory.</summary>
public sealed class FactoryA
{
    public void Init() => Log.Info("FactoryA Init");
}

/// <summary>An example of a provider that creates its dependencies.</summary>
public sealed class Provider : Component, IDependencyProvider
{
    [Provide] public ServiceA ProvideServiceA() => new();
    [Provide] public FactoryA ProvideFactoryA() => new();
}

/// <summary>An example of a plain service.</summary>
public sealed class ServiceA
{
    public void Init() => Log.Info("ServiceA Init");
}
