using System.Globalization;
using Newtonsoft.Json;

namespace Vantle.Service;

/// <summary>
/// Reads remote values. A key keeps its first answer until the program ends, so that no rule changes during play. The
/// answers are stored as well, and each stays until a good one comes: a start without network has those of the last run.
/// </summary>
public static class RFirebaseRemote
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
    private static readonly PerRun<Action?> m_OnFetched = new();
    private static readonly PerRun<Dictionary<string, string>> m_CacheStringValues = new(() => []);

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

    /// <summary>
    /// Fetches fresh values, lets the config read itself, whether they came or not, and only then activates them. Callers need not wait.
    /// </summary>
    public static Task Init(IRemoteConfig remoteConfig) => Init(remoteConfig.GetDefaultValues(), _ =>
    {
        remoteConfig.LoadRemoteValues();
        BackUpIfChanged(); // a killed game must not lose them
    });

    /// <summary>Sets the defaults and fetches fresh values. Callers need not wait.</summary>
    public static Task Init(IReadOnlyDictionary<string, object> pDefaultData, Action<bool>? pOnFetched = null)
    {
        SetDefaultData(pDefaultData);
        return FetchDataAsync(pOnFetched);
    }

    /// <summary>Sets the values for keys that the service does not know. The answers of the last run come before them.</summary>
    public static void SetDefaultData(IReadOnlyDictionary<string, object> pDefaultData)
    {
        m_DefaultData.Value = ReadBackUp();
        foreach (var (key, value) in pDefaultData) m_DefaultData.Value.TryAdd(key, value as string ?? GeneralJson.Write(value));
        Debug.Log("SetDefaultsAsync completed successfully!");
    }

    /// <summary>Fetches, calls back once with whether fresh values came, and then activates them.</summary>
    public static async Task FetchDataAsync(Action<bool>? pOnFetched = null)
    {
        var fetched = await TryFetch();
        var fetchTime = Time.UtcNow;
        Guard.Run(() => pOnFetched?.Invoke(fetched), nameof(FetchDataAsync));
        if (!fetched) return;
        try { await Service!.ActivateAsync(); }
        catch (Exception error) { Debug.LogException(error); }
        Fetched = true;
        foreach (var listener in Delegate.EnumerateInvocationList(m_OnFetched.Value)) Guard.Run(listener, nameof(OnFetched));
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

    // The answers of a run, stored for the next start.

    /// <summary>Has the backup written at focus loss and at quit. The first value that is backed up calls this.</summary>
    private static void Initialize()
    {
        Application.Focused += OnFocusChanged;
        Application.Quitting += BackUpIfChanged;
    }

    /// <summary>The key's text in the stored backup; null if it has none.</summary>
    public static string? GetBackUpValue(string key) => ReadBackUp().GetValueOrDefault(key);

    /// <summary>
    /// Adds or replaces a value of the backup, which is written at the next focus loss or at quit. Does nothing while the config reads the
    /// last run's answers, which are stored already.
    /// </summary>
    public static void BackUp(string key, object value)
    {
        if (m_ReadsLastRun.Value) return;
        if (m_BackUpValues.Value.Count == 0) Initialize();
        m_BackUpValues.Value[key] = value;
        m_Changed.Value = true;
    }

    /// <summary>Stores the values of this run. Keys without a good answer keep the one that is stored.</summary>
    public static void BackUp()
    {
        var answers = new Dictionary<string, object>(m_BackUpValues.Value);
        foreach (var (key, text) in LastRunValues) answers.TryAdd(key, text);
        Preferences.Set(BACK_UP_KEY, GeneralJson.Write(answers));
        Preferences.Save();
        m_Changed.Value = false;
    }

    private static void OnFocusChanged(bool focus)
    {
        if (!focus) BackUpIfChanged();
    }

    private static void BackUpIfChanged()
    {
        if (m_Changed.Value) BackUp();
    }

    private static Dictionary<string, string> ReadBackUp()
    {
        var text = Preferences.GetText(BACK_UP_KEY);
        if (text.Length == 0) return [];
        try { return GeneralJson.Read<Dictionary<string, string>>(text) ?? []; }
        catch (JsonException error)
        {
            Debug.LogError("Failed to deserialize or merge data: " + error.Message);
            return [];
        }
    }

    // Who hears of fresh values.

    /// <summary>Raised on the main thread after every activation. Any thread may subscribe.</summary>
    public static event Action? OnFetched
    {
        add { lock (m_OnFetched) m_OnFetched.Value += value; }
        remove { lock (m_OnFetched) m_OnFetched.Value -= value; }
    }

    /// <summary>Subscribes to <see cref="OnFetched"/>, and calls the listener at once if values were fetched before.</summary>
    public static void RegisterOnFetchedEvent(Action? listener)
    {
        OnFetched += listener;
        if (Fetched) listener?.Invoke();
    }

    public static void UnregisterOnFetchedEvent(Action? listener) => OnFetched -= listener;

    // Typed reads. Each takes the shipped value, and returns that for an unknown key or a text that does not parse.

    public static double GetNumberValue(object pKey, double shipped = 0) => GetGenericValue(pKey, shipped);
    public static string GetStringValue(object pKey, string shipped = "") => GetGenericValue(pKey, shipped);
    public static bool GetBoolValue(object pKey, bool shipped = false) => GetGenericValue(pKey, shipped);

    /// <summary>A text, a flag, a number, or a record in general JSON.</summary>
    public static T GetGenericValue<T>(object pKey, T shipped = default!) => Read(pKey, shipped, GetReturnValue<T>);

    /// <summary>A record in the JSON of sheets and saved records.</summary>
    public static T GetObjectValue<T>(object pKey, T shipped = default!) where T : new() => Read(pKey, shipped, FieldJson.Read<T>);

    /// <summary>A text of a form of its own. The parser throws for a text that does not have it.</summary>
    public static T GetParsedValue<T>(object pKey, T shipped, Func<string, T?> parse) => Read(pKey, shipped, parse);

    private static T Read<T>(object pKey, T shipped, Func<string, T?> parse)
    {
        var key = pKey.ToString()!;
        if (TextOf(key) is not { } text) return shipped;
        if (text.Length == 0 && typeof(T) != typeof(string))
        {
            Debug.LogWarning("Serialized value is null or empty.");
            return shipped;
        }
        try
        {
            if (parse(text) is not { } value) return shipped;
            if (m_ReadsLastRun.Value) return value;
            m_CacheStringValues.Value[key] = text;
            if (!m_BackUpValues.Value.ContainsKey(key)) BackUp(key, value is bool ? value : IsNumber<T>() ? ParseNumber(text) : text);
            return value;
        }
        catch (Exception error) // a record's own setters may refuse a value too
        {
            // Logged whatever the log switch says: whoever set the value must learn that it is wrong.
            Log.Error($"Failed to deserialize JSON to type {typeof(T).Name}: {error.Message} (remote value {key})");
            if (m_ReadsLastRun.Value) LastRunValues.Remove(key); // else it would be stored, and logged, at every start
            return shipped;
        }
    }

    private static string? TextOf(string key) => m_ReadsLastRun.Value
        ? LastRunValues.GetValueOrDefault(key)
        : m_CacheStringValues.Value.GetValueOrDefault(key) ?? Service?.Find(key) ?? DefaultData.GetValueOrDefault(key);

    private static T? GetReturnValue<T>(string serializedValue)
    {
        if (typeof(T) == typeof(string)) return (T)(object)serializedValue;
        if (typeof(T) == typeof(bool))
            return (T)(object)(serializedValue == "1" || (serializedValue != "0" && bool.Parse(serializedValue)));
        if (IsNumber<T>()) return (T)Convert.ChangeType(ParseNumber(serializedValue), typeof(T)); // halves go to the even number
        return GeneralJson.Read<T>(serializedValue);
    }

    private static bool IsNumber<T>() => !typeof(T).IsEnum && Type.GetTypeCode(typeof(T)) is >= TypeCode.SByte and <= TypeCode.Decimal;

    /// <summary>Strict, for "1,5" must not become fifteen.</summary>
    private static double ParseNumber(string text) =>
        double.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture) is var number && double.IsFinite(number)
            ? number
            : throw new FormatException($"{text} is no finite number");
}
