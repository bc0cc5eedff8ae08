namespace Vantle.Service;

/// <summary>Sends events and facts about the player; silent until <see cref="RFirebase"/> has started.</summary>
public static class RFirebaseAnalytics
{
    private static readonly PerRun<bool> s_initialized = new();

    public static bool initialized { get => s_initialized.Value; private set => s_initialized.Value = value; }

    /// <summary>Switches analytics on and reports the login, once. Nothing happens without a service.</summary>
    public static void Init()
    {
        if (initialized || RFirebase.Service is not { } service) return;
        service.EnableCollection();
        initialized = true;
        LogEvent("login");
    }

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

    /// <summary>Pairs each name with the number at its index. Sent also before the start.</summary>
    public static void LogEvent(string name, string[] paramNames, double[] paramValues)
    {
        Debug.Log("LogEvent_" + name);
        RFirebase.Service?.LogEvent(name, [.. paramNames.Select((parameter, i) => (parameter, (object)paramValues[i]))]);
    }

    /// <summary>Sends the parameters as they are, also before the start, and logs nothing.</summary>
    public static void LogEvent(string name, AnalyticsParameter[] pParams) =>
        RFirebase.Service?.LogEvent(name, [.. pParams.Select(static parameter => (parameter.Name, parameter.Value))]);

    private static object Widen(object value) => value switch { int whole => (long)whole, float number => (double)number, _ => value };

    /// <summary>One event as data. Its parameters are either all texts or all numbers.</summary>
    public sealed class AnalyticEvent(string name)
    {
        public string name = name;
        public string[] paramNames = [];
        public string[] paramValuesStr = [];
        public float[] paramValuesNum = [];

        public AnalyticEvent(string name, string paramName, string value) : this(name, [paramName], [value]) { }
        public AnalyticEvent(string name, string paramName, float value) : this(name, [paramName], [value]) { }
        public AnalyticEvent(string name, string[] names, int[] values) : this(name, names, Array.ConvertAll(values, v => (float)v)) { }

        public AnalyticEvent(string name, string[] names, string[] values) : this(name)
        {
            paramNames = names;
            paramValuesStr = values;
        }

        public AnalyticEvent(string name, string[] names, float[] values) : this(name)
        {
            paramNames = names;
            paramValuesNum = values;
        }
    }
}

/// <summary>A named value of an analytics event: a text, a double or a long.</summary>
public readonly record struct AnalyticsParameter(string Name, object Value);
