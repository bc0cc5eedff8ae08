using System.Collections;

namespace Orlexia.Shared;

/// <summary>A template that is loaded by its key, and the one instance made from it.</summary>
public class ComponentRef<TComponent>(string key) where TComponent : Component
{
    private readonly Vantle.AssetBundleRef<TComponent> _load = new(key);

    /// <summary>Null before it is made, and after it was destroyed.</summary>
    public TComponent? instance { get => field.IsAlive() ? field : null; private set; }
    /// <summary>The full name of the component type that <see cref="ValidateAsset(object)"/> last accepted.</summary>
    public string? type { get; private set; }
    public TComponent? asset { get => _load.asset; set => _load.asset = value; }
    public bool IsLoading => _load.IsLoading;

    /// <summary>True for a template that carries the component.</summary>
    public virtual bool ValidateAsset(object candidate)
    {
        if ((candidate as SceneObject)?.Get<TComponent>() is not { } component) return false;
        type = component.GetType().FullName;
        return true;
    }

    public virtual bool ValidateAsset(string path) => false;

    public bool HasType(Type checkType) => typeof(TComponent).IsAssignableFrom(checkType);

    /// <summary>Throws when there is no such template; the next call tries again.</summary>
    public async Task<TComponent> LoadAssetAsync(CancellationToken cancellation = default, IProgress<float>? progress = null)
    {
        if (asset != null) return asset;
        var loaded = await _load.LoadAsync(progress, cancellation);
        Log.Info("Load Asset Bundle " + loaded.Name);
        return loaded;
    }

    public IEnumerator IELoadAsset()
    {
        if (asset != null) yield break;
        yield return _load.IELoad();
        if (asset != null) Log.Info("Load Asset Bundle " + asset.Name);
    }

    public async Task<TComponent> InstantiateAsync(SceneObject? parent, bool pDefaultActive, CancellationToken cancellation = default)
    {
        await LoadAssetAsync(cancellation);
        return Instantiate(parent, pDefaultActive);
    }

    /// <summary>Makes the instance unless there is one. Throws before the template is loaded.</summary>
    public TComponent Instantiate(SceneObject? parent, bool defaultActive)
    {
        if (instance is { } existing) return existing;
        var template = asset ?? throw new InvalidOperationException($"{typeof(TComponent).Name} is not loaded yet");
        var copy = template.Copy(parent, defaultActive);
        instance = copy;
        Log.Info("Instantiate Asset Bundle " + copy.Name);
        return copy;
    }

    public void Unload()
    {
        instance?.Owner.Destroy();
        instance = null;
        if (asset == null && !_load.HoldsLoad) return;
        var name = asset?.Name ?? "Unknown";
        _load.Unload();
        Log.Info("Unload asset bundle success " + name);
    }
}
