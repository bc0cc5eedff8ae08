namespace Vantle.Data.JObject;

public abstract partial class JObjectDBManagerV2<T>
{
    private bool m_inTransaction;

    /// <summary>
    /// Changes the records as a whole or not at all, and writes them in one save. The events that the change raises reach their
    /// listeners after that save and before this returns. When the change throws, all records are put back, its events are dropped
    /// and the exception goes on to the caller.
    /// </summary>
    public TResult Transact<TResult>(Func<TResult> change)
    {
        if (m_inTransaction) return change();

        var records = m_dataCollection.GetData().Values.Cast<JObjectData>();
        var before = records.Select(static record => (Record: record, Json: record.ToJson())).ToArray();
        TResult result = default!;
        List<BaseEvent> events;
        m_inTransaction = true;
        try
        {
            events = EventDispatcher.Hold(() => result = change());
        }
        catch
        {
            foreach (var (record, json) in before)
                if (record.ToJson() != json) record.Load(json);
            throw;
        }
        finally
        {
            m_inTransaction = false;
        }

        SaveNow();
        foreach (var e in events) EventDispatcher.Raise(e);
        return result;
    }
}
