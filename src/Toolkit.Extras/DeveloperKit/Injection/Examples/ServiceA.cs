namespace tovik_sdk.Scripts.SystemDesign.DependencyInjection;

/// <summary>An example of a plain service.</summary>
public sealed class ServiceA
{
    public void Init() => Log.Info("ServiceA Init");
}
