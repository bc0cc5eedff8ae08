namespace Runtime.Manager.Pool;

/// <summary>The copies of one template that wait for use, first in, first out.</summary>
internal sealed class PoolObjectHolder(SceneObject template, SceneObject parent, int poolSize)
{
    private readonly Queue<SceneObject> _pooledObjectsQueue = new();
    private readonly HashSet<SceneObject> _waiting = [];

    /// <summary>Copies in use.</summary>
    public int Lent { get; private set; }

    public SceneObject Get()
    {
        while (true)
        {
            if (_pooledObjectsQueue.Count == 0) MakeBatch();
            var copy = _pooledObjectsQueue.Dequeue();
            _waiting.Remove(copy);
            if (copy.IsAlive())
            {
                Lent++;
                return copy;
            }
            Log.Error("Null object in pool " + template.Name);
        }
    }

    /// <summary>Takes a copy back; false if it was back already.</summary>
    public bool Return(SceneObject copy)
    {
        if (!_waiting.Add(copy)) return false;
        _pooledObjectsQueue.Enqueue(copy);
        Lent--;
        return true;
    }

    private void MakeBatch()
    {
        for (var i = 0; i < poolSize; i++)
        {
            var copy = template.Copy(parent.IsAlive() ? parent : null, active: false);
            _pooledObjectsQueue.Enqueue(copy);
            _waiting.Add(copy);
            copy.Get<IPrebuildPoolObject>()?.Prebuild();
        }
    }
}

/// <summary>A pooled object with set-up work to do once, right after its copy is made.</summary>
public interface IPrebuildPoolObject
{
    void Prebuild();
}
