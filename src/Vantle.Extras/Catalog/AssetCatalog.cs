namespace Vantle.Config;

/// <summary>Pictures and sounds by key. Register one under its type's name. Of two entries with one key the first counts.</summary>
public sealed class AssetCatalog
{
    public readonly List<SpriteCatalogEntry> m_Sprites = [];
    public readonly List<TextureCatalogEntry> m_Textures = [];
    public readonly List<AudioCatalogEntry> m_AudioClips = [];

    public static AssetCatalog? Instance => Assets.Load<AssetCatalog>(nameof(AssetCatalog));

    public Sprite? GetSprite(string key) => Find(m_Sprites, key, "Sprite");
    public Sprite? GetTexture(string key) => Find(m_Textures, key, "Texture2D");
    public AudioClip? GetAudioClip(string key) => Find(m_AudioClips, key, "AudioClip");

    private static T? Find<T>(IEnumerable<CatalogEntry<T>> entries, string key, string kind) where T : class
    {
        if (string.IsNullOrEmpty(key)) return null;
        var entry = entries.FirstOrDefault(e => e.key == key);
        if (entry == null) Debug.LogError($"[AssetCatalog] Not found {kind} entry for key '{key}'.");
        return entry?.asset;
    }
}

/// <summary>A sound with its key.</summary>
public sealed class AudioCatalogEntry : CatalogEntry<AudioClip>;

/// <summary>A sprite with its key.</summary>
public sealed class SpriteCatalogEntry : CatalogEntry<Sprite>;

/// <summary>A texture with its key. Textures are sprites in this engine.</summary>
public sealed class TextureCatalogEntry : CatalogEntry<Sprite>;

/// <summary>An asset with its key in the <see cref="AssetCatalog"/>.</summary>
public abstract class CatalogEntry<T> where T : class
{
    public string key = "", category = "";
    public T? asset;
}
