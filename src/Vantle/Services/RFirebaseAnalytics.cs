namespace Vantle.Service;

/// <summary>Sends events and facts about the player; silent until <see cref="RFirebase"/> has started.</summary>
public static partial class RFirebaseAnalytics
{
    public static bool initialized => RFirebase.Initialized;

    public static void LogEvent(string name, params IReadOnlyList<(string Name, object Value)> parameters)
    {
        if (!initialized) return;
        Debug.Log("LogEvent_" + name);
        RFirebase.Service!.LogEvent(name, parameters);
    }

    public static void LogEvent(string name, string parameterName, string parameterValue) =>
        LogEvent(name, (parameterName, parameterValue));

    public static void SetUserProperty(string name, string property)
    {
        if (!initialized) return;
        Debug.Log($"SetUserProperty_{name}_{property}");
        RFirebase.Service!.SetUserProperty(name, property);
    }

    public static void SetUserId(string id)
    {
        if (initialized) RFirebase.Service!.SetUserId(id);
    }

    public static void LogEvent(string name, string parameterName, double parameterValue) =>
        LogEvent(name, (parameterName, parameterValue));
    public static void LogEvent(string name, string parameterName, long parameterValue) => LogEvent(name, (parameterName, parameterValue));

    /// <summary>Pairs each name with the value at its index: texts, floats, doubles or whole numbers.</summary>
    public static void LogEvent<T>(string name, string[] paramNames, T[] paramValues) where T : notnull =>
        LogEvent(name, [.. paramNames.Select((parameter, i) => (parameter, Widen(paramValues[i])))]);

    private static object Widen(object value) => value switch { int whole => (long)whole, float number => (double)number, _ => value };
}
