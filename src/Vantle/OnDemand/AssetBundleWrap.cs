using System.Collections;

namespace Vantle;

/// <summary>A template that is loaded when it is first needed, together with the one instance made from it.</summary>
/// <param name="key">The name under which the template is registered with <see cref="Assets"/>.</param>
/// <param name="parent">Where the instance is created; it may be set later.</param>
public sealed class AssetBundleWrap<T>(string key, SceneObject? parent = null) where T : Component
{
    private readonly AssetBundleRef<T> m_template = new(key);

    public SceneObject? parent { get; set; } = parent;
    public string reference => m_template.reference;
    public T? asset => m_template.asset;
    /// <summary>Null before it is created and after it was destroyed.</summary>
    public T? instance { get => field.IsAlive() ? field : null; private set; }
    public bool IsLoading => m_template.IsLoading;
    public bool IsLoaded => m_template.IsLoaded;
    /// <inheritdoc cref="AssetBundleRef{T}.IsKeyValid"/>
    public bool IsKeyValid => m_template.IsKeyValid;
    public bool HoldsLoad => m_template.HoldsLoad;

    /// <inheritdoc cref="AssetBundleRef{T}.LoadAsync"/>
    public async Task<T> LoadAsync(IProgress<float>? progress = null, CancellationToken token = default)
    {
        if (asset != null) return asset;
        var loaded = await m_template.LoadAsync(progress, token);
        Debug.Log("Load Asset Bundle " + loaded.Name);
        return loaded;
    }

    /// <inheritdoc cref="AssetBundleRef{T}.IELoad"/>
    public IEnumerator IELoad()
    {
        if (asset != null) yield break;
        yield return m_template.IELoad();
        if (asset != null) Debug.Log("Load Asset Bundle " + asset.Name);
    }

    /// <summary>Gives the instance, creating it first if there is none. Throws when the template is not loaded.</summary>
    public T Instantiate(bool defaultActive = false)
    {
        if (instance != null) return instance;
        var template = asset ?? throw new InvalidOperationException($"{reference} is not loaded yet");
        return instance = template.Copy(parent, defaultActive);
    }

    public async Task<T> InstantiateAsync(bool defaultActive = false, CancellationToken token = default)
    {
        if (instance == null) await LoadAsync(null, token);
        if (instance != null) return instance;
        var created = Instantiate(defaultActive);
        Debug.Log("Instantiate Asset Bundle " + created.Name);
        return created;
    }

    /// <summary>Loads and instantiates as a routine. A failed load leaves <see cref="instance"/> null.</summary>
    public IEnumerator IEInstantiate(bool defaultActive = false)
    {
        if (instance != null) yield break;
        yield return IELoad();
        if (asset != null) Instantiate(defaultActive);
    }

    /// <summary>True if the instance exists or could be created at once; otherwise its creation is started.</summary>
    public bool InstanceLoaded(bool active = false)
    {
        if (asset != null) Instantiate(active);
        if (instance == null) InstantiateAsync(active).Forget(reference);
        return instance != null;
    }

    /// <summary>Destroys the instance and releases the template.</summary>
    public void Unload()
    {
        instance?.Owner.Destroy();
        instance = null;
        m_template.Unload();
    }
}
