namespace Vantle;

/// <summary>Sprites, clips or templates to look up by name or position. A failed lookup logs an error and gives the default.</summary>
public sealed class AssetsList<T> where T : class
{
    public List<T?> source = [];
    public T? defaultAsset;

    public AssetsList() { }
    public AssetsList(List<T?> pSource, T? pDefault = null) => Init(pSource, pDefault);

    public T? this[int index]
    {
        get => GetAsset(index);
        set => source[index] = value;
    }

    public AssetsList<T> Init(List<T?> pSource, T? pDefault = null)
    {
        source = pSource;
        defaultAsset = pDefault;
        return this;
    }

    /// <summary>The first entry whose name equals the given one, or contains it; case is ignored.</summary>
    public T? GetAsset(string? pSpriteName, bool pContain = false)
    {
        const StringComparison anyCase = StringComparison.OrdinalIgnoreCase;
        var index = Find(pSpriteName, name => pContain ? name.Contains(pSpriteName!, anyCase) : name.Equals(pSpriteName, anyCase));
        return index < 0 ? defaultAsset : source[index];
    }

    public T? GetAsset(int pIndex)
    {
        if (pIndex >= 0 && pIndex < source.Count) return source[pIndex];
        Debug.LogError($"Index {pIndex} {typeof(T).Name} is invalid!");
        return defaultAsset;
    }

    /// <summary>The position of the entry with exactly this name, or -1.</summary>
    public int GetAssetIndex(string? pSpriteName) => Find(pSpriteName, name => name == pSpriteName);

    private int Find(string? wanted, Predicate<string> matches)
    {
        var index = string.IsNullOrEmpty(wanted) ? -1 : source.FindIndex(entry => entry != null && matches(NameOf(entry)));
        if (index < 0) Debug.LogError($"Not found {typeof(T).Name} with name {wanted}");
        return index;
    }

    private static string NameOf(T entry) => entry switch
    {
        Sprite sprite => sprite.Name,
        AudioClip clip => clip.Name,
        SceneObject template => template.Name,
        Component component => component.Name,
        _ => entry.ToString() ?? "",
    };
}
