namespace Vantle;

/// <summary>A pool for each template, all under one object.</summary>
public sealed class PoolsContainer<T>(SceneObject pContainer) where T : Component
{
    /// <summary>The pools, by the instance id of their template's object.</summary>
    public readonly Dictionary<int, CustomPool<T>> poolDict = [];
    public readonly SceneObject container = pContainer;
    /// <summary>The limit of the pools that are created from now on.</summary>
    public int limitNumber;
    private readonly int m_initialNumber;

    public PoolsContainer(string pContainerName, int pInitialNumber = 1, SceneObject? pParent = null)
        : this(pParent?.Add(new SceneObject(pContainerName)) ?? Scenes.Active.Add(new SceneObject(pContainerName)))
    {
        container.Transform.Rotation = Quaternion.Identity;
        m_initialNumber = pInitialNumber;
    }

    /// <summary>The template's pool, created at the first call; null for a null template.</summary>
    [return: NotNullIfNotNull(nameof(pTemplate))]
    public CustomPool<T>? Get(T? pTemplate)
    {
        if (pTemplate == null) return null;
        if (poolDict.TryGetValue(pTemplate.SceneObjectId(), out var pool)) return pool;
        return poolDict[pTemplate.SceneObjectId()] = new(pTemplate, m_initialNumber, container) { limitNumber = limitNumber };
    }

    public void CreatePool(T pTemplate, List<T> pBuiltInObjs) => Get(pTemplate).AddOutsiders(pBuiltInObjs);

    /// <summary>An active element, at the world's origin unless a place is given.</summary>
    public T Spawn(T template, Vector3 position = default, bool pIsWorldPosition = true) => Get(template).Spawn(position, pIsWorldPosition);
    public T Spawn(T template, Transform transform) => Get(template).Spawn(transform);

    public CustomPool<T> Add(T pTemplate)
    {
        if (poolDict.ContainsKey(pTemplate.SceneObjectId())) Debug.Log($"The pool of {pTemplate.Name} already exists");
        return Get(pTemplate);
    }

    /// <summary>Takes a pool over, or its elements if its template has a pool here.</summary>
    public void Add(CustomPool<T> pPool)
    {
        if (poolDict.TryAdd(pPool.Template.SceneObjectId(), pPool)) return;
        var own = Get(pPool.Template);
        var known = own.ActiveList.Concat(own.InactiveList).ToHashSet();
        own.ActiveList.AddRange(pPool.ActiveList.Where(known.Add));
        own.InactiveList.AddRange(pPool.InactiveList.Where(known.Add));
    }

    public List<T> GetActiveList() => [.. poolDict.Values.SelectMany(static pool => pool.ActiveList)];
    public List<T> GetAllItems() => [.. poolDict.Values.SelectMany(static pool => pool.ActiveList.Concat(pool.InactiveList))];
    public T? FindComponent(SceneObject pObj) => poolDict.Values.Select(pool => pool.FindComponent(pObj)).FirstOrDefault(i => i != null);

    /// <summary>Gives an element back to the pool that it came from.</summary>
    public void Release(T pObj)
    {
        foreach (var pool in poolDict.Values) pool.Release(pObj);
    }

    public void Release(T pTemplate, T pObj) => Release(pTemplate.SceneObjectId(), pObj);

    public void Release(int pTemplateId, T pObj)
    {
        if (poolDict.TryGetValue(pTemplateId, out var pool)) pool.Release(pObj);
        else Release(pObj);
    }

    public void Release(SceneObject pObj)
    {
        foreach (var pool in poolDict.Values) pool.Release(pObj);
    }

    public void ReleaseAll()
    {
        foreach (var pool in poolDict.Values) pool.ReleaseAll();
    }
}
