namespace Vantle.Config;

/// <summary>Shows a texture of the catalog on its object's image.</summary>
public sealed class GeneralTextureLinker()
    : CatalogLinker<Image, Sprite>(static (catalog, key) => catalog.GetTexture(key), static (to, asset) => to.Sprite = asset);
