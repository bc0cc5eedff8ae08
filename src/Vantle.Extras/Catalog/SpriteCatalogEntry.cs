namespace Vantle.Config;

/// <summary>A sprite with its key.</summary>
public sealed class SpriteCatalogEntry : CatalogEntry<Sprite>;
