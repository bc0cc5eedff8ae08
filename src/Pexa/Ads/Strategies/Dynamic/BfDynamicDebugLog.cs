/*
 * Passes each message to the Debugger method of the same level under one shared tag; callers such
 * as BfStageLoadTask put their own prefix into the message.
 */
namespace Pexa.Advertisement.Max;

/// <summary>The SDK's log with the tag of the dynamic strategy.</summary>
public static class BfDynamicDebugLog
{
    public const string LogPrefix = "BidfloorDynamic";

    public static void Log(string message) => Debugger.LogInfo(message, LogPrefix);
    public static void LogWarning(string message) => Debugger.LogWarning(message, LogPrefix);
    public static void LogError(string message) => Debugger.LogError(message, LogPrefix);
    public static void LogSilly(string message) => Debugger.LogSilly(message, LogPrefix);
}
