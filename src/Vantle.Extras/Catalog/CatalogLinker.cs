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

/// <summary>Gives its object's audio source a sound of the catalog.</summary>
public sealed class GeneralAudioLinker()
    : CatalogLinker<AudioSource, AudioClip>(static (catalog, key) => catalog.GetAudioClip(key), static (to, asset) => to.Clip = asset);

/// <summary>Shows a sprite of the catalog on its object's image.</summary>
public sealed class GeneralSpriteLinker()
    : CatalogLinker<Image, Sprite>(static (catalog, key) => catalog.GetSprite(key), static (to, asset) => to.Sprite = asset);

/// <summary>Shows a texture of the catalog on its object's image.</summary>
public sealed class GeneralTextureLinker()
    : CatalogLinker<Image, Sprite>(static (catalog, key) => catalog.GetTexture(key), static (to, asset) => to.Sprite = asset);
