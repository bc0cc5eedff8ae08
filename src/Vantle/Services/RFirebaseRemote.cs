namespace Vantle.Service;

/// <summary>
/// Reads remote values. A key keeps its first answer until the program ends, so that no rule changes during play. The
/// answers are stored as well: a start without network has those of the last run.
/// </summary>
public static class RFirebaseRemote
{
    private const string BACK_UP_KEY = "RemoteConfig.BackUp";
    private static readonly Dictionary<string, string> s_answers = [];
    private static Dictionary<string, string>? s_backup;
    private static bool s_changed;

    static RFirebaseRemote() => App.Stopped += static () =>
    {
        s_answers.Clear();
        (s_backup, s_changed, Fetched, Service, OnFetched) = (null, false, false, null, null);
    };

    /// <summary>Set before <see cref="Init"/>. Without one, all values stay as they ship.</summary>
    public static IRemoteValueService? Service { get; set; }
    /// <summary>Fresh values were activated in this run.</summary>
    public static bool Fetched { get; private set; }
    public static event Action? OnFetched;

    /// <summary>Asks for fresh values, and lets the set read itself whether they came or not. Nobody has to wait for it.</summary>
    public static async Task Init(IRemoteConfig remoteConfig)
    {
        Application.Focused -= BackUp; // it may be called again for a new fetch
        Application.Focused += BackUp;
        Application.Quitting -= BackUp;
        Application.Quitting += BackUp;
        var fetched = false;
        try { fetched = Service != null && await Service.FetchAsync(); }
        catch (Exception error) { Debug.LogError("Fetch encountered an error. " + error.Message); }
        remoteConfig.LoadRemoteValues();
        if (!fetched) return;
        await Service!.ActivateAsync();
        Fetched = true;
        OnFetched?.Invoke();
    }

    /// <summary>
    /// The remote value as a text, flag, number or JSON record. A key without one, or whose text does not fit, leaves the
    /// shipped value.
    /// </summary>
    public static T GetGenericValue<T>(object pKey, T shipped)
    {
        var key = pKey.ToString()!;
        if (Find(key) is not { } text) return shipped;
        try
        {
            var value = Parse<T>(text);
            if (value is null) return shipped;
            s_changed |= s_answers.TryAdd(key, text);
            return value;
        }
        catch (Exception error) when (error is Newtonsoft.Json.JsonException or FormatException or OverflowException)
        {
            Log.Error($"Remote value {key} is no {typeof(T).Name}: {error.Message}");
            return shipped;
        }
    }

    private static string? Find(string key)
    {
        s_backup ??= GeneralJson.TryRead<Dictionary<string, string>>(Preferences.GetText(BACK_UP_KEY), out var stored) ? stored : [];
        return s_answers.GetValueOrDefault(key) ?? Service?.Find(key) ?? s_backup.GetValueOrDefault(key);
    }

    private static T? Parse<T>(string text)
    {
        if (typeof(T) == typeof(string)) return (T)(object)text;
        if (typeof(T) == typeof(bool)) return (T)(object)(text == "1" || (text != "0" && bool.Parse(text)));
        if (typeof(T).IsPrimitive) return (T)Convert.ChangeType(double.Parse(text), typeof(T)); // halves go to the even number
        return GeneralJson.Read<T>(text);
    }

    /// <summary>All values that the service knows, for developers.</summary>
    public static void LogFetchedData() =>
        Log.Info(string.Join('\n', Service?.Keys.Select(static key => $"Key:{key}, StringValue:{Service.Find(key)}") ?? []));

    private static void BackUp(bool focused)
    {
        if (!focused) BackUp();
    }

    private static void BackUp()
    {
        if (!s_changed) return;
        Preferences.Set(BACK_UP_KEY, GeneralJson.Write(s_answers));
        s_changed = false;
    }
}
