namespace Vantle;

/// <summary>Copies of one template, used again. A template that stands in a scene becomes the first element itself.</summary>
public sealed class CustomPool<T> where T : Component
{
    /// <summary>Called with every element that is handed out.</summary>
    public Action<T>? onSpawn;
    private readonly List<T> m_ActiveList = [];
    private readonly List<T> m_InactiveList = [];
    private readonly bool m_AutoRelocate = true;
    private readonly int m_InitialCount;
    private bool m_Initialized;
    /// <summary>What new elements are copied from. It stays as it was when the template is handed out, changed or destroyed.</summary>
    private T m_Original = null!;

    private TimerEventsInScene? m_ReleaseRunner;

    /// <summary>For an owner that sets <see cref="Template"/> and then calls <see cref="Init"/>.</summary>
    public CustomPool() { }

    public CustomPool(T pTemplate, int pInitialCount, SceneObject? pParent, string pName = "", bool pAutoRelocate = true)
    {
        Template = pTemplate;
        m_InitialCount = pInitialCount;
        Parent = pParent!;
        Name = pName;
        m_AutoRelocate = pAutoRelocate;
        Init();
    }

    public CustomPool(SceneObject pTemplate, int pInitialCount, SceneObject? pParent, string pName = "", bool pAutoRelocate = true)
        : this(ComponentOf(pTemplate), pInitialCount, pParent, pName, pAutoRelocate) { }

    internal static T ComponentOf(SceneObject template) =>
        template.Get<T>() ?? throw new ArgumentException($"The template {template.Name} has no {typeof(T).Name}");

    public T Template { get; init; } = null!;
    public SceneObject Parent { get; private set; } = null!;
    public string Name { get; private set; } = "";
    public bool pushToLastSibling { get; set; }
    /// <summary>With so many elements active, a spawn takes the oldest of them. 0 means no limit.</summary>
    public int limitNumber { get; set; }
    public List<T> ActiveList => m_ActiveList;
    public List<T> InactiveList => m_InactiveList;

    public void Init()
    {
        if (m_Initialized) return;
        m_Initialized = true;
        if (string.IsNullOrEmpty(Name)) Name = Template.Name;
        Parent ??= Scenes.Active.Add(new SceneObject("Pool_" + Name));
        m_Original = Template.Owner.IsTemplate ? Template : Template.CopyDetached();
        Prepare(m_InitialCount);
        if (Template.Owner.IsTemplate) return;
        m_InactiveList.Add(Template);
        Template.Owner.SetParent(Parent);
        Template.Owner.SetAsLastSibling();
        Template.SetActive(false);
    }

    /// <summary>Tops the inactive elements up to this number.</summary>
    public void Prepare(int pInitialCount) => m_InactiveList.Prepare(m_Original, Parent, pInitialCount - m_InactiveList.Count);

    /// <summary>An active element at the origin of its parent, which is the one that its last user gave it.</summary>
    public T Spawn() => Spawn(Vector3.Zero, false);
    public T Spawn(Transform pPoint) => Spawn(pPoint.Position, true);
    public T Spawn(Vector3 position, bool pIsWorldPosition) => Spawn(position, pIsWorldPosition, out _);

    public T Spawn(Vector3 position, bool pIsWorldPosition, out bool pReused)
    {
        if (limitNumber > 0 && m_ActiveList.Count == limitNumber)
        {
            m_InactiveList.Add(m_ActiveList[0]);
            m_ActiveList.RemoveAt(0);
        }
        m_InactiveList.RemoveAll(static item => !item.IsAlive());
        if (m_InactiveList.Count == 0 && m_AutoRelocate) RelocateInactive(out _);
        pReused = m_InactiveList.Count > 0;
        if (!pReused) m_InactiveList.Prepare(m_Original, Parent, 1, Name);

        var item = m_InactiveList[^1];
        if (pIsWorldPosition) item.Transform.Position = position;
        else item.Transform.LocalPosition = position;
        Active(item, true, m_InactiveList.Count - 1);
        onSpawn?.Invoke(item);
        if (pushToLastSibling) item.Owner.SetAsLastSibling();
        return item;
    }

    /// <summary>Deactivates an element for the next spawn. Elements of other pools are ignored.</summary>
    public void Release(T pObj)
    {
        var index = m_ActiveList.IndexOf(pObj);
        if (index >= 0) Active(pObj, false, index);
    }

