using System.Collections;

namespace Vantle.Data.KeyValue;

/// <summary>Loads trees of values, and writes them five seconds after the last request, at pause and at quit.</summary>
public class KeyValueDBManager : Component
{
    private const float MIN_TIME_BETWEEN_SAVES = 5;
    private readonly Dictionary<string, List<DataGroup>> m_mainGroups = [];
    private bool m_EnabledAutoSave = true;
    private int m_saveRequest;

    private List<DataGroup> Groups => [.. m_mainGroups.Values.SelectMany(static groups => groups)];

    public T AddMainDataGroup<T>(T pDataGroup, KeyValueCollection pSaver) where T : DataGroup
    {
        m_mainGroups.TryAdd(pSaver.idString, []);
        var groups = m_mainGroups[pSaver.idString];
        if (groups.Exists(g => g.Id == pDataGroup.Id)) Debug.LogError($"Main Data Group with id {pDataGroup.Id} is already existed");
        groups.Add(pDataGroup);
        return pDataGroup;
    }

    public virtual void Init()
    {
        Load();
        PostLoad();
    }

    public void Load()
    {
        foreach (var (id, groups) in m_mainGroups) groups.ForEach(group => group.Load("", id));
    }

    public void PostLoad() => Groups.ForEach(static group => group.PostLoad());
    public void Reload() => Groups.ForEach(static group => group.Reload());
    public void EnableAutoSave(bool pValue) => m_EnabledAutoSave = pValue;

    public void Import(string pJsonData)
    {
        KeyValueDB.ImportData(pJsonData);
        Reload();
    }

    /// <summary>Every request cancels the delayed save before it.</summary>
    public virtual void Save(bool pNow = false)
    {
        m_saveRequest++;
        if (pNow) SaveNow();
        else StartRoutine(SaveWithDelay(MIN_TIME_BETWEEN_SAVES));
    }

    public IEnumerator SaveWithDelay(float pDelay)
    {
        if (!m_EnabledAutoSave) yield break;
        var request = m_saveRequest;
        yield return Pause.Seconds(pDelay);
        if (request == m_saveRequest) SaveNow();
    }

    public void SaveNow()
    {
        foreach (var (id, groups) in m_mainGroups)
        {
            groups.ForEach(static group => group.Stage());
            KeyValueDB.GetCollection(id)?.Save(false); // also what was staged before
        }
        RPlayerPrefContainer.SaveChanges();
        Preferences.Save();
        PostSave();
    }

    protected virtual void PostSave() { }

    protected override void OnPause(bool paused)
    {
        Groups.ForEach(group => group.OnPause(paused));
        if (paused) Save(true);
    }

    protected override void OnQuit()
    {
        Groups.ForEach(static group => group.OnQuit());
        Save(true);
    }
}
