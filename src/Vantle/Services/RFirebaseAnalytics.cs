namespace Vantle.Service;

/// <summary>Sends events and facts about the player; silent until <see cref="RFirebase"/> has started.</summary>
public static class RFirebaseAnalytics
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
}
