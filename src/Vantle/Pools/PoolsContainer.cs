namespace Vantle;

/// <summary>A pool for each template, all under one object.</summary>
public sealed class PoolsContainer<T>(SceneObject pContainer) where T : Component
{
    private readonly Dictionary<T, CustomPool<T>> m_templateToPoolMap = [];

    /// <summary>The template's pool, created at the first call; null for a null template.</summary>
    [return: NotNullIfNotNull(nameof(pTemplate))]
    public CustomPool<T>? Get(T? pTemplate)
    {
        if (pTemplate == null) return null;
        if (!m_templateToPoolMap.TryGetValue(pTemplate, out var pool)) m_templateToPoolMap[pTemplate] = pool = new(pTemplate, pContainer);
        return pool;
    }

    /// <summary>Gives an element back to the pool that it came from.</summary>
    public void Release(T pObj)
    {
        foreach (var pool in m_templateToPoolMap.Values) pool.Release(pObj);
    }
}
