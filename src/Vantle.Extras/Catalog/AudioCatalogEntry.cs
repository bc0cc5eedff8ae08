namespace Vantle.Config;

/// <summary>A sound with its key.</summary>
public sealed class AudioCatalogEntry : CatalogEntry<AudioClip>;
