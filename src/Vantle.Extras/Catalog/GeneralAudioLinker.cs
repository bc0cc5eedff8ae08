namespace Vantle.Config;

/// <summary>Gives its object's audio source a sound of the catalog.</summary>
public sealed class GeneralAudioLinker()
    : CatalogLinker<AudioSource, AudioClip>(static (catalog, key) => catalog.GetAudioClip(key), static (to, asset) => to.Clip = asset);
