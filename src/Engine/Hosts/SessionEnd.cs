using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Hears that Windows shuts down or the player logs off. Windows closes no window then: it tells them all, and ends the program as soon as
/// they have answered. SDL does not pass that on.
/// </summary>
internal sealed unsafe partial class SessionEnd : IDisposable
{
    private const int BeforeSentMessages = 4;
    private const uint EndSession = 0x16;
    private static Action? s_save;
    private readonly nint _hook;

    /// <param name="save">
    /// Called on this thread, from within whatever waits for the window's messages. When it returns, the program may end at any moment.
    /// </param>
    public SessionEnd(Action save)
    {
        s_save = save;
        _hook = SetHook(BeforeSentMessages, &Hear, 0, GetThreadId());
    }

    /// <summary>Windows has asked before whether it may end the session. This message says whether it does.</summary>
    [UnmanagedCallersOnly]
    private static nint Hear(int code, nint sender, Message* message)
    {
        if (code >= 0 && message->Kind == EndSession && message->First != 0) Guard.Run(s_save!, "The last save");
        return CallNextHook(0, code, sender, message);
    }

    public void Dispose() => RemoveHook(_hook);

    /// <summary>A message with its two parameters, in the order in which Windows keeps them for hooks.</summary>
    private readonly record struct Message(nint Second, nint First, uint Kind, nint Window);

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint SetHook(int kind, delegate* unmanaged<int, nint, Message*, nint> hear, nint library, uint thread);

    [LibraryImport("user32", EntryPoint = "CallNextHookEx")]
    private static partial nint CallNextHook(nint hook, int code, nint sender, Message* message);

    [LibraryImport("user32", EntryPoint = "UnhookWindowsHookEx")]
    private static partial int RemoveHook(nint hook);

    [LibraryImport("kernel32", EntryPoint = "GetCurrentThreadId")]
    private static partial uint GetThreadId();
}
