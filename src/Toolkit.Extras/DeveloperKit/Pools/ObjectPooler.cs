using static tovik_sdk.Scripts.ConstantKeyNamespace.ConstantKey;

namespace tovik_sdk.Scripts.Optimization.PoolingSystem;

/// <summary>Pools of components by type. The scene must have the two tagged objects under which idle ones wait.</summary>
public static class ObjectPooler
{
    private static readonly PerRun<Dictionary<PoolingType, Pool>> poolLists = new(() => new(POOL_AMOUNT));

    private sealed record Pool(Component Template, Stack<Component> Idle);

    /// <summary>The idle object that was returned last, or a new copy, activated under the parent.</summary>
    /// <param name="onGet">Prepares an object that is no <see cref="IPoolableObject"/>.</param>
    public static async Task<T> GetFromPool<T>(PoolingType type, CancellationToken token, Transform? parent = null, Action<T>? onGet = null,
        bool allowChecking = false) where T : Component
    {
        if (!poolLists.Value.TryGetValue(type, out var pool)) pool = await CreatePool<T>(type, token);
        while (pool.Idle.TryPeek(out var last) && !last.IsAlive()) pool.Idle.Pop(); // its scene is gone
        var next = pool.Idle.TryPeek(out var idle) ? idle : pool.Template;
        if (allowChecking && next is not T) throw Mismatch<T>(type);

        var instance = (T)next; // one of another type stays in the pool
        if (!pool.Idle.TryPop(out _)) instance = instance.Copy(active: false);
        instance.Owner.SetParent(parent?.Owner);
        instance.Owner.SetActive(true);
        if (instance is IPoolableObject poolable) poolable.OnGetFromPool();
        else onGet?.Invoke(instance);
        return instance;
    }

    /// <summary>
    /// Deactivates and keeps an object, or destroys it when the pool is full. A second return of the same one does nothing. Throws for a
    /// pool that was never used.
    /// </summary>
    public static void ReturnToPool<T>(PoolingType type, T? instance, CancellationToken token = default, bool allowChecking = false)
        where T : Component
    {
        if (!instance.IsAlive()) throw new ArgumentNullException(nameof(instance), $"Cannot return a null {type} instance to the pool.");
        var pool = poolLists.Value[type];
        if (allowChecking && pool.Template.GetType() != typeof(T)) throw Mismatch<T>(pool.Template.GetType().Name);
        if (pool.Idle.Contains(instance)) return;
        if (pool.Idle.Count >= MAX_POOL_SIZE)
        {
            instance.Owner.Destroy();
            return;
        }
        instance.Owner.SetActive(false);
        instance.Owner.SetParent(Scenes.FindByTag(type == 0 ? GAMEPLAY_POOL_PARENT_TAG : UI_POOL_PARENT_TAG));
        pool.Idle.Push(instance);
    }

    /// <summary>Destroys the idle objects of one pool and forgets its template.</summary>
    public static void CleanupSinglePool(PoolingType type, CancellationToken token = default)
    {
        if (!poolLists.Value.Remove(type, out var pool)) return;
        foreach (var idle in pool.Idle.Where(static idle => idle.IsAlive())) idle.Owner.Destroy();
    }

    public static void Dispose(CancellationToken token = default)
    {
        foreach (var type in Enum.GetValues<PoolingType>()) CleanupSinglePool(type, token);
        Log.Info("ObjectPooler disposed and all pools cleared.");
    }

    private static async Task<Pool> CreatePool<T>(PoolingType type, CancellationToken token) where T : Component
    {
        Log.Error($"Creating pool for type: {type}");
        if (ADRESSABLE_POOLING_KEY.GetValueOrDefault(type) is not { Length: > 0 } key)
            throw new KeyNotFoundException($"No addressable key found for pooling type: {type}");
        var template = await Assets.LoadAsync<T>(key, token) ?? throw new KeyNotFoundException($"There is no template \"{key}\"");

        // Another caller may have created the pool while this one was loading.
        if (poolLists.Value.TryGetValue(type, out var pool)) return pool;
        poolLists.Value[type] = pool = new(template, new(INITIAL_POOL_SIZE));
        for (var i = 0; i < INITIAL_POOL_SIZE; i++) ReturnToPool(type, template.Copy(active: false), token);
        return pool;
    }

    private static InvalidOperationException Mismatch<T>(object pooled) => new($"Type {typeof(T).Name} mismatch with pooled type {pooled}");
}

/// <summary>A pooled component that prepares itself each time it is taken.</summary>
public interface IPoolableObject
{
    void OnGetFromPool();
}
