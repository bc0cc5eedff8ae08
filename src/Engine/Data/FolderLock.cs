namespace Engine;

/// <summary>
/// Lets one process at a time write to a folder, so that a second one cannot overwrite the first one's progress. The system releases
/// the lock when the process ends.
/// </summary>
internal static class FolderLock
{
    private const int Busy = 11, BusyOnMac = 35, BusyOnWindows = unchecked((int)0x80070020);

    /// <summary>Takes the lock. Null when another process holds it for longer than a last save may take.</summary>
    public static FileStream? Take(string folder)
    {
        for (var tries = 0; ; tries++)
        {
            try { return new(Path.Combine(folder, "in-use"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
            catch (IOException error) when (error.HResult is Busy or BusyOnMac or BusyOnWindows)
            {
                if (tries == 10) return null;
                Thread.Sleep(100);
            }
        }
    }
}
