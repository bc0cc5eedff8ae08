using System.Diagnostics;

namespace EngineTests;

/// <summary>A desktop that nobody sees, with a window manager and a mouse. It needs Xvfb, openbox and xdotool.</summary>
internal sealed class TestDesktop : IDisposable
{
    private readonly TestProcess _screen, _manager;

    /// <summary>The environment's DISPLAY for programs that open their window here.</summary>
    public string Display { get; }

    private TestDesktop(string[] sizes, string? settings)
    {
        _screen = new(new("Xvfb", ["-displayfd", "1", .. sizes.SelectMany(static (size, i) => new[] { "-screen", $"{i}", size + "x24" })])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        });
        Display = ":" + _screen.StandardOutput.ReadLine();
        _manager = new(new("openbox", ["--startup", "echo ready", .. settings == null ? [] : new[] { "--config-file", settings }])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment = { ["DISPLAY"] = Display },
        });
        // A window that opens while the manager starts may wait for it for ever. It says "ready" a moment before it does what it is asked.
        _manager.StandardOutput.ReadLine();
        for (var tries = 0; tries < 200 && Do("xdotool", "set_num_desktops", "3", "get_num_desktops") != "3\n"; tries++) { }
    }

    /// <summary>Null on a machine that lacks one of the programs for it.</summary>
    public static TestDesktop? Open(string size = "1920x1080") => Open([size], settings: null);

    /// <summary>With several screens, whose first one has the windows.</summary>
    /// <param name="settings">The window manager's file with them, or null for its usual ones.</param>
    public static TestDesktop? Open(string[] sizes, string? settings) =>
        Has("Xvfb") && Has("openbox") && Has("xdotool") ? new(sizes, settings) : null;

    public static bool Has(string program) => Environment.GetEnvironmentVariable("PATH")!.Split(Path.PathSeparator)
        .Any(folder => File.Exists(Path.Combine(folder, program)));

    public void Click(int x, int y) => Do("xdotool", "mousemove", $"{x}", $"{y}", "click", "1");

    /// <summary>Presses keys of a Spanish keyboard, by the names that X11 has for them.</summary>
    public void Write(params string[] keys)
    {
        Do("setxkbmap", "es");
        Do("xdotool", ["key", .. keys]);
    }

    /// <summary>Returns what the program says.</summary>
    private string Do(string program, params string[] words)
    {
        var start = new ProcessStartInfo(program, words) { RedirectStandardOutput = true, Environment = { ["DISPLAY"] = Display } };
        using var hand = Process.Start(start)!;
        var answer = hand.StandardOutput.ReadToEnd();
        hand.WaitForExit();
        return answer;
    }

    public void Dispose()
    {
        _manager.Dispose();
        _screen.Dispose();
    }
}
