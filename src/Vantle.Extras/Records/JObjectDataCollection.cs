namespace Vantle.Data.JObject;

/// <summary>Saved records and their handlers, without injection. Override <see cref="Load"/> to create more than the session's.</summary>
public class JObjectDataCollection
{
    public SessionData sessionData = null!;
    public SessionDataHandler sessionDataHandler = null!;

    private readonly List<JObjectData> m_datas = [];
    private readonly List<IJObjectHandler> m_handlers = [];

    public virtual void Load()
    {
        m_datas.Clear();
        m_handlers.Clear();
        var session = CreateModel<SessionData, SessionDataHandler, JObjectDataCollection>("SessionData");
        sessionData = session.Data!;
        sessionDataHandler = session.Handler;
    }

    /// <summary>Puts all records into the preferences, without writing those to the disk.</summary>
    public virtual void Save()
    {
        var now = TimeHelper.GetNowTimestamp(true);
        foreach (var handler in m_handlers) handler.OnPreSave(now);
        foreach (var data in m_datas) data.Save();
    }

    /// <summary>Takes over the records of an export text. Throws if that is neither empty nor a JSON object of texts.</summary>
    public virtual void Import(string jsonData)
    {
        if (m_datas.Count == 0) Debug.LogError("Cannot import data before the collection has been loaded.");
        else JObjectDB.LoadExport(jsonData, m_datas);
    }

    public void OnUpdate(float deltaTime)
    {
        foreach (var handler in m_handlers) handler.OnUpdate(deltaTime);
    }

    public void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds)
    {
        foreach (var handler in m_handlers) handler.OnPause(pause, utcNowTimestamp, offlineSeconds);
    }

    public void OnPostLoad(int utcNowTimestamp, int offlineSeconds)
    {
        foreach (var handler in m_handlers) handler.OnPostLoad(utcNowTimestamp, offlineSeconds);
    }

    /// <summary>Loads a record. Without a key, its class's name serves. Null when the key belongs to a record of another class.</summary>
    public TData? CreateJObjectData<TData>(string? key = null, TData? defaultVal = null) where TData : JObjectData, new()
    {
        var data = JObjectDB.CreateCollection(string.IsNullOrEmpty(key) ? typeof(TData).Name : key, defaultVal);
        if (data != null) m_datas.Add(data);
        return data;
    }

    public THandler CreateJObjectHandler<THandler, TCollection>()
        where THandler : JObjectHandler<TCollection>, new() where TCollection : JObjectDataCollection
    {
        var handler = new THandler { dataCollection = (TCollection)this };
        m_handlers.Add(handler);
        return handler;
    }

    public (TData? Data, THandler Handler) CreateModel<TData, THandler, TCollection>(string? key = null, TData? defaultVal = null)
        where TData : JObjectData, new() where THandler : JObjectHandler<TCollection>, new() where TCollection : JObjectDataCollection =>
        (CreateJObjectData(key, defaultVal), CreateJObjectHandler<THandler, TCollection>());
}
