namespace Vantle.Service;

/// <summary>
/// Reads remote values. A key keeps its first answer until the program ends, so that no rule changes during play. The
/// answers are stored as well: a start without network has those of the last run.
/// </summary>
public static partial class RFirebaseRemote
{
    private const string BACK_UP_KEY = "RemoteConfig.BackUp";
    /// <summary>The answers of this run: numbers, flags, and texts for all else.</summary>
    private static readonly Dictionary<string, object> m_BackUpValues = [];
    private static Dictionary<string, string>? m_DefaultData;
    private static bool m_Changed;

    static RFirebaseRemote() => App.Stopped += static () =>
    {
        m_BackUpValues.Clear();
        m_CacheStringValues.Clear();
        m_DefaultData = null;
        m_Changed = false;
        Fetched = false;
        Service = null;
        OnFetched = null;
    };

    /// <summary>Set before <see cref="Init"/>. Without one, all values stay as they ship.</summary>
    public static IRemoteValueService? Service { get; set; }
    /// <summary>Fresh values were activated in this run.</summary>
    public static bool Fetched { get; private set; }
    public static event Action? OnFetched;

    /// <summary>The answers of the last run, and the defaults that callers have set.</summary>
    private static Dictionary<string, string> DefaultData =>
        m_DefaultData ??= GeneralJson.TryRead<Dictionary<string, string>>(Preferences.GetText(BACK_UP_KEY), out var stored) ? stored : [];

    /// <summary>Fetches fresh values, and then lets the config read itself, whether they came or not. Callers need not wait.</summary>
    public static Task Init(IRemoteConfig remoteConfig) => Init(remoteConfig.GetDefaultValues(), _ => remoteConfig.LoadRemoteValues());

    public static Task Init(IReadOnlyDictionary<string, object> pDefaultData, Action<bool>? pOnFetched = null)
    {
        SetDefaultData(pDefaultData);
        return FetchDataAsync(pOnFetched);
    }

    /// <summary>Sets the answers for keys that neither the service nor the last run knows.</summary>
    public static void SetDefaultData(IReadOnlyDictionary<string, object> pDefaultData)
    {
        foreach (var (key, value) in pDefaultData) DefaultData.TryAdd(key, value as string ?? GeneralJson.Write(value));
    }

    /// <summary>Fetches, calls back once with whether fresh values came, and then activates them.</summary>
    public static async Task FetchDataAsync(Action<bool>? pOnFetched = null)
    {
        var fetched = await TryFetch();
        pOnFetched?.Invoke(fetched);
        if (!fetched) return;
        try { await Service!.ActivateAsync(); }
        catch (Exception error) { Debug.LogException(error); }
        Fetched = true;
        OnFetched?.Invoke();
    }

    private static async Task<bool> TryFetch()
    {
        try
        {
            var fetched = Service != null && await Service.FetchAsync();
            Debug.Log(fetched ? "Fetch completed successfully!" : "Fetch failed for unknown reason");
            return fetched;
        }
        catch (Exception error)
        {
            Debug.LogError("Fetch encountered an error. " + error.Message);
            return false;
        }
    }

    /// <summary>All values that are known, and from where, for developers.</summary>
    public static void LogFetchedData() => Log.Info(string.Concat((Service?.Keys ?? []).Union(DefaultData.Keys).Select(static key =>
        Service?.Find(key) is { } text
            ? $"Key:{key}, StringValue:{text}, Source:RemoteValue\n"
            : $"Key:{key}, StringValue:{DefaultData.GetValueOrDefault(key)}, Source:DefaultValue\n")));

    /// <summary>Records a value for the next backup.</summary>
    public static void BackUp(string key, object value)
    {
        if (m_BackUpValues.Count == 0) // from now on there is something to lose
        {
            Application.Focused += OnFocusChanged;
            Application.Quitting += BackUp;
        }
        m_BackUpValues[key] = value;
        m_Changed = true;
    }

    private static void OnFocusChanged(bool focus)
    {
        if (!focus) BackUp();
    }

    /// <summary>Stores the answers of this run, if there are new ones.</summary>
    public static void BackUp()
    {
        if (!m_Changed) return;
        Preferences.Set(BACK_UP_KEY, GeneralJson.Write(m_BackUpValues));
        Preferences.Save();
        m_Changed = false;
    }
}
