using System.Collections;

namespace Orlexia.Shared;

/// <summary>An asset that is loaded by its key when a module first needs it.</summary>
public class AssetKeyReference<M>(string reference) where M : class
{
    private readonly Vantle.AssetBundleRef<M> _load = new(reference);

    /// <summary>Null, with an error in the log, before it is loaded.</summary>
    public M? asset
    {
        get
        {
            if (!IsLoaded) Log.Error($"[AssetBundleRef] {typeof(M).Name}._asset is null");
            return _load.asset;
        }
        set => _load.asset = value;
    }

    public bool IsLoading => _load.IsLoading;
    public bool IsLoaded => _load.asset != null;

    /// <summary>Throws when there is no such asset; the next call tries again.</summary>
    public Task<M> LoadAsync(IProgress<float>? progress = null, CancellationToken cancellation = default) =>
        _load.LoadAsync(progress, cancellation);

    public IEnumerator IELoad() => _load.IELoad();
    public void Unload() => _load.Unload();
}
