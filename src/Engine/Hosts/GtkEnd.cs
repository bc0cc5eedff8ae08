using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Comes before GTK ends the program. GTK draws the title bar on some Wayland desktops, and gives up at once when their server has gone
/// away. All that it does before is to log why.
/// </summary>
internal static unsafe partial class GtkEnd
{
    private const string Library = "libglib-2.0.so.0";

    private readonly record struct Field(nint Name, nint Text, nint Length);

    private static Action? s_action;

    /// <summary>Throws where the system has no GTK.</summary>
    public static void Precede(Action action)
    {
        s_action = action;
        SetWriter(&Write, 0, 0);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int Write(int level, Field* fields, nuint count, nint data)
    {
        for (nuint i = 0; i < count; i++)
        {
            if (Marshal.PtrToStringUTF8(fields[i].Name) != "MESSAGE") continue;
            var line = Marshal.PtrToStringUTF8(fields[i].Text) ?? "";
            if (line.StartsWith("Error") && line.Contains(" display")) s_action?.Invoke();
        }
        return WriteAsUsual(level, fields, count, data);
    }

    [LibraryImport(Library, EntryPoint = "g_log_set_writer_func")]
    private static partial void SetWriter(delegate* unmanaged[Cdecl]<int, Field*, nuint, nint, int> writer, nint data, nint free);

    [LibraryImport(Library, EntryPoint = "g_log_writer_default")]
    private static partial int WriteAsUsual(int level, Field* fields, nuint count, nint data);
}
