using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tunes the C library's heap on Linux, where all pixels live. Left alone it holds on to freed pictures, until the process is three
/// times as large as what it uses.
/// </summary>
internal static partial class NativeHeap
{
    private const int OwnMappingFrom = -3, MostArenas = -8;

    /// <summary>Lets large blocks go back to the system when they are freed, and threads share their small ones.</summary>
    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(OwnMappingFrom, 96 << 10);
            SetOption(MostArenas, 2);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
