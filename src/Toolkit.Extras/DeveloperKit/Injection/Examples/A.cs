/*
 * Calls both injected objects when enabled, so the injector must have set the two fields, null
 * until then, beforehand.
 */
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
