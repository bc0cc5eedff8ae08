namespace Vantle;

/// <summary>The framework's log. One stored switch enables all its lines, errors included; it is off for players.</summary>
public static class Debug
{
    private const string Key = "EnabledLog";
    private static readonly PerRun<bool?> m_Enabled = new();
    private static readonly PerRun<Action?> m_OnEnabled = new();

    /// <summary>Called after <see cref="Enabled"/> has changed.</summary>
    public static Action? OnEnabled { get => m_OnEnabled.Value; set => m_OnEnabled.Value = value; }

    public static bool Enabled
    {
        get => m_Enabled.Value ??= Engine.Preferences.GetInt(Key) == 1;
        set
        {
            if (Enabled == value) return;
            m_Enabled.Value = value;
            Engine.Preferences.Set(Key, value);
            OnEnabled?.Invoke();
        }
    }

    /// <summary>Turns the lines on without storing the switch.</summary>
    public static void EnableForThisRun() => m_Enabled.Value = true;

    /// <param name="message">Anything with a text form.</param>
    /// <param name="pShowTime">Begins the line with the local date and time.</param>
    public static void Log(object? message, bool pShowTime = false)
    {
        if (Enabled) Engine.Log.Info(Prefix(pShowTime) + message);
    }

    public static void LogWarning(object? message, bool pShowTime = false)
    {
        if (Enabled) Engine.Log.Warning(Prefix(pShowTime) + message);
    }

    public static void LogError(object? message, bool pShowTime = false)
    {
        if (Enabled) Engine.Log.Error(Prefix(pShowTime) + message);
    }

    public static void LogException(Exception e, bool pShowTime = false) => LogError(e, pShowTime);

    private static string Prefix(bool showTime) => showTime ? $"[{Time.UtcNow.ToLocalTime()}] " : "[H] ";

    // Coloured lines, dumps of collections and objects, and files.

    public static void Log(object? message, Color pColor)
    {
        if (Enabled) Log(Colored(message, pColor));
    }

    /// <summary>Logs a title and a text. Without this overload C# would take the text for a colour.</summary>
    public static void Log(object? title, string? message) => Log(title, message, default);

    public static void Log(object? title, object? message, Color pColor = default)
    {
        if (Enabled) Log($"<b>{Colored(title, pColor)}</b> {message}");
    }

    /// <summary>Logs the object's type and stored fields; nothing for null or an object without such fields.</summary>
    public static void LogJson<T>(T pObj, Color pColor = default)
    {
        if (pObj != null && Enabled && FieldJson.Write(pObj) is not "{}" and var json) Log(Colored(pObj.GetType().FullName, pColor) + json);
    }

    public static void LogArray<T>(T[] array, string additionalText = "") =>
        Dump(additionalText, ", ", array.Select(static item => item?.ToString() ?? "null"));
    public static void LogList<T>(List<T> list, string additionalText = "") => Dump(additionalText, ",", list);
    public static void LogDictionary<TKey, TValue>(IDictionary<TKey, TValue> dict, string additionalText = "") =>
        Dump(additionalText, ",", dict.Select(static pair => $"{{{pair.Key}:{pair.Value}}}"));
    public static void LogNull(params object?[] objs) => Dump("", ",", objs);

    /// <summary>Has no effect, whatever the condition.</summary>
    public static void Assert(bool pCondition, string pLog) { }

    /// <summary>Replaces NAME.txt in the data folder, whether the log is on or not. Throws for a name with a folder in it.</summary>
    public static void WriteFile(string pContent, string pFileName) => File.WriteAllText(DataFiles.PathOf(pFileName + ".txt"), pContent);

    public static void WriteJsonObject(object pObj, string pFileName) => WriteFile(FieldJson.Write(pObj), pFileName);

    private static void Dump<T>(string label, string separator, IEnumerable<T> items)
    {
        if (Enabled) Log($"{label}{{{string.Join(separator, items)}}}");
    }

    private static string Colored(object? text, Color color) =>
        $"<color=\"#{(color == default ? "FFEB04FF" : color.ToHex(withAlpha: true).TrimStart('#'))}\">{text}</color>";
}
