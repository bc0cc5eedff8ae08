using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Linux closes a program's libraries at its end while other threads still run. One that draws a picture or opens a font then would crash
/// the program, and the system would report that to the player.
/// </summary>
public static partial class OpenLibraries
{
    /// <summary>Lets the program end without closing them. Call it last: only libraries that it has used by then stay open.</summary>
    public static void LeaveThem()
    {
        if (!OperatingSystem.IsLinux()) return;
        try { CallAtEnd(NativeLibrary.GetExport(NativeLibrary.GetMainProgramHandle(), "_exit"), 0); }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>The function gets the program's exit code, and comes before all that was registered earlier.</summary>
    [LibraryImport("libc", EntryPoint = "on_exit")]
    private static partial int CallAtEnd(nint function, nint data);
}
