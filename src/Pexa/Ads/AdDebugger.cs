namespace Pexa;

/// <summary>The SDK's log with the tag of the ads.</summary>
public static class AdDebugger
{
    private const string Tag = "Ads";

    public static void Log(string message) => Debugger.LogInfo(message, Tag);
    public static void LogError(string message) => Debugger.LogError(message, Tag);
    public static void LogWarning(string message) => Debugger.LogWarning(message, Tag);
    public static void LogSilly(string message) => Debugger.LogSilly(message, Tag);
}
