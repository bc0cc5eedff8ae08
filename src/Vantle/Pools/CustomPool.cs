namespace Vantle;

/// <summary>Copies of one template, used again: whatever is switched off counts as free.</summary>
public sealed class CustomPool<T>(T pTemplate, SceneObject pParent) where T : Component
{
    private readonly List<T> m_items = [];

    /// <summary>A switched-on element at the origin of the pool's parent.</summary>
    public T Spawn()
    {
        m_items.RemoveAll(static i => !i.IsAlive());
        var item = m_items.Obtain(pTemplate, pParent);
        item.Transform.LocalPosition = Vector3.Zero;
        item.SetActive(true);
        return item;
    }

    /// <summary>Deactivates an element for the next spawn. Destroyed elements and those of other pools are ignored.</summary>
    public void Release(T pObj)
    {
        if (pObj.IsAlive() && m_items.Contains(pObj)) pObj.SetActive(false);
    }
}
