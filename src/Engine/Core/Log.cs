namespace Engine;

/// <summary>Notes are what a player's log file should name too, such as the graphics card.</summary>
public enum LogLevel { Info, Note, Warning, Error }

/// <summary>The engine's log. It is always on, and writes to the console and to subscribers. Rich-text tags pass through.</summary>
public static class Log
{
    /// <summary>Raised for every line, after it went to the console.</summary>
    public static event Action<LogLevel, string>? Written;

    /// <summary>Lines below this level stay off the console; listeners still get them.</summary>
    public static LogLevel ConsoleLevel { get; set; } = LogLevel.Info;

    public static void Info(string message) => Write(LogLevel.Info, message);
    public static void Note(string message) => Write(LogLevel.Note, message);
    public static void Warning(string message) => Write(LogLevel.Warning, message);
    public static void Error(string message) => Write(LogLevel.Error, message);
    public static void Exception(Exception error, string where = "") =>
        Write(LogLevel.Error, where.Length == 0 ? error.ToString() : where + ": " + error);

    private static void Write(LogLevel level, string message)
    {
        if (level >= ConsoleLevel) Print(level, level < LogLevel.Warning ? message : level + ": " + message);
        // Failures are logged where nothing else catches them, so the log itself must not add one.
        try { Written?.Invoke(level, message); }
        catch (Exception error) { Print(LogLevel.Error, "A listener of the log failed: " + error); }
    }

    /// <summary>Writes to the console alone, errors to standard error. Where that cannot be, it does nothing.</summary>
    public static void Print(LogLevel level, string line)
    {
        try { (level == LogLevel.Error ? Console.Error : Console.Out).WriteLine(line); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The terminal was closed, the disk is full, or the program was started without this stream.
        }
    }
}
