using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tunes the C library's heap on Linux, where all pixels live. Left alone, it keeps a heap for each thread and holds on to freed
/// pictures, until the process is three times as large as what it uses.
/// </summary>
internal static partial class NativeHeap
{
    private const int OwnMappingFrom = -3, MostHeaps = -8;

    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            SetOption(OwnMappingFrom, 64 << 10); // such blocks go back to the system when they are freed
            SetOption(MostHeaps, 2);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
