using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Engine;

/// <summary>
/// Saves the game before the program ends, also when the end comes from outside: by a signal, with the terminal, the display server or the
/// Windows session that it runs on, or by an exception on another thread.
/// </summary>
internal sealed unsafe partial class LastSave : IDisposable
{
    private const int LongestMilliseconds = 10_000, UsualMilliseconds = 5000, MillisecondsWithoutDisplay = 2000;
    private static LastSave? s_current;
    private readonly ManualResetEventSlim _done = new();
    private readonly PosixSignalRegistration[] _signals =
    [
        PosixSignalRegistration.Create(PosixSignal.SIGTERM, EndSoftly),
        PosixSignalRegistration.Create(PosixSignal.SIGINT, EndSoftly),
        PosixSignalRegistration.Create(PosixSignal.SIGHUP, EndSoftly),
    ];
    private readonly SessionEnd? _sessionEnd;
    private bool _hasBegun;

    public LastSave()
    {
        s_current = this;
        if (OperatingSystem.IsWindows()) _sessionEnd = new(EndWithSession);
    }

    /// <summary>Called before the save when the Windows session ends.</summary>
    public Action? SavePlace { private get; set; }

    /// <summary>Held while game code runs, so that another thread that has to make the last save finds nothing half changed.</summary>
    public Lock GameRuns { get; } = new();

    /// <summary>True when something failed on another thread, and the game ends for that.</summary>
    public bool FollowsFailure { get; private set; }

    /// <summary>Saves also after a failure on another thread. Call it after the start: the game itself notes one first.</summary>
    public void FollowFailures() => AppDomain.CurrentDomain.UnhandledException += EndAfterFailure;

    /// <summary>
    /// Saves when the display server goes away, and outlives what an X server refuses. Call it before the window opens.
    /// </summary>
    public static void FollowDisplay()
    {
        var server = SDL_GetCurrentVideoDriver();
        try
        {
            if (server == "wayland")
            {
                Wayland.WhenGone(EndWithoutDisplay);
                GtkEnd.Precede(SaveAtOnce);
            }
            if (server != "x11") return;
            SetDisplayErrorHandler(&SaveWithoutDisplay);
            SetRequestErrorHandler(&GoOnAfterRefusal);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException) { }
    }

    /// <summary>
    /// Tells the game that it ends, and writes all changes. Only the first call does something: on the main thread, unless that hangs.
    /// </summary>
    public void Make()
    {
        lock (GameRuns)
        {
            if (_hasBegun) return;
            _hasBegun = true;
            DriverTrial.End();
            Application.NoticeQuit();
            _done.Set();
        }
    }

    /// <summary>
    /// The window stays on the screen meanwhile: a program without one gets only five seconds. Windows may also leave it to the program to
    /// end, for example where an update asks for that.
    /// </summary>
    private void EndWithSession()
    {
        Application.Quit();
        if (!_hasBegun) SavePlace?.Invoke();
        Make();
    }

    /// <summary>Cancels the usual end, unless the game hangs. Windows ends it anyway when this returns.</summary>
    private static void EndSoftly(PosixSignalContext signal)
    {
        if (s_current is not { _done.IsSet: true }) signal.Cancel = WaitForIt();
        else Thread.Sleep(UsualMilliseconds); // the game has saved. It mostly ends meanwhile, but closing its window can hang.
    }

    private void EndAfterFailure(object sender, UnhandledExceptionEventArgs error)
    {
        FollowsFailure = true;
        Log.Error("The game cannot go on: " + error.ExceptionObject);
        if (!WaitForIt()) return;
        // The system would end the program when this returns. The main thread tells the player first, and then ends it.
        Thread.CurrentThread.IsBackground = true;
        Thread.Sleep(Timeout.Infinite);
    }

    /// <summary>
    /// Lets the main thread end the game, and returns when that has saved. False when it hangs, mostly in a library that waits for the
    /// display server. This thread has then saved, unless game code hangs, and the program must end: none runs any more.
    /// </summary>
    private static bool WaitForIt(int patience = UsualMilliseconds)
    {
        Application.Quit();
        if (!App.IsRunning) patience = LongestMilliseconds; // the window still opens, and the game ends in order after that
        if (s_current is not { } current || current._done.Wait(patience)) return true;
        if (!current.GameRuns.TryEnter(LongestMilliseconds)) return false;
        if (current._hasBegun)
        {
            current.GameRuns.Exit(); // it was only slow
            return true;
        }
        if (!App.IsRunning) return false; // there is nothing to save, and a driver that hangs should leave its mark
        MainThread.Take();
        Guard.Run(current.Make, "The last save");
        return false;
    }

    /// <summary>Called when the X server has gone away. Its library ends the program when this returns.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int SaveWithoutDisplay(nint display)
    {
        SaveAtOnce();
        return 0;
    }

    private static void SaveAtOnce()
    {
        if (MainThread.IsCurrent) Guard.Run(static () => s_current?.Make(), "The last save");
        else if (App.IsRunning) WaitForIt();
        Guard.Run(static () => Log.Warning("The display server has gone away, and the game has ended"));
    }

    /// <summary>
    /// Called on another thread when a Wayland server has gone away. The main thread mostly notices it, but SDL can also keep it for ever,
    /// in a loop that waits for an answer.
    /// </summary>
    private static void EndWithoutDisplay()
    {
        if (WaitForIt(MillisecondsWithoutDisplay)) Thread.Sleep(MillisecondsWithoutDisplay); // closing the window can hang too
        Log.Warning("The display server has gone away, and the game has ended");
        EndNow(0);
    }

    /// <summary>
    /// Called when the X server refuses a request, as it may after the graphics card was reset, or while OpenGL is opened whose driver is
    /// missing. Without this its library ends the program at once.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GoOnAfterRefusal(nint display, byte* refusal)
    {
        var codes = refusal + 4 * sizeof(nint); // behind the kind, the display, the thing and a count
        var (error, request, part) = (codes[0], codes[1], codes[2]);
        Guard.Run(() => Log.Warning($"The display server has refused request {request}.{part} with error {error}"));
        return 0;
    }

    [LibraryImport("libX11.so.6", EntryPoint = "XSetIOErrorHandler")]
    private static partial nint SetDisplayErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libX11.so.6", EntryPoint = "XSetErrorHandler")]
    private static partial nint SetRequestErrorHandler(delegate* unmanaged[Cdecl]<nint, byte*, int> handler);

    /// <summary>Ends the program without closing its libraries, which the main thread still uses.</summary>
    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void EndNow(int code);

    public void Dispose()
    {
        s_current = null;
        AppDomain.CurrentDomain.UnhandledException -= EndAfterFailure;
        foreach (var signal in _signals) signal.Dispose();
        _sessionEnd?.Dispose();
    }
}
