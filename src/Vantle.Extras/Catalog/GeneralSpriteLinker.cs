namespace Vantle.Config;

/// <summary>Shows a sprite of the catalog on its object's image.</summary>
public sealed class GeneralSpriteLinker()
    : CatalogLinker<Image, Sprite>(static (catalog, key) => catalog.GetSprite(key), static (to, asset) => to.Sprite = asset);
