namespace Engine;

/// <summary>
/// Lets one process at a time write to a folder, so that a second one cannot overwrite the first one's progress. The system releases
/// the lock when the process ends.
/// </summary>
internal static class FolderLock
{
    private const int Busy = 11, BusyOnMac = 35, BusyOnWindows = unchecked((int)0x80070020);
    private static FileStream? s_ahead;

    /// <summary>
    /// Takes the lock before there is a window, and keeps it for the preferences. False when another copy of the game holds it. Where the
    /// folder cannot be written, the game may open: it says by itself that it does not save.
    /// </summary>
    public static bool TakeAhead(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            s_ahead = Take(folder);
            return s_ahead != null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>Gives the lock back when the game ends before its preferences have asked for it.</summary>
    public static void GiveBack() => Interlocked.Exchange(ref s_ahead, null)?.Dispose();

    /// <summary>
    /// Takes the lock. Null when another process holds it for longer than a last save may take: a second, or ten if it says that it ends.
    /// </summary>
    public static FileStream? Take(string folder)
    {
        if (Interlocked.Exchange(ref s_ahead, null) is { } ahead) return ahead;
        var file = new FileInfo(Path.Combine(folder, "in-use"));
        for (var tries = 0; ; tries++)
        {
            try
            {
                var held = file.Open(FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
                held.SetLength(0);
                return held;
            }
            catch (IOException error) when (IsBusy(error))
            {
                file.Refresh();
                if (tries >= (file is { Exists: true, Length: > 0 } ? 100 : 10)) return null;
                Thread.Sleep(100);
            }
        }
    }

    /// <summary>True if another program has the file open, and keeps others from it.</summary>
    public static bool IsBusy(IOException error) => error.HResult is Busy or BusyOnMac or BusyOnWindows;

    /// <summary>The file's length tells that the game ends: nobody else can read the file while it is locked.</summary>
    public static void AnnounceEnd(FileStream held) => held.SetLength(1);
}
