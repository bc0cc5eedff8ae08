namespace Pexa;

/// <summary>Configures the locator on its own object, once: when it is created, or earlier when somebody needs the locator.</summary>
public abstract class Bootstrapper : Component
{
    private ServiceLocator? container;
    private bool hasBeenBootstrapped;

    public ServiceLocator Container => container = container.OrNull() ?? Owner.GetOrAdd<ServiceLocator>();

    public void BootstrapOnDemand()
    {
        if (hasBeenBootstrapped) return;
        hasBeenBootstrapped = true;
        Bootstrap();
    }

    protected abstract void Bootstrap();

    protected override void OnCreated() => BootstrapOnDemand();
}
