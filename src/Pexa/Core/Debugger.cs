namespace Pexa;

/// <summary>How much the SDK writes to the log, from least to most.</summary>
public enum ELogLevel { Error, Warning, Info, Silly }

/// <summary>The SDK's log: tagged lines, and no more of them than <see cref="PexaSetting"/> allows.</summary>
public static class Debugger
{
    public static ELogLevel LogLevel => PexaSetting.IsExist() ? PexaSetting.Instance!.LogLevel : ELogLevel.Info;

    public static void LogError(string message, string? tag = null) => Log.Error(Line(message, tag));
    public static void LogWarning(string message, string? tag = null) => Write(ELogLevel.Warning, Log.Warning, message, tag);
    public static void LogInfo(string message, string? tag = null) => Write(ELogLevel.Info, Log.Info, message, tag);
    public static void LogSilly(string message, string? tag = null) => Write(ELogLevel.Silly, Log.Info, message, tag);

    private static void Write(ELogLevel level, Action<string> channel, string message, string? tag)
    {
        if (LogLevel >= level) channel(Line(message, tag));
    }

    private static string Line(string message, string? tag) => tag == null ? message : $"[{tag}] {message}";
}
