/*
 * Passes loading, staging, resetting and the like down to the children, so one call at the root
 * reaches the whole tree. Load must come before saving, since it gives a node its key and
 * collection. Staging puts changed values into the collection in memory; saving then writes that
 * collection out, either at once or after a routine that stages leaf by leaf.
 */
using System.Collections;

namespace Vantle.Data.KeyValue;

/// <summary>A node that holds other nodes and has no pair of its own.</summary>
public class DataGroup(int pId) : FunData(pId)
{
    /// <summary>
    /// m_staging is true while a routine is under way; m_changed records children added by hand or
    /// removed, until the next Stage reports it.
    /// </summary>
    private bool m_staging, m_changed;

    public sealed override List<FunData> Children { get; } = [];
    public int ChildCount => Children.Count;

    /// <summary>A node whose id is taken is logged and not added.</summary>
    public T AddData<T>(T pData) where T : FunData
    {
        // The node is returned even when refused, but then the group neither loads nor stages it.
        if (!CheckExistedID(pData.Id)) Children.Add(pData);
        return pData;
    }

    public T AddDataManually<T>(T pData) where T : FunData
    {
        m_changed = true;
        return AddData(pData);
    }

    public bool CheckExistedID(int pId)
    {
        if (GetData<FunData>(pId) == null) return false;
        Debug.LogError($"ID {pId} is aldready exited!");
        return true;
    }

    public T? GetData<T>(int pId) where T : FunData => Children.Find(child => child.Id == pId) as T;
    public T? GetDataByIndex<T>(int pIndex) where T : FunData => Children[pIndex] as T;
    public T? GetRandomData<T>() where T : FunData => GetDataByIndex<T>(Dice.Range(0, ChildCount));
    public void RemoveData(int pId) => m_changed |= Children.RemoveAll(child => child.Id == pId) > 0;

    public override void Load(string pBaseKey, string pSaverIdString)
    {
        base.Load(pBaseKey, pSaverIdString);
        // The base call has to run first, because children build their keys on this Key: 7, then
        // 7.0, then 7.0.2.
        Children.ForEach(child => child.Load(Key, pSaverIdString));
    }

    public override void PostLoad() => Children.ForEach(static child => child.PostLoad());
    public override void OnPause(bool pPaused) => Children.ForEach(child => child.OnPause(pPaused));
    public override void OnQuit() => Children.ForEach(static child => child.OnQuit());
    public override void Reset() => Children.ForEach(static child => child.Reset());
    public override void Reload() => Children.ForEach(static child => child.Reload());
    public override void ClearIndex() => Children.ForEach(static child => child.ClearIndex());
    public override bool Cleanable() => Children.Exists(static child => child.Cleanable());

    public override bool Stage()
    {
        var changed = m_changed;
        m_changed = false;
        // The |= calls Stage on every child even when changed is already true; a || would stop at
        // the first change and leave the rest unstaged.
        foreach (var child in Children) changed |= child.Stage();
        return changed;
    }

    public void Save(bool pForce = false)
    {
        Stage();
        if (Key.Length > 0) KeyValueCollection.Save(false); // also what was staged before
    }

    /// <summary>Stages one leaf in each frame. A call while that is under way is ignored.</summary>
    public void StageAsync(Action? pOnCompleted)
    {
        if (m_staging) return;
        m_staging = true;
        TimerEventsGlobal.Instance.StartRoutine(StageLeaves(pOnCompleted));
    }

    public void SaveAsync(Action? pOnCompleted) => StageAsync(() =>
    {
        KeyValueCollection.Save(false);
        pOnCompleted?.Invoke();
    });

    public List<FunData> GetDescendant() => GetDescendant(this);
    /// <summary>
    /// A node without children counts as a leaf and returns itself, and so does an empty group.
    /// </summary>
    public List<FunData> GetDescendant(FunData pRoot) =>
        pRoot.Children is [_, ..] all ? [.. all.SelectMany(c => GetDescendant(c))] : [pRoot];
    public List<int> GetCleanableIndexes() => [.. Children.Where(static c => c.Cleanable() && c.Index >= 0).Select(static c => c.Index)];
    public string GetJsonData() => KeyValueCollection.GetCurrentData();
    public string GetSavedData() => KeyValueCollection.GetSavedData();

    public void CleanData()
    {
        // Positions are gathered first and removed in one call, because a removal shifts the later
        // pairs and makes remembered positions invalid.
        if (GetCleanableIndexes() is [_, ..] positions) KeyValueCollection.RemoveKeys(positions);
    }

    private IEnumerator StageLeaves(Action? onCompleted)
    {
        foreach (var leaf in GetDescendant())
        {
            leaf.Stage();
            yield return null;
        }
        // Cleared before the callback, so that the callback can start another pass.
        m_staging = false;
        onCompleted?.Invoke();
    }
}
