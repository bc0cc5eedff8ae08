using System.Collections;

namespace Vantle;

/// <summary>Like <see cref="AssetBundleWrap{T}"/>, for owners that choose the parent when they ask for the instance.</summary>
/// <param name="key">The name under which the template is registered with <see cref="Assets"/>.</param>
public class ComponentRef<TComponent>(string key) where TComponent : Component
{
    private readonly AssetBundleWrap<TComponent> m_template = new(key);

    public string reference => m_template.reference;
    public TComponent? asset => m_template.asset;
    /// <summary>Null before it is created and after it was destroyed.</summary>
    public TComponent? instance => m_template.instance;
    /// <summary>The full type name of the component that <see cref="ValidateAsset(object)"/> found.</summary>
    public string type { get; private set; } = "";
    public bool IsLoading => m_template.IsLoading;

    /// <summary>Throws when the template is missing or lacks the component.</summary>
    public Task<TComponent> LoadAssetAsync(CancellationToken token = default) => m_template.LoadAsync(null, token);

    /// <summary>The load as a routine; a failure is logged and leaves <see cref="asset"/> null.</summary>
    public IEnumerator IELoadAsset()
    {
        yield return LoadAssetAsync();
    }

    /// <summary>Gives the instance, creating it first if there is none. Throws when the template is not loaded.</summary>
    public TComponent Instantiate(SceneObject? parent, bool defaultActive = false)
    {
        m_template.parent = parent;
        return m_template.Instantiate(defaultActive);
    }

    public async Task<TComponent> InstantiateAsync(SceneObject? parent, bool pDefaultActive = false, CancellationToken token = default)
    {
        await LoadAssetAsync(token);
        m_template.parent = parent;
        return await m_template.InstantiateAsync(pDefaultActive, token);
    }

    /// <summary>Destroys the instance and releases the template.</summary>
    public void Unload()
    {
        var wasHeld = m_template.HoldsLoad;
        var name = asset?.Name ?? "Unknown";
        m_template.Unload();
        if (wasHeld) Debug.Log("Unload asset bundle success " + name);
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
