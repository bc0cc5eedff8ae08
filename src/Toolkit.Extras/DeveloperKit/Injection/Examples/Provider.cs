namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of a provider that creates its dependencies.</summary>
public sealed class Provider : Component, IDependencyProvider
{
    [Provide] public ServiceA ProvideServiceA() => new();
    [Provide] public FactoryA ProvideFactoryA() => new();
}
