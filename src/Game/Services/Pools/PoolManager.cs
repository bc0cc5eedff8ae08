namespace Runtime.Manager.Pool;

/// <summary>
/// Pools of template copies by name, so that levels reuse what earlier ones made. An object finds its pool by its name, so do not
/// rename it.
/// </summary>
public sealed class PoolManager : LastingManager<PoolManager>
{
    private readonly Dictionary<string, PoolObjectHolder> _poolObjectHoldersDictionary = [];
    private readonly List<BoxComboText> m_boxComboTexts = [];

    public required BoxComboText TemplateBoxComboText { get; init; }

    /// <summary>Objects that are lent out, by template: a level that has ended leaves none.</summary>
    public IReadOnlyDictionary<string, int> Lent => _poolObjectHoldersDictionary.ToDictionary(static p => p.Key, static p => p.Value.Lent);

    /// <summary>A copy of the template of this name. Only the first request for a template may have to wait.</summary>
    /// <param name="initialPoolSize">Copies that are made together whenever none is left.</param>
    public async Task<SceneObject> Get(string id, SceneObject? parent, CancellationToken token,
        bool isActive = true, int initialPoolSize = 1)
    {
        if (!_poolObjectHoldersDictionary.TryGetValue(id, out var holder))
        {
            var template = await Load(id, token);
            // Another request may have been quicker.
            if (!_poolObjectHoldersDictionary.TryGetValue(id, out holder))
                _poolObjectHoldersDictionary[id] = holder = new(template, parent ?? Owner, initialPoolSize);
        }
        var copy = holder.Get();
        copy.Name = id;
        copy.SetActive(isActive);
        return copy;
    }

    /// <summary>
    /// An inactive copy for a level that may end while the template loads. That is no error: the copy stays in its pool, and
    /// the task is cancelled.
    /// </summary>
    public async Task<SceneObject> GetForLevel(string id, CancellationToken level, int initialPoolSize = 1)
    {
        var copy = await Get(id, null, CancellationToken.None, isActive: false, initialPoolSize);
        if (level.IsCancellationRequested) Return(copy);
        level.ThrowIfCancellationRequested();
        return copy;
    }

    private static async Task<SceneObject> Load(string id, CancellationToken token)
    {
        try { return await Assets.LoadAsync<SceneObject>(id, token) ?? throw new InvalidOperationException($"No template is called {id}"); }
        catch (OperationCanceledException)
        {
            Log.Error($"Failed to load prefab with id {id} for pooling due to cancellation.");
            throw;
        }
    }

    /// <summary>Takes an object back; a second return of the same one does nothing.</summary>
    public void Return(SceneObject lent)
    {
        if (!lent.IsAlive()) return;
        lent.SetActive(false);
        if (!_poolObjectHoldersDictionary.TryGetValue(lent.Name, out var holder) || !holder.Return(lent)) return;
        lent.SetParent(Owner);
    }

    public BoxComboText SpawnBoxComboText(SceneObject? parent, Vector3 position)
    {
        m_boxComboTexts.RemoveAll(static t => !t.IsAlive()); // those under a parent end with its scene
        var text = m_boxComboTexts.Obtain(TemplateBoxComboText, parent ?? Owner);
        text.Owner.SetActive(true);
        text.Transform.Position = position;
        return text;
    }
}
