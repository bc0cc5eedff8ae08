namespace Vantle;

/// <summary>The framework's log. One stored switch enables all its lines, errors included; it is off for players.</summary>
public static partial class Debug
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
}
