namespace Vantle;

/// <summary>Copies of one template, used again. A template that stands in a scene becomes the first element itself.</summary>
public sealed partial class CustomPool<T> where T : Component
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
        : this(pTemplate.Get<T>()!, pInitialCount, pParent, pName, pAutoRelocate) { }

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
}
