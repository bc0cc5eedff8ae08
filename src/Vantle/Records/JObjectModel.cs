namespace Vantle.Data.JObject;

/// <summary>Owns one saved record and the rules that change it. Override what the model has to do.</summary>
public abstract class JObjectModel<T> : IJObjectModel where T : JObjectData
{
    /// <summary>The key under which the model is registered, unless the collection names another.</summary>
    public string key { get; set; } = "";
    public T data { get; internal set; } = null!;
    public string Key => key;
    JObjectData IJObjectModel.Data => data;

    /// <summary>Called when the record is loaded. Other models may not exist yet.</summary>
    protected internal virtual void Init() { }
    public virtual void OnPostLoad(int utcNowTimestamp, int offlineSeconds) { }
    public virtual void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds) { }
    public virtual void OnUpdate(float deltaTime) { }
    public virtual void OnPreSave(int utcNowTimestamp) { }
    public virtual void OnRemoteConfigFetched() { }

    /// <summary>Puts the record into the preferences, without writing those to the disk.</summary>
    public virtual void Save()
    {
        if (string.IsNullOrEmpty(data.key)) data.key = key;
        data.Save();
    }

    /// <summary>Takes another record in the place of its own, under the same key. Nothing is written.</summary>
    public void Import(T pData)
    {
        pData.key = data?.key ?? pData.key;
        data = pData;
        if (JObjectDB.collections.ContainsKey(pData.key)) JObjectDB.collections[pData.key] = pData;
    }

    /// <summary>Raises an event at once, or only the last of a burst, so many real seconds after it.</summary>
    protected static void DispatchEvent<TEvent>(TEvent e, float pDeBounce = 0) where TEvent : BaseEvent =>
        RecordEvents.Dispatch(e, pDeBounce);
}
