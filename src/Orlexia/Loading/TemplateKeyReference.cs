using System.Collections;

namespace Orlexia.Shared;

/// <summary>A template that is loaded by its key, and the one instance made from it under a fixed parent.</summary>
/// <param name="parent">Null makes the instance at the root of the active scene.</param>
public sealed class TemplateKeyReference<T>(string key, SceneObject? parent = null) where T : Component
{
    private readonly ComponentRef<T> reference = new(key);

    public T? asset { get => reference.asset; set => reference.asset = value; }
    public T? instance => reference.instance;
    public bool IsLoading => reference.IsLoading;
    public bool IsLoaded => asset != null;

    public Task<T> LoadAsync(IProgress<float>? progress = null, CancellationToken cancellation = default) =>
        reference.LoadAssetAsync(cancellation, progress);

    public Task<T> InstantiateAsync(bool defaultActive, CancellationToken cancellation = default) =>
        reference.InstantiateAsync(parent, defaultActive, cancellation);

    public T Instantiate(bool defaultActive) => reference.Instantiate(parent, defaultActive);

    /// <summary>True when the instance exists now. Otherwise it is on its way, for a later call.</summary>
    public bool InstanceLoaded(bool active)
    {
        if (IsLoaded) Instantiate(active);
        else InstantiateAsync(active).Forget(typeof(T).Name);
        return instance != null;
    }

    public IEnumerator IELoad() => reference.IELoadAsset();

    public IEnumerator IEInstantiate(bool defaultActive)
    {
        if (instance != null) yield break;
        yield return IELoad();
        if (IsLoaded) Instantiate(defaultActive);
    }

    public void Unload() => reference.Unload();
}
