namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of a provider that offers itself.</summary>
public sealed class EnvironmentSystem : Component, IDependencyProvider
{
    [Provide] public EnvironmentSystem ProvideES() => this;

    public void Init() => Log.Info("EnvironmentSystem Init");
}
