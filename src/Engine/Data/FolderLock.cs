using System.Diagnostics;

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
    /// folder cannot be written, or a virus scanner or the like keeps it busy, the game may open, and then says that it does not save.
    /// </summary>
    public static bool TakeAhead(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            s_ahead = Take(folder);
            return s_ahead != null || !IsGameOpen();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return true;
        }
    }

    /// <summary>Gives the lock free if the preferences have never opened.</summary>
    public static void Release()
    {
        s_ahead?.Dispose();
        s_ahead = null;
    }

    /// <summary>Lets one process at a time tell the player that the game is open. Null while another one does.</summary>
    public static FileStream? TakeTurnToTell(string folder) => TryOpen(new(Path.Combine(folder, "in-use-told")));

    private static bool IsGameOpen()
    {
        using var self = Process.GetCurrentProcess();
        return Process.GetProcessesByName(self.ProcessName).Length > 1;
    }

    /// <summary>
    /// Takes the lock. Null when another process holds it for longer than a last save may take: a second, or ten if it says that it ends.
    /// </summary>
    public static FileStream? Take(string folder)
    {
        if (s_ahead is { } ahead)
        {
            s_ahead = null;
            return ahead;
        }
        var file = new FileInfo(Path.Combine(folder, "in-use"));
        for (var tries = 0; ; tries++)
        {
            if (TryOpen(file) is { } held)
            {
                held.SetLength(0);
                return held;
            }
            file.Refresh();
            if (tries >= (file is { Exists: true, Length: > 0 } ? 100 : 10)) return null;
            Thread.Sleep(100);
        }
    }

    /// <summary>Null when another process has the file open.</summary>
    private static FileStream? TryOpen(FileInfo file)
    {
        try { return file.Open(FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException error) when (error.HResult is Busy or BusyOnMac or BusyOnWindows) { return null; }
    }

    /// <summary>The file's length tells that the game ends: nobody else can read the file while it is locked.</summary>
    public static void AnnounceEnd(FileStream held) => held.SetLength(1);
}
