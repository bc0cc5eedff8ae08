namespace Pexa;

/// <summary>Makes the locator on its object the one of the whole program.</summary>
public sealed class ServiceLocatorGlobal : Bootstrapper
{
    public bool keepAcrossScenes = true;

    protected override void Bootstrap() => Container.ConfigureAsGlobal(keepAcrossScenes);
}
