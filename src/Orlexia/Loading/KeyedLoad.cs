using System.Collections;

namespace Orlexia.Shared;

/// <summary>The load of one asset by its key. Callers share a running load; a failed one starts again at the next call.</summary>
internal sealed class KeyedLoad<T>(string key) where T : class
{
    private AssetLoad<T>? m_operation;

    public T? Asset { get; set; }
    public bool IsLoading => m_operation is { IsDone: false };
    public bool IsBegun => m_operation != null;

    /// <summary>Throws when there is no such asset.</summary>
    public async Task<T> LoadAsync(IProgress<float>? progress, CancellationToken cancellation)
    {
        if (Asset != null) return Asset;
        var load = Begin();
        if (!load.IsDone) await Frames.Until(() => load.IsDone, cancellation);
        if (!load.IsValid && load.Succeeded) throw new OperationCanceledException($"{key} was unloaded while it loaded");
        Asset = await load;
        progress?.Report(1);
        return Asset;
    }

    /// <summary>A failure leaves the asset null.</summary>
    public IEnumerator Load()
    {
        if (Asset != null) yield break;
        var load = Begin();
        yield return Pause.Until(() => load.IsDone);
        if (load.IsValid) Asset = load.Result;
    }

    public void Unload()
    {
        m_operation?.Release();
        m_operation = null;
        Asset = null;
    }

    private AssetLoad<T> Begin()
    {
        if (m_operation is { Failed: true }) Unload();
        return m_operation ??= Assets.Begin<T>(key);
    }
}
