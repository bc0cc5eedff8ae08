namespace Vantle.Config;

/// <summary>Puts the catalog's asset of a key on a component of its own object. A missing asset changes nothing.</summary>
public abstract class CatalogLinker<TTarget, TAsset>(Func<AssetCatalog, string, TAsset?> find, Action<TTarget, TAsset?> put) : Component
    where TTarget : Component where TAsset : class
{
    public bool m_AutoActive = true;

    public string Key { get; set; } = "";

    public void Refresh()
    {
        if (Get<TTarget>() is { } target && AssetCatalog.Instance is { } catalog && find(catalog, Key) is { } asset) put(target, asset);
    }

    protected override void OnEnabled()
    {
        if (m_AutoActive) Refresh();
    }

    protected override void OnDestroyed()
    {
        if (Get<TTarget>() is { } target) put(target, null);
    }
}
