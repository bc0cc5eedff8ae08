namespace Pexa;

public enum ELogLevel { Error, Warning, Info }

/// <summary>The SDK's log: tagged lines, and no more of them than <see cref="LogLevel"/> allows.</summary>
public static class Debugger
{
    public static ELogLevel LogLevel { get; set; } = ELogLevel.Info;

    public static void LogError(string message, string? tag = null) => Log.Error(Line(message, tag));

    public static void LogWarning(string message, string? tag = null)
    {
        if (LogLevel >= ELogLevel.Warning) Log.Warning(Line(message, tag));
    }

    public static void LogInfo(string message, string? tag = null)
    {
        if (LogLevel >= ELogLevel.Info) Log.Info(Line(message, tag));
    }

    private static string Line(string message, string? tag) => tag == null ? message : $"[{tag}] {message}";
}
