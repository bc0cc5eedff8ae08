namespace Engine;

/// <summary>
/// Lets one program at a time write to a folder: a second one would put its old values over the progress of the first. The
/// system opens the lock when a program ends, however it ends.
/// </summary>
internal static class FolderLock
{
    private const int Busy = 11, BusyOnMac = 35, BusyOnWindows = unchecked((int)0x80070020);

    /// <summary>None when another program holds it for longer than its last save may take.</summary>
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
