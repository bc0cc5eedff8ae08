using System.Runtime.InteropServices;

namespace Desktop.Services;

/// <summary>On Windows a program with a window has no terminal, not even the one that it was started from.</summary>
internal static class Terminal
{
    private const int Output = -11, Parent = -1;

    /// <summary>Brings the program's lines to that terminal, unless they already go to a file.</summary>
    public static void Attach()
    {
        if (OperatingSystem.IsWindows() && GetStdHandle(Output) is 0 or -1) AttachConsole(Parent);
    }

    [DllImport("kernel32")]
    private static extern nint GetStdHandle(int kind);

    [DllImport("kernel32")]
    private static extern int AttachConsole(int process);
}
