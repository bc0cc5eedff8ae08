namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of a plain factory.</summary>
public sealed class FactoryA
{
    public void Init() => Log.Info("FactoryA Init");
}
