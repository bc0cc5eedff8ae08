namespace Vantle.Service;

/// <summary>
/// Reads remote values. A key keeps its first answer until the program ends, so that no rule changes during play. The
/// answers are stored as well: a start without network has those of the last run.
/// </summary>
public static partial class RFirebaseRemote
{
    private const string BACK_UP_KEY = "RemoteConfig.BackUp";
    /// <summary>The answers of this run: numbers, flags, and texts for all else.</summary>
    private static readonly PerRun<Dictionary<string, object>> m_BackUpValues = new(() => []);
    private static readonly PerRun<Dictionary<string, string>?> m_DefaultData = new();
    private static readonly PerRun<Dictionary<string, string>> m_LastRunValues = new(ReadBackUp);
    private static readonly PerRun<bool> m_Changed = new();
    private static readonly PerRun<bool> m_Fetched = new();
    private static readonly PerRun<bool> m_ReadsLastRun = new();
    private static readonly PerRun<IRemoteValueService?> m_Service = new();

    /// <summary>Set before <see cref="Init"/>. Without one, all values stay as they ship.</summary>
    public static IRemoteValueService? Service { get => m_Service.Value; set => m_Service.Value = value; }
    /// <summary>Fresh values were activated in this run.</summary>
    public static bool Fetched { get => m_Fetched.Value; private set => m_Fetched.Value = value; }

    private static Dictionary<string, string> LastRunValues => m_LastRunValues.Value;
    private static Dictionary<string, string> DefaultData => m_DefaultData.Value ?? LastRunValues;

    /// <summary>
    /// Lets the config read the answers of the last run, so that a saved game is caught up by the rules that it was left with. They do not
    /// count as this run's answers.
    /// </summary>
    public static void ApplyLastRun(IRemoteConfig remoteConfig)
    {
        if (Fetched || LastRunValues.Count == 0) return;
        m_ReadsLastRun.Value = true;
        try { remoteConfig.LoadRemoteValues(); }
        finally { m_ReadsLastRun.Value = false; }
    }

    /// <summary>Fetches fresh values, and then lets the config read itself, whether they came or not. Callers need not wait.</summary>
    public static Task Init(IRemoteConfig remoteConfig) => Init(remoteConfig.GetDefaultValues(), _ => remoteConfig.LoadRemoteValues());

    /// <summary>Sets the defaults and fetches fresh values. Callers need not wait.</summary>
    public static Task Init(IReadOnlyDictionary<string, object> pDefaultData, Action<bool>? pOnFetched = null)
    {
        SetDefaultData(pDefaultData);
        return FetchDataAsync(pOnFetched);
    }

    /// <summary>Sets the values for keys that the service does not know. The answers of the last run come before them.</summary>
    public static void SetDefaultData(IReadOnlyDictionary<string, object> pDefaultData)
    {
        m_DefaultData.Value = new(LastRunValues);
        foreach (var (key, value) in pDefaultData) m_DefaultData.Value.TryAdd(key, value as string ?? GeneralJson.Write(value));
        Debug.Log("SetDefaultsAsync completed successfully!");
    }

    /// <summary>Fetches, calls back once with whether fresh values came, and then activates them.</summary>
    public static async Task FetchDataAsync(Action<bool>? pOnFetched = null)
    {
        var fetched = await TryFetch();
        var fetchTime = Time.UtcNow;
        pOnFetched?.Invoke(fetched);
        if (!fetched) return;
        try { await Service!.ActivateAsync(); }
        catch (Exception error) { Debug.LogException(error); }
        Fetched = true;
        m_OnFetched.Value?.Invoke();
        Debug.Log($"Remote data loaded and ready (last fetch time {fetchTime}).");
    }

    private static async Task<bool> TryFetch()
    {
        try
        {
            var status = FetchStatus.Error;
            if (Service is { } service) status = await service.FetchAsync() ? FetchStatus.Success : service.LastFailure;
            LogStatus(status);
            return status == FetchStatus.Success;
        }
        catch (OperationCanceledException) { Debug.Log("Fetch canceled."); }
        catch (Exception error) { Debug.LogError("Fetch encountered an error. " + error.Message); }
        return false;
    }

    private static void LogStatus(FetchStatus status)
    {
        var line = status switch
        {
            FetchStatus.Success => "Fetch completed successfully!",
            FetchStatus.Pending => "Latest Fetch call still pending.",
            FetchStatus.Throttled => "Fetch throttled until " + Service?.ThrottledEndTime,
            FetchStatus.Error => "Fetch failed for unknown reason",
            _ => null,
        };
        if (line != null) Debug.Log(line);
    }

    /// <summary>All values that are known, and from where, for developers.</summary>
    public static void LogFetchedData() => Log.Info(string.Concat((Service?.Keys ?? []).Union(DefaultData.Keys).Select(static key =>
        Service?.Find(key) is { } text
            ? $"Key:{key}, StringValue:{text}, Source:RemoteValue\n"
            : $"Key:{key}, StringValue:{DefaultData.GetValueOrDefault(key)}, Source:DefaultValue\n")));
}
