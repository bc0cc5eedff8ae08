using System.Collections;

namespace Vantle;

/// <summary>An asset that is loaded when it is first needed and can be released again.</summary>
/// <param name="key">The name under which the asset is registered with <see cref="Assets"/>.</param>
public class AssetBundleRef<T>(string key) where T : class
{
    private AssetLoad<T>? m_operation;

    public string reference { get; } = key;
    /// <summary>Null until it has been loaded or set.</summary>
    public T? asset { get; set; }
    public bool IsLoading => m_operation is { IsValid: true, IsDone: false };
    public bool IsLoaded => asset != null;
    /// <summary>Whether an asset is registered under the key.</summary>
    public bool IsKeyValid => Assets.Has(reference);
    /// <summary>A load has been started and not released, whatever its outcome.</summary>
    public bool HoldsLoad => m_operation is { IsValid: true };

    /// <summary>
    /// Callers that ask at the same time share one load. Throws when the asset is missing; the next call tries again.
    /// Cancelling ends the wait, not the load.
    /// </summary>
    public async Task<T> LoadAsync(IProgress<float>? progress = null, CancellationToken token = default)
    {
        if (asset != null) return asset;
        var load = BeginLoad();
        await Frames.Until(() => Report(load, progress), token);
        if (!load.IsValid && load.Succeeded) throw new OperationCanceledException($"{reference} was released while it loaded");
        return asset = await load;
    }

    /// <summary>The load as a routine. A failure leaves <see cref="asset"/> null.</summary>
    public IEnumerator IELoad()
    {
        if (asset != null) yield break;
        var load = BeginLoad();
        yield return Pause.Until(() => load.IsDone);
        if (load.IsValid) asset = load.Result;
    }

    /// <summary>The load as a task that does not throw. A failure leaves <see cref="asset"/> null.</summary>
    internal async Task TryLoadAsync()
    {
        var load = BeginLoad();
        await Frames.Until(() => load.IsDone);
        if (load.IsValid) asset = load.Result;
    }

    public void Unload()
    {
        m_operation?.Release();
        asset = null;
    }

    private AssetLoad<T> BeginLoad()
    {
        if (m_operation is { Failed: true }) m_operation.Release();
        if (m_operation is not { IsValid: true }) m_operation = Assets.Begin<T>(reference);
        return m_operation;
    }

    private static bool Report(AssetLoad<T> load, IProgress<float>? progress)
    {
        progress?.Report(load.Progress);
        return load.IsDone;
    }
}
