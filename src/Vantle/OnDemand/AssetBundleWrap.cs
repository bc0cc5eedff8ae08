namespace Vantle;

/// <summary>A panel or other object whose template is loaded when it is first needed, and of which there is one instance.</summary>
public sealed class AssetBundleWrap<T>(string key, SceneObject parent) where T : Component
{
    private readonly AssetBundleRef<T> m_reference = new(key);

    public T? asset => m_reference.asset;
    public T? instance { get; private set; }
    public bool IsLoading => m_reference.IsLoading;
    public Task<T> LoadAsync(CancellationToken token = default) => m_reference.LoadAsync(token);

    /// <summary>Makes the instance, once; the template must be loaded.</summary>
    public T Instantiate(bool defaultActive = false)
    {
        if (instance.IsAlive()) return instance;
        var template = asset ?? throw new InvalidOperationException($"{key} is not loaded yet");
        return instance = template.Copy(parent, defaultActive);
    }

    public async Task<T> InstantiateAsync(bool defaultActive = false, CancellationToken token = default)
    {
        await LoadAsync(token);
        return Instantiate(defaultActive);
    }

    public void Unload()
    {
        instance?.Owner.Destroy();
        instance = null;
        m_reference.Unload();
    }
}
