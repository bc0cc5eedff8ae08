namespace Pexa;

// Which locator serves whom: those on objects first, then the scene's, then the global one.
public sealed partial class ServiceLocator
{
    private const string k_globalServiceLocatorName = "ServiceLocator [Global]";

    private static readonly PerRun<ServiceLocator?> global = new();
    private static readonly PerRun<Dictionary<Scene, ServiceLocator>> sceneContainers = new(() => []);

    /// <summary>The locator of the whole program; created on first use.</summary>
    public static ServiceLocator Global
    {
        get
        {
            if (global.Value.IsAlive()) return global.Value;
            Scenes.FindFirst<ServiceLocatorGlobal>()?.BootstrapOnDemand();
            if (!global.Value.IsAlive())
                Scenes.Kept.Add(new SceneObject(k_globalServiceLocatorName) { new ServiceLocator(), new ServiceLocatorGlobal() });
            return global.Value!;
        }
    }

    /// <summary>The nearest locator at or above the component's object, else that of its scene.</summary>
    public static ServiceLocator For(Component component) =>
        component.Owner.GetInParents<ServiceLocator>().OrNull() ?? ForSceneOf(component);

    /// <summary>The locator of the component's scene; the global one when there is none, or when the component is that locator.</summary>
    public static ServiceLocator ForSceneOf(Component component)
    {
        if (component.Owner.Scene is not { } scene) return Global;
        if (sceneContainers.Value.TryGetValue(scene, out var known)) return known != component ? known : Global;
        foreach (var root in scene.Roots)
        {
            if (root.Get<ServiceLocatorScene>() is not { } bootstrapper || bootstrapper.Container == component) continue;
            bootstrapper.BootstrapOnDemand();
            return bootstrapper.Container;
        }
        return Global;
    }

    /// <summary>False for the global locator, above which there is none.</summary>
    public bool TryGetNextInHierarchy([NotNullWhen(true)] out ServiceLocator? next)
    {
        next = this == global.Value ? null : Owner.GetInParents<ServiceLocator>(includeSelf: false).OrNull() ?? ForSceneOf(this);
        return next != null;
    }

    public void ConfigureAsGlobal(bool keepAcrossScenes)
    {
        if (global.Value == this) Log.Warning("ServiceLocator.ConfigureAsGlobal: Already configured as global");
        else if (global.Value.IsAlive())
            Log.Error("ServiceLocator.ConfigureAsGlobal: Another ServiceLocator is already configured as global");
        else
        {
            global.Value = this;
            if (keepAcrossScenes) Owner.KeepAcrossScenes();
        }
    }

    public void ConfigureForScene()
    {
        if (!sceneContainers.Value.TryAdd(Owner.Scene!, this))
            Log.Error("ServiceLocator.ConfigureForScene: Another ServiceLocator is already configured for this scene");
    }

    protected override void OnDestroyed()
    {
        if (global.Value == this) global.Value = null;
        foreach (var (scene, locator) in sceneContainers.Value)
            if (locator == this) sceneContainers.Value.Remove(scene);
    }
}
