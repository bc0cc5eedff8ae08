using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Comes before GTK ends the program. GTK draws the title bar on some Wayland desktops, and gives up at once when their server has gone
/// away. All that it does before is to log why, in words that differ from version to version.
/// </summary>
internal static unsafe partial class GtkEnd
{
    private const string Library = "libglib-2.0.so.0";

    private static Action? s_action;

    /// <summary>Throws where the system has no GTK.</summary>
    public static void Precede(Action action)
    {
        s_action = action;
        SetWriter(&Write, 0, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Write(int level, nint fields, nuint count, nint data)
    {
        if (Wayland.IsGone) s_action?.Invoke();
        return WriteAsUsual(level, fields, count, data);
    }

    [LibraryImport(Library, EntryPoint = "g_log_set_writer_func")]
    private static partial void SetWriter(delegate* unmanaged[Cdecl]<int, nint, nuint, nint, int> writer, nint data, nint free);

    [LibraryImport(Library, EntryPoint = "g_log_writer_default")]
    private static partial int WriteAsUsual(int level, nint fields, nuint count, nint data);
}
