using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>What the game cannot start without. A box tells what is missing, for most players start it without a terminal.</summary>
internal static unsafe class StartNeeds
{
    /// <summary>False, with a logged line and a box, when something is missing.</summary>
    public static bool AreMet()
    {
        if (FindMissing() is not { } missing) return true;
        Log.Error(missing);
        var text = missing.Replace(". ", ".\n"); // the boxes do not wrap lines
        if (CanOpenWindows) SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, Application.ProductName, text, null);
        else ShowBoxOfDesktop(text);
        return false;
    }

    private static bool CanOpenWindows => NativeLibrary.TryLoad("SDL3", typeof(SDL3).Assembly, null, out _);

    private static string? FindMissing()
    {
        if (!Directory.Exists(Path.Combine(Assets.Folder, "art")))
            return $"The folder {Assets.Folder} is missing. The game needs its whole folder, not only the program.";
        if (!OperatingSystem.IsLinux()) return null;
        if (!CanOpenWindows) return "This system is too old for the game. It needs glibc 2.34, as in Debian 12 or Ubuntu 22.04.";
        if (!NativeLibrary.TryLoad("libfontconfig.so.1", out _)) return "The game needs the library fontconfig. Please install it.";
        return null;
    }

    /// <summary>Every Linux desktop brings one of these programs.</summary>
    private static void ShowBoxOfDesktop(string text)
    {
        string[][] commands =
        [
            ["zenity", "--error", "--no-markup", "--text", text],
            ["kdialog", "--error", text],
            ["xmessage", "-center", "-default", "okay", text],
        ];
        foreach (var command in commands)
        {
            try
            {
                using var box = Process.Start(command[0], command[1..]);
                box.WaitForExit();
                return;
            }
            catch (Win32Exception) { } // there is no such program
        }
    }
}
