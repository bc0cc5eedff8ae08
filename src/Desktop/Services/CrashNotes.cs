using System.Text;
using Engine;
using Vantle.Service;

namespace Desktop.Services;

/// <summary>
/// Writes down what led to a crash, in a file beside the saved game: the player can send it with a letter, nobody else
/// gets it.
/// </summary>
internal sealed class CrashNotes : ICrashService
{
    private const int MostLines = 100;
    private readonly Queue<string> _lines = new();
    private readonly SortedDictionary<string, string> _keys = [];

    public CrashNotes() => AppDomain.CurrentDomain.UnhandledException += (_, crash) => Write(crash.ExceptionObject);

    public void SetCustomKey(string key, string value)
    {
        lock (_lines) _keys[key] = value;
    }

    public void Log(string message)
    {
        lock (_lines)
        {
            _lines.Enqueue($"{DateTime.UtcNow:HH:mm:ss} {message}");
            if (_lines.Count > MostLines) _lines.Dequeue();
        }
    }

    private void Write(object error)
    {
        var report = new StringBuilder($"{Application.ProductName} {Application.FullVersion}, {DateTime.UtcNow:u}\n\n{error}\n\n");
        lock (_lines)
        {
            foreach (var (key, value) in _keys) report.Append(key).Append(": ").Append(value).Append('\n');
            foreach (var line in _lines) report.Append('\n').Append(line);
        }
        try { File.WriteAllText(Files.InData("crash.txt"), report.ToString()); }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException) { } // the last save must still come
    }
}
