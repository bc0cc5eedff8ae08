using Engine;

namespace Desktop.Services;

/// <summary>Keeps the log of the last runs in a file beside the saved game, for most players start the game without a terminal.</summary>
internal sealed class LogFile : IDisposable
{
    private const int LongestLength = 2 << 20;
    private readonly StreamWriter _writer;

    private LogFile(StreamWriter writer)
    {
        _writer = writer;
        writer.WriteLine($"{Application.ProductName} {Application.FullVersion}, {DateTime.UtcNow:u}, {Environment.OSVersion}");
        Log.Written += Write;
    }

    /// <summary>Null where nothing can be written.</summary>
    public static LogFile? Open()
    {
        try
        {
            Directory.CreateDirectory(Files.DataFolder);
            var file = new FileStream(Files.InData("log.txt"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite);
            file.Seek(0, SeekOrigin.End);
            return new(new(file) { AutoFlush = true });
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private void Write(LogLevel level, string line)
    {
        if (level < LogLevel.Note && level < Log.ConsoleLevel) return;
        lock (_writer)
        {
            try
            {
                // An error that comes in every frame must not fill the disk.
                if (_writer.BaseStream.Length > LongestLength) _writer.BaseStream.SetLength(0);
                _writer.BaseStream.Seek(0, SeekOrigin.End); // a second copy of the game may write here too
                _writer.WriteLine(level < LogLevel.Warning ? line : level + ": " + line);
            }
            catch (IOException) { } // the disk is full
        }
    }

    public void Dispose()
    {
        Log.Written -= Write;
        try { _writer.Dispose(); }
        catch (IOException) { } // the disk is full, and the last lines are lost
    }
}
