namespace Runtime.Manager.Pool;

/// <summary>How pictures are drawn that share it.</summary>
public sealed record Material(string Name)
{
    public Look Look { get; set; }
    public Color Color { get; set; } = Color.White;
}

/// <summary>Copies of one material that wait for use, first in, first out.</summary>
public sealed class PoolMaterialHolder
{
    private readonly Queue<Material> _pooledMaterialsQueue = new();
    private readonly Material _materialTemplate;
    private readonly int _poolSize;

    /// <param name="template">Copied whenever none is left.</param>
    /// <param name="poolSize">Copies that are made together; at least 1.</param>
    public PoolMaterialHolder(Material template, int poolSize)
    {
        _materialTemplate = template;
        _poolSize = poolSize;
        MakeBatch();
    }

    public Material Get()
    {
        if (_pooledMaterialsQueue.Count == 0) MakeBatch();
        return _pooledMaterialsQueue.Dequeue();
    }

    /// <summary>Takes a copy back; a second return of the same one does nothing.</summary>
    public void Return(Material material)
    {
        if (!_pooledMaterialsQueue.Contains(material, ReferenceEqualityComparer.Instance)) _pooledMaterialsQueue.Enqueue(material);
    }

    private void MakeBatch()
    {
        for (var i = 0; i < _poolSize; i++) _pooledMaterialsQueue.Enqueue(_materialTemplate with { });
    }
}
