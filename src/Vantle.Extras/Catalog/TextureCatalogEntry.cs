namespace Vantle.Config;

/// <summary>A texture with its key. Textures are sprites in this engine.</summary>
public sealed class TextureCatalogEntry : CatalogEntry<Sprite>;
