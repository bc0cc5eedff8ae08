using System.Collections;

namespace Vantle;

/// <summary>Like <see cref="AssetBundleWrap{T}"/>, for owners that choose the parent when they ask for the instance.</summary>
/// <param name="key">The name under which the template is registered with <see cref="Assets"/>.</param>
public class ComponentRef<TComponent>(string key) where TComponent : Component
{
    private readonly AssetBundleRef<TComponent> m_template = new(key);

    public string reference => m_template.reference;
    public TComponent? asset => m_template.asset;
    /// <summary>Null before it is created and after it was destroyed.</summary>
    public TComponent? instance { get => field.IsAlive() ? field : null; private set; }
    /// <summary>The full type name of the component that <see cref="ValidateAsset(object)"/> found.</summary>
    public string type { get; private set; } = "";
    public bool IsLoading => m_template.IsLoading;

    /// <summary>Throws when the template is missing or lacks the component.</summary>
    public async Task<TComponent> LoadAssetAsync(CancellationToken token = default)
    {
        if (asset != null) return asset;
        var loaded = await m_template.LoadAsync(null, token);
        Debug.Log("Load Asset Bundle " + loaded.Name);
        return loaded;
    }

    /// <summary>The load as a routine; a failure is logged and leaves <see cref="asset"/> null.</summary>
    public IEnumerator IELoadAsset()
    {
        yield return LoadAssetAsync();
    }

    /// <summary>Gives the instance, creating it first if there is none. Throws when the template is not loaded.</summary>
    public TComponent Instantiate(SceneObject? parent, bool defaultActive = false)
    {
        if (instance != null) return instance;
        var template = asset ?? throw new InvalidOperationException($"{key} is not loaded yet");
        return instance = template.Copy(parent, defaultActive);
    }

    public async Task<TComponent> InstantiateAsync(SceneObject? parent, bool pDefaultActive = false, CancellationToken token = default)
    {
        await LoadAssetAsync(token);
        if (instance != null) return instance;
        var created = Instantiate(parent, pDefaultActive);
        Debug.Log("Instantiate Asset Bundle " + created.Name);
        return created;
    }

    /// <summary>Destroys the instance and releases the template.</summary>
    public void Unload()
    {
        instance?.Owner.Destroy();
        instance = null;
        if (!m_template.HoldsLoad) return;
        var name = asset?.Name ?? "Unknown";
        m_template.Unload();
        Debug.Log("Unload asset bundle success " + name);
    }

    /// <summary>True for a template that carries the component.</summary>
    public bool ValidateAsset(object? candidate)
    {
        if ((candidate as SceneObject)?.Get<TComponent>() is not { } component) return false;
        type = component.GetType().FullName!;
        return true;
    }

    /// <summary>Always false: a path does not tell what a template carries.</summary>
    public bool ValidateAsset(string path) => false;

    public bool HasType(Type checkType) => typeof(TComponent).IsAssignableFrom(checkType);
}

/// <summary>A reference to a template that draws a sprite in the world.</summary>
public sealed class ComponentRef_SpriteRenderer(string key) : ComponentRef<SpriteRenderer>(key);
