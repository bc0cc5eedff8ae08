using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A text in a small window of its own, for players who start the game without a terminal.</summary>
public static unsafe partial class MessageBox
{
    private const uint Fault = 0x10, Notice = 0x40, InFront = 0x50000;

    /// <summary>Returns when the player has closed it, or at once where none can be shown. Call it on the main thread.</summary>
    public static void Show(string text, bool isFault)
    {
        var title = Application.ProductName;
        if (OperatingSystem.IsWindows())
        {
            ShowOnWindows(0, text, title, InFront | (isFault ? Fault : Notice));
            return;
        }
        // Linux desktops bring one of these two, which write in every script. SDL's own box there does not.
        if (OperatingSystem.IsLinux()
            && (Ask("zenity", isFault ? "--error" : "--info", "--no-wrap", "--no-markup", "--title", title, "--text", text)
                || Ask("kdialog", "--title", title, isFault ? "--error" : "--msgbox", text))) return;
        var kind = isFault ? SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR : SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION;
        if (NativeLibrary.TryLoad("SDL3", typeof(SDL3).Assembly, null, out _) && SDL_ShowSimpleMessageBox(kind, title, text, null)) return;
        if (OperatingSystem.IsLinux()) Ask("xmessage", "-center", "-default", "okay", "-title", title, text);
        else Ask("osascript", "-e", "on run argv", "-e", "display alert (item 1 of argv)", "-e", "end run", text);
    }

    /// <summary>False when there is no such program, or it does not understand this.</summary>
    private static bool Ask(string program, params string[] words)
    {
        var start = OtherPrograms.Describe(program, words);
        try
        {
            if (IsUnderstood(start)) return true;
            start.Environment["LC_ALL"] = "C.UTF-8"; // where the player's locale is not installed, zenity refuses "é"
            return IsUnderstood(start);
        }
        catch (Win32Exception)
        {
            return false; // a sandbox may lack even the shell
        }
    }

    private static bool IsUnderstood(ProcessStartInfo start)
    {
        const int NotExecutable = 126, NotUnderstood = 255;
        using var box = Process.Start(start)!;
        box.WaitForExit();
        return box.ExitCode is not (NotExecutable or OtherPrograms.NotFound or NotUnderstood);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowOnWindows(nint owner, string text, string title, uint kind);
}
