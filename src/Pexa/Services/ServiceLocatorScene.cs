namespace Pexa;

/// <summary>Makes the locator on its object the one of its scene.</summary>
public sealed class ServiceLocatorScene : Bootstrapper
{
    protected override void Bootstrap() => Container.ConfigureForScene();
}
