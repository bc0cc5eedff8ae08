namespace Vantle;

/// <summary>A pool for each template, all under one object.</summary>
public sealed class PoolsContainer<T>(SceneObject pContainer) where T : Component
{
    private readonly Dictionary<T, CustomPool<T>> m_pools = [];

    /// <summary>The template's pool, made on first need; none without a template.</summary>
    [return: NotNullIfNotNull(nameof(pTemplate))]
    public CustomPool<T>? Get(T? pTemplate)
    {
        if (pTemplate == null) return null;
        if (!m_pools.TryGetValue(pTemplate, out var pool)) m_pools[pTemplate] = pool = new(pTemplate, pContainer);
        return pool;
    }

    public void Release(T pObj) => pObj.SetActive(false);
}