    /// <summary>Takes back the active elements that were deactivated elsewhere, and forgets destroyed ones.</summary>
    public void RelocateInactive(out bool relocated)
    {
        relocated = false;
        m_ActiveList.RemoveAll(static item => !item.IsAlive());
        for (var i = m_ActiveList.Count - 1; i >= 0; i--)
        {
            if (m_ActiveList[i].Owner.ActiveSelf) continue;
            Active(m_ActiveList[i], false, i);
            relocated = true;
        }
    }

    /// <summary>Moves an element to the other list, from this index if it is known, and switches its object.</summary>
    public void Active(T pItem, bool pValue, int index = -1)
    {
        var source = pValue ? m_InactiveList : m_ActiveList;
        if (index >= 0) source.RemoveAt(index);
        else source.Remove(pItem);
        (pValue ? m_ActiveList : m_InactiveList).Add(pItem);
        CancelRelease(pItem);
        if (pItem.IsAlive()) pItem.SetActive(pValue);
    }

    // Later releases, elements made elsewhere, searches and destruction.

    public void SetParent(SceneObject pParent) => Parent = pParent;
    public void SetName(string pName) => Name = pName;

    /// <summary>Releases after scaled seconds, unless the element is released or handed out again before.</summary>
    public void Release(T pObj, float pDelay)
    {
        m_ReleaseRunner = TimerEventsInScene.Instance;
        m_ReleaseRunner.WaitForSeconds(new CountdownEvent(pObj.InstanceId) { waitTime = pDelay, onTimeOut = _ => Release(pObj) });
    }

    public void Release(T pObj, ConditionalDelegate pCondition)
    {
        m_ReleaseRunner = TimerEventsInScene.Instance;
        m_ReleaseRunner.WaitForCondition(new ConditionEvent(pObj.InstanceId)
        {
            triggerCondition = pCondition,
            onTrigger = () => Release(pObj)
        });
    }

    public void Release(SceneObject pObj)
    {
        if (FindComponent(pObj) is { } item) Release(item);
    }

    public void Release(SceneObject pObj, float pDelay)
    {
        if (FindComponent(pObj) is { } item) Release(item, pDelay);
    }

    public void Release(SceneObject pObj, ConditionalDelegate pCondition)
    {
        if (FindComponent(pObj) is { } item) Release(item, pCondition);
    }

    public void ReleaseAll()
    {
        foreach (var item in m_ActiveList.ToArray()) Release(item);
    }

    public void AddOutsiders(List<T> pInSceneObjs)
    {
        for (var i = pInSceneObjs.Count - 1; i >= 0; i--) AddOutsider(pInSceneObjs[i]);
    }

    /// <summary>Adopts an element that was made elsewhere, active or not.</summary>
    public void AddOutsider(T pInSceneObj)
    {
        if (m_ActiveList.Contains(pInSceneObj) || m_InactiveList.Contains(pInSceneObj)) return;
        (pInSceneObj.Owner.ActiveSelf ? m_ActiveList : m_InactiveList).Add(pInSceneObj);
        pInSceneObj.Owner.SetParent(Parent);
    }

    public void Destroy(T pItem)
    {
        m_ActiveList.Remove(pItem);
        m_InactiveList.Remove(pItem);
        if (pItem.IsAlive()) pItem.Owner.Destroy();
    }

    public void DestroyAll()
    {
        foreach (var item in m_ActiveList.Concat(m_InactiveList).ToArray()) Destroy(item);
    }

    public T? FindFromActive(T t) => m_ActiveList.Contains(t) ? t : null;
    public T? FindFromInactive(T t) => m_InactiveList.Contains(t) ? t : null;
    public T? GetFromActive(int pIndex) => m_ActiveList.ElementAtOrDefault(pIndex);
    public T? FindComponent(SceneObject pObj) => m_ActiveList.Concat(m_InactiveList).FirstOrDefault(i => i.IsAlive() && i.Owner == pObj);

    private void CancelRelease(T item)
    {
        m_ReleaseRunner?.RemoveCountdownEvent(item.InstanceId);
        m_ReleaseRunner?.RemoveConditionEvent(item.InstanceId);
    }
}
