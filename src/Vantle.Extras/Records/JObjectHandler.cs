namespace Vantle.Data.JObject;

/// <summary>The rules for records of a <see cref="JObjectDataCollection"/>. Unlike a model, it owns no record.</summary>
public abstract class JObjectHandler<T> : IJObjectHandler where T : JObjectDataCollection
{
    public T dataCollection = null!;

    public abstract void OnPause(bool pause, int utcNowTimestamp, int offlineSeconds);
    public abstract void OnPostLoad(int utcNowTimestamp, int offlineSeconds);
    public abstract void OnUpdate(float deltaTime);
    public abstract void OnPreSave(int utcNowTimestamp);
    public virtual void OnRemoteConfigFetched() { }

    /// <summary>Always throws: the collection saves.</summary>
    public virtual void Save() => throw new NotImplementedException("JObjectHandlers are not responsible for saving. "
        + "The JObjectDataCollection orchestrates the save process after calling OnPreSave on all handlers.");

    /// <inheritdoc cref="RecordEvents.Dispatch"/>
    protected static void DispatchEvent<TEvent>(TEvent e, float pDeBounce = 0) where TEvent : BaseEvent =>
        RecordEvents.Dispatch(e, pDeBounce);
}
