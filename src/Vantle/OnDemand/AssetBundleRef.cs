namespace Vantle;

/// <summary>An asset that is loaded when it is first needed, and may be let go again.</summary>
public sealed class AssetBundleRef<T>(string key) where T : class
{
    private Task<T?>? m_operation;

    public T? asset { get; private set; }
    public bool IsLoading => m_operation is { IsCompleted: false };

    /// <summary>
    /// Everybody who asks meanwhile waits for the same load. A missing asset is an error, and looked for again next time.
    /// </summary>
    public async Task<T> LoadAsync(CancellationToken token = default)
    {
        if (asset != null) return asset;
        if (!IsLoading) m_operation = Assets.LoadAsync<T>(key);
        var loaded = await m_operation!.WaitAsync(token) ?? throw new FileNotFoundException($"There is no asset {key}");
        if (m_operation == null) throw new OperationCanceledException($"{key} was let go while it loaded");
        return asset = loaded;
    }

    public void Unload()
    {
        asset = null;
        m_operation = null;
    }
}
