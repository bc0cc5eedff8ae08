/*
 * Releases pool elements at once, later or by their scene object, and adopts, finds and destroys
 * them. Overloads that take a scene object look its element up first and do nothing when the pool
 * has none. Delayed releases register an event under the element's instance id, which ends in the
 * immediate Release. That calls Active, which moves the element between the two lists and drops
 * its waiting events through CancelRelease.
 */
namespace Vantle;

// Later releases, elements made elsewhere, searches and destruction.
public sealed partial class CustomPool<T>
{
    private TimerEventsInScene? m_ReleaseRunner;

    /// <summary>
    /// Counts for elements made or adopted from now on; those already in the lists are not moved.
    /// </summary>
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
        // Release takes elements out of m_ActiveList, so the loop needs a copy.
        foreach (var item in m_ActiveList.ToArray()) Release(item);
    }

    public void AddOutsiders(List<T> pInSceneObjs)
    {
        // Spawn takes the last inactive element, so going backwards keeps the order: inactive A,
        // B, C are added as C, B, A, and A is handed out first.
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
        // The runner is null until the first delayed release. An element can wait for a time and a
        // condition at once, so both are removed.
        m_ReleaseRunner?.RemoveCountdownEvent(item.InstanceId);
        m_ReleaseRunner?.RemoveConditionEvent(item.InstanceId);
    }
}
