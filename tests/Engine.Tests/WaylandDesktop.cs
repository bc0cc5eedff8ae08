namespace EngineTests;

/// <summary>A Wayland desktop that nobody sees. It needs Weston.</summary>
internal sealed class WaylandDesktop : IDisposable
{
    private readonly TestProcess _server;

    /// <summary>The environment's WAYLAND_DISPLAY for programs that open their window here.</summary>
    public string Display { get; }

    private WaylandDesktop(string folder, int height)
    {
        Display = Path.Combine(folder, "desktop");
        string[] options =
        [
            "--backend=headless-backend.so", "--width=1200", $"--height={height}", "--idle-time=0", "--no-config", "--socket=desktop",
        ];
        _server = new(new("weston", options)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["XDG_RUNTIME_DIR"] = folder },
        });
        _server.OutputDataReceived += static (_, _) => { };
        _server.ErrorDataReceived += static (_, _) => { };
        _server.BeginOutputReadLine();
        _server.BeginErrorReadLine();
        for (var tries = 0; tries < 200 && !File.Exists(Display); tries++) Thread.Sleep(50);
    }

    /// <summary>Null on a machine without Weston.</summary>
    public static WaylandDesktop? Open(string folder, int height = 1000) => TestDesktop.Has("weston") ? new(folder, height) : null;

    /// <summary>Ends it as a crash does.</summary>
    public void Dispose() => _server.Dispose();
}
