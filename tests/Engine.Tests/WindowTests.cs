/*
 * Starts this assembly again as a program, lets a fate happen to the game there and checks what it
 * left behind. Start sets the environment that chooses screen, sound and drivers, and returns when
 * the program says "playing" or closes its output. The test may then send signals, clicks or keys,
 * waits for the exit and reads the saved preferences through Kept, or files from the folder. That
 * order matters, because the preferences are complete only after the process has ended. Fields
 * such as _soundSystem and _settings must be set before Start. Tests that need a certain system or
 * desktop return early without it.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;

namespace EngineTests;

/// <summary>The window host, in a process of its own and without a screen.</summary>
public sealed class WindowTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the saves of another. Several
    /// starts within a test share the folder, which is how a later start finds what an earlier one
    /// saved.
    /// </summary>
    private readonly string _folder = Directory.CreateTempSubdirectory("window").FullName;
    /// <summary>
    /// Collects the error output of the processes that a test starts.
    /// </summary>
    private readonly StringBuilder _complaints = new();
    /// <summary>Where OpenGL looks for its drivers, if not in the usual place.</summary>
    private string? _drivers;
    /// <summary>
    /// Read by Start, so a test that wants another sound system changes it first.
    /// </summary>
    private string _soundSystem = "dummy";
    private readonly Dictionary<string, string> _settings = [];
    private string Recording => Path.Combine(_folder, "recording");
    private string SoundServer => Path.Combine(_folder, "server");
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// A further folder name gives the program a data folder of its own below the test's, so that
    /// it does not count as a second copy of the same game.
    /// </summary>
    private TestProcess Start(string fate, string screen, string display = "", string folder = "")
    {
        string[] command = ["dotnet", "exec", typeof(WindowProgram).Assembly.Location, Path.Combine(_folder, folder), fate];
        // A test run that outlives its terminal ignores its end, and would hand that on.
        if (OperatingSystem.IsLinux()) command = ["env", "--default-signal=HUP", .. command];
        var start = new ProcessStartInfo(command[0], command[1..])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            Environment =
            {
                ["SDL_VIDEODRIVER"] = screen,
                ["SDL_AUDIODRIVER"] = _soundSystem,
                ["SDL_AUDIO_DISK_OUTPUT_FILE"] = Recording,
                ["PULSE_SERVER"] = "unix:" + SoundServer,
                ["SDL_RENDER_DRIVER"] = display.Length > 0 && _drivers == null ? "software" : "opengl",
                ["LIBGL_DRIVERS_PATH"] = _drivers,
                ["DISPLAY"] = display,
                ["WAYLAND_DISPLAY"] = display,
            },
        };
        // Comes last, so that a test can replace what is set above.
        foreach (var (name, value) in _settings) start.Environment[name] = value;
        var process = new TestProcess(start);
        // Errors are read in the background while the loop below waits for output. Otherwise a
        // full error pipe could block the program, and both would wait for ever.
        process.ErrorDataReceived += (_, line) => _complaints.AppendLine(line.Data);
        process.BeginErrorReadLine();
        // Ends at "playing" or, with null, when the program closes its output. A game that ends
        // early therefore does not hold the test up here.
        while (process.StandardOutput.ReadLine() is { } line && line != "playing") { }
        return process;
    }

    private T Kept<T>(Func<T> read)
    {
        // Preferences belong to the running app, so one without a window is opened on the same
        // folder just for the reading.
        using var app = new HeadlessApp(dataFolder: _folder);
        return read();
    }

    [Fact]
    public void NothingFailsBehindAnOrdinaryStart()
    {
        // The fate "look" waits two seconds before it quits, which gives late failures time to be
        // written.
        using var process = Start("look", "dummy");
        Assert.True(process.WaitForExit(20_000));
        process.WaitForExit(); // until its last line was read
        Assert.DoesNotContain("Error", _complaints.ToString());
    }

    [Theory]
    [InlineData("-TERM")]
    [InlineData("-HUP")] // the terminal was closed
    [InlineData("failure")]
    [InlineData("hang")] // it cannot save any more, and must not stay either
    [InlineData("wait for ever")] // SDL hangs, as when the display server does, and the game itself can still be saved
    [InlineData("late hang")] // it has saved, and closing the window hangs
    public void TheGameIsSavedHoweverItEnds(string fate)
    {
        if (OperatingSystem.IsWindows()) return; // it has no signals to send
        // Start returns when the program has said "playing". For the fates that hang, the main
        // thread is then already stuck, so the signal meets it in that state.
        using var process = Start(fate, "dummy");
        // Small systems lack the program "kill", which every shell has within.
        if (fate != "failure") Process.Start("sh", ["-c", $"kill {(fate[0] == '-' ? fate : "-TERM")} {process.Id}"]).WaitForExit();
        // Fails if the game stays, as a hanging main thread would make it without help from
        // elsewhere.
        Assert.True(process.WaitForExit(20_000));
        // The program sets the coins without saving them, except for "hang", which saves first
        // because it cannot do so later.
        Assert.Equal(7, Kept(static () => Preferences.GetInt("coins")));
        // A signal is no fault, so nothing may be told then. The text for "failure" also proves
        // that SDL was shut down and "in-use" was free, else TellFault writes something else or
        // nothing.
        Assert.Equal(fate == "failure" ? "Something went wrong, and the game had to close." : null, ToldFault);
    }

    [Fact]
    public void TheGameIsSavedBeforeWindowsShutsDown()
    {
        if (!OperatingSystem.IsWindows()) return;
        using var process = Start("shutdown", "windows");
        Assert.True(process.WaitForExit(20_000));
        // The program kills itself right after the message, so the coins can only come from a save
        // while the message was handled.
        Assert.Equal(7, Kept(static () => Preferences.GetInt("coins")));
        Assert.True(File.Exists(Path.Combine(_folder, "window")));
    }

    /// <summary>What the player has read after the last save.</summary>
    private string? ToldFault => Path.Combine(_folder, "fault") is var file && File.Exists(file) ? File.ReadAllText(file) : null;

    [Fact]
    public void AFurtherCopySaysThatTheGameIsOpenAndEnds()
    {
        using (Start("only copy", "dummy"))
        {
            // Uses the same folder while the first copy still runs, which makes it the further
            // copy.
            using var second = Start("only copy", "dummy");
            Assert.True(second.WaitForExit(20_000));
            Assert.Equal("open", Told());
        }
        // The first copy has been disposed of by now, so this one has to play. Had it ended as a
        // further copy too, it would have exited and "told" would read "openopen".
        using (var next = Start("only copy", "dummy")) Assert.False(next.HasExited);
        Assert.Equal("open", Told());
        Assert.Equal(7, Kept(static () => Preferences.GetInt("coins")));

        string Told() => File.ReadAllText(Path.Combine(_folder, "told"));
    }

    [Fact]
    public void WhoReadsWhyNoWindowOpensMayStartTheGameAgain()
    {
        using var process = Start("only copy", "none");
        Assert.True(process.WaitForExit(20_000));
        // No video driver is called "none", so the window cannot open. That the fault was written
        // at all shows that "in-use" was free while the player read it.
        Assert.StartsWith("There is no display", ToldFault);
    }

    [Fact]
    public void TheSystemIsAskedForTextOnlyWhileAFieldHasTheFocus()
    {
        using var process = Start("typing", "dummy");
        Assert.True(process.WaitForExit(20_000));
        // In order: off before the press, on over the field's 10 pixels, the text after Alt, the
        // text after Backspace, and off once the field has let go.
        Assert.Equal($"off on from 0 to 10 수 {(OperatingSystem.IsLinux() ? "수" : "수민")} off ", Kept(static () => Preferences.GetText("typing")));
    }

    [Fact]
    public void TheGameRestsWhileItLacksTheFocus()
    {
        using var process = Start("rest", "dummy");
        Assert.True(process.WaitForExit(20_000));
        Assert.InRange(Kept(static () => Preferences.GetInt("watched")), 30, 62);
        // Negative means that the screen saver may come, so this asks for few frames and an
        // allowed screen saver at once. The positive counts around it demand the opposite.
        Assert.InRange(Kept(static () => Preferences.GetInt("unfocused")), -12, -3);
        Assert.InRange(Kept(static () => Preferences.GetInt("watched again")), 30, 62);
    }

    [Fact]
    public void ASoundDeviceThatAppearsLaterIsUsed()
    {
        using var process = Start("sound", "dummy");
        Assert.True(process.WaitForExit(20_000));
        Assert.True(Kept(static () => Preferences.GetBool("sound")));
    }

    [Fact]
    public void ASoundSystemThatNeverAnswersKeepsNobodyWaiting()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere none can be imitated
        using var server = StartSilentSoundServer();
        // Starts before the program does, because the fate "tone" says "playing" only at its end
        // and Start waits that long without a limit.
        var start = Stopwatch.GetTimestamp();
        using var process = Start("tone", "dummy");
        Assert.True(process.WaitForExit(20_000));
        Assert.InRange(Stopwatch.GetElapsedTime(start).TotalSeconds, 0, 20);
        Assert.True(Kept(static () => Preferences.GetBool("over"))); // else all sounds would be heard at once when it answers at last
    }

    [Fact]
    public void TheSoundSystemIsSoughtAgainIfThePlayerCameBackWhileItHung()
    {
        if (!OperatingSystem.IsLinux()) return;
        var server = StartSilentSoundServer();
        using var process = Start("late sound", "dummy");
        // Happens after "playing", when the program has already asked for another sound system and
        // reported the focus. The game then has to remember that request once the hanging attempt
        // fails.
        server.Dispose(); // ends the connections too
        Assert.True(process.WaitForExit(20_000));
    }

    private Socket StartSilentSoundServer()
    {
        _soundSystem = "pulseaudio";
        // Connections are queued by the system but never accepted here, so a client connects and
        // then waits for an answer in vain.
        var server = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        server.Bind(new UnixDomainSocketEndPoint(SoundServer));
        server.Listen();
        return server;
    }

    [Fact]
    public void ADeviceThatAsksForNothingIsOpenedAnewWhenThePlayerComesBack()
    {
        // A recording of silence would have a peak of 0, so this also proves that the new device
        // received the tone.
        Assert.InRange(Record("dead device").Max(), .45f, .5f);
        Assert.True(Kept(static () => Preferences.GetBool("over"))); // else all sounds since its end would be heard at once
    }

    private float[] Record(string fate)
    {
        _soundSystem = "disk";
        // The process must be gone before the recording is read, since it writes the file until
        // its end.
        using (var process = Start(fate, "dummy")) Assert.True(process.WaitForExit(20_000));
        return MemoryMarshal.Cast<byte, float>(File.ReadAllBytes(Recording)).ToArray();
    }

    [Fact]
    public void MusicFadesWhenTheGameEnds()
    {
        var heard = Record("tone");
        // Finds the last loud sample, and the next line the last audible one. A sudden stop puts
        // them close together, below the lower bound of a tenth of Mixer.Rate. Without a loud
        // sample and without an audible one both are -1, and the distance of 0 fails as well.
        var loud = Array.FindLastIndex(heard, static sample => sample > .4f);
        Assert.InRange(Array.FindLastIndex(heard, static sample => sample > .01f) - loud, Mixer.Rate / 10, Mixer.Rate);
    }

    [Fact]
    public void TheGameDrawsOnAfterTheGraphicsCardWasReset()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere OpenGL needs a screen
        // Unlike "dummy", the screen "offscreen" can give the game an OpenGL context to lose.
        using var process = Start("reset", "offscreen");
        Assert.True(process.WaitForExit(20_000));
        Assert.True(Kept(static () => Preferences.GetBool("draws")));
    }

    [Fact]
    public void WhatOverlaysChangeInOpenGlSpoilsNoPicture()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere OpenGL needs a screen
        using var process = Start("overlay", "offscreen");
        Assert.True(process.WaitForExit(20_000));
        Assert.True(Kept(static () => Preferences.GetBool("whole")));
    }

    [Fact]
    public void TheGameDrawsWithoutTheDriverThatOpenGlNeeds()
    {
        using var desktop = TestDesktop.Open();
        if (desktop == null) return;
        // The folder holds no drivers, so OpenGL finds none. Setting this also makes Start ask for
        // "opengl" where it would choose "software" on a desktop.
        _drivers = _folder;
        using var process = Start("look", "x11", desktop.Display);
        Assert.True(process.WaitForExit(20_000));
        Assert.Equal(7, Kept(static () => Preferences.GetInt("coins")));
    }

    [Fact]
    public void NobodySeesTheGameWhileItSavesForTheLastTime()
    {
        using var process = Start("look", "dummy");
        Assert.True(process.WaitForExit(20_000));
        // The program notes this while it quits, and it is true only if the window was hidden and
        // its place already written.
        Assert.True(Kept(static () => Preferences.GetBool("hidden")));
    }

    [Fact]
    public void EachClickCountsOnceAlsoTheFirstAfterAnotherWindow()
    {
        using var desktop = TestDesktop.Open();
        if (desktop == null) return;
        using var game = Start("click", "x11", desktop.Display);
        // Opens after the game, so that the first click comes while another window was the last to
        // open. "stay" matches no branch and just plays on.
        using var other = Start("stay", "x11", desktop.Display, "other");
        for (var i = 0; i < 5; i++) desktop.Click(100, 400);
        // A lost click leaves the game waiting for its fifth, and it runs out of time. One that
        // counts twice gives more than 5.
        Assert.True(game.WaitForExit(20_000));
        Assert.Equal(5, Kept(static () => Preferences.GetInt("clicks")));
    }

    [Theory]
    [InlineData("C.UTF-8", "@im=absent")] // an input method that does not run
    [InlineData("fil_PH", "@im=none")] // the X server's library does not know it
    [InlineData("en_IN", "@im=none")] // and takes this one for Latin-1
    public void AccentKeysWriteWhateverThePlayersSettingsName(string locale, string method)
    {
        using var desktop = TestDesktop.Open();
        if (desktop == null) return;
        File.CreateSymbolicLink(Path.Combine(_folder, locale), "/usr/lib/locale/C.utf8"); // as if it were installed
        _settings["LOCPATH"] = _folder;
        _settings["LC_ALL"] = locale;
        _settings["XMODIFIERS"] = method;
        using var game = Start("writing", "x11", desktop.Display);
        // The first key gives ñ, the next two together give ĉ, and Return ends the writing, upon
        // which the game saves and quits.
        desktop.Write("ntilde", "dead_circumflex", "c", "Return");
        Assert.True(game.WaitForExit(20_000));
        Assert.Equal("ñĉ " + method, Kept(static () => Preferences.GetText("written"))); // programs that the game opens keep the method
    }

    [Fact]
    public void PressesOutsideTheWindowAreNoneOfTheGames()
    {
        using var process = Start("press", "dummy");
        Assert.True(process.WaitForExit(20_000));
        // The first press names window 0, the second the game's own window, and both hit the same
        // spot on the button.
        Assert.Equal("0 clicks, then 1", Kept(static () => Preferences.GetText("presses")));
    }

    [Theory]
    [InlineData("exit 0", true)]
    [InlineData("exit 3", false)] // there is neither a browser nor a mail program
    [InlineData("exec sleep 20", true)] // it is the browser itself
    [InlineData("exit 127", true)] // there is no such program, and SDL finds another way
    public void ALinkIsOpenWhenAProgramHasTakenIt(string answer, bool opens)
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere the system opens it
        // Stands in for the system's program: it writes down its arguments and then behaves as the
        // case says.
        AddProgram("xdg-open", $"echo \"$@\" > {_folder}/asked\n{answer}");
        AddProgram("dbus-send", "exit 0"); // the desktop has a portal
        // The test's folder comes first, so its programs are found before the installed ones.
        _settings["PATH"] = $"{_folder}:{Environment.GetEnvironmentVariable("PATH")}";
        _settings["DBUS_SESSION_BUS_ADDRESS"] = "unix:path=" + _folder; // else a developer's own would open it
        using var process = Start("link", "dummy");
        // With "exec sleep 20" the opener outlasts the game's time, so OpenUrl must answer without
        // waiting for it to end.
        Assert.True(process.WaitForExit(20_000));
        Assert.Equal(opens, Kept(static () => Preferences.GetBool("link")));
        // The link has to arrive unchanged: a shell would have cut it at & and replaced $c. The
        // line break comes from echo.
        Assert.Equal("mailto:cook?subject=a%20b&body=$c\n", File.ReadAllText(Path.Combine(_folder, "asked")));

        void AddProgram(string name, string script)
        {
            var path = Path.Combine(_folder, name);
            File.WriteAllText(path, $"#!/bin/sh\n{script}\n");
            File.SetUnixFileMode(path, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        }
    }

    [Fact]
    public void TheWindowOpensAsItWasClosedIfThatPlaceIsStillThere()
    {
        using var desktop = TestDesktop.Open();
        using var smaller = TestDesktop.Open("1000x500");
        if (desktop == null || smaller == null) return;
        // Leaves a maximised window behind whose place before that was 700 x 600 at 1100, 100. The
        // next start must know both.
        SeePlace("maximise", desktop);
        Assert.Equal("maximised, then 700 x 600 at 1100, 100", SeePlace("unmaximise", desktop));
        // The old place at 1100 lies beyond a screen 1000 wide, so the window is centred: (1000 -
        // 700) / 2 = 150. Its height shrinks from 600 to 480 to fit.
        Assert.StartsWith("700 x 480 at 150, ", SeePlace("unmaximise", smaller));
        // The screen became smaller while the game was open, and is just as high as the window without its title bar.
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1000 500 687 54 546 500 0");
        // The saved numbers are the screen's place and size, the window's place and size, and 1 if
        // it was maximised. From 687 a width of 546 would pass the right edge, so the window moves
        // left to 1000 - 546 = 454.
        Assert.StartsWith("546 x 480 at 454, ", SeePlace("unmaximise", smaller));
    }

    private string SeePlace(string fate, TestDesktop desktop)
    {
        using var game = Start(fate, "x11", desktop.Display);
        Assert.True(game.WaitForExit(20_000));
        // The fate "maximise" keeps no text, so its result means nothing and is ignored.
        return Kept(static () => Preferences.GetText("window"));
    }

    [Fact]
    public void AWindowWhoseScreenAboveHasGoneMovesDownUntilItsTitleBarShows()
    {
        using var desktop = TestDesktop.Open();
        if (desktop == null) return;
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1920 1080 500 -300 526 936 0");
        // The place across, 500, is kept. Down, 72 is (1080 - 936) / 2, the middle of the screen.
        // The window was not maximised, so restoring changes nothing and both halves agree.
        Assert.Equal("526 x 936 at 500, 72, then 526 x 936 at 500, 72", SeePlace("unmaximise", desktop));
        // Only the title bar lies above.
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1920 1080 500 5 526 936 0");
        var place = SeePlace("unmaximise", desktop).Split("then ")[1];
        Assert.Matches("^526 x 936 at 500, [2-6].$", place); // at least as high as the title bar
        // Starting once more must not move the window again, or it would creep down with each
        // start.
        Assert.Equal($"{place}, then {place}", SeePlace("unmaximise", desktop));
    }

    [Fact]
    public void APanelOnOneOfTwoScreensTakesNothingFromAWindowOnTheOther()
    {
        using var desktop = OpenWithPanel(["1920x1080", "1000x500"], bottom: 224); // X11 takes it from all screens
        if (desktop == null) return;
        // There is no saved place yet, so the window is centred: (1920 - 546) / 2 = 687 and (1080
        // - 972) / 2 = 54. With the panel taken off, 1080 - 224 = 856 would be too low for 972.
        Assert.EndsWith("546 x 972 at 687, 54", SeePlace("unmaximise", desktop));
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1920 1080 500 100 526 936 0");
        // This window reaches down to 1036, past the 856 that the panel would leave, and still has
        // to stay.
        Assert.EndsWith("526 x 936 at 500, 100", SeePlace("unmaximise", desktop));
    }

    [Fact]
    public void APanelAboveHidesNoTitleBarAlsoWithTwoScreens()
    {
        using var desktop = OpenWithPanel(["1366x768", "1000x500"], top: 48);
        if (desktop == null) return;
        // Centred below the panel: 768 - 48 leaves 720, and 48 + (720 - 648) / 2 = 84.
        Assert.EndsWith("364 x 648 at 501, 84", SeePlace("unmaximise", desktop));
        // The screen above it has gone.
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1366 768 400 -300 388 691 0");
        // The place across is kept, while the height drops from 691 to 648, which leads to the
        // same 84.
        Assert.EndsWith("388 x 648 at 400, 84", SeePlace("unmaximise", desktop));
    }

    private TestDesktop? OpenWithPanel(string[] sizes, int top = 0, int bottom = 0)
    {
        var settings = Path.Combine(_folder, "settings");
        // Writes margins for the window manager, which act as a panel without one being drawn.
        File.WriteAllText(settings, $"""
            <openbox_config xmlns="http://openbox.org/3.4/rc">
              <margins><top>{top}</top><left>0</left><right>0</right><bottom>{bottom}</bottom></margins>
            </openbox_config>
            """);
        return TestDesktop.Open(sizes, settings);
    }

    // Wayland tells programs less than X11, and SDL may wait for its answers for ever.

    [Fact]
    public void AMaximisedWindowOpensMaximisedAgainOnWayland()
    {
        using var desktop = WaylandDesktop.Open(_folder);
        if (desktop == null) return;
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1200 1000 0 0 500 800 1");
        using var game = Start("unmaximise", "wayland", desktop.Display);
        Assert.True(game.WaitForExit(20_000));
        // The position is left out of the comparison, since Wayland does not tell programs where
        // their windows are.
        Assert.StartsWith("maximised, then 500 x 800 ", Kept(static () => Preferences.GetText("window")));
    }

    [Fact]
    public void AMaximisedWindowFillsEvenALowWaylandDesktopAndCannotVanishLater()
    {
        using var desktop = WaylandDesktop.Open(_folder, height: 450);
        if (desktop == null) return;
        // The saved height of 500 exceeds the desktop's 450, and the last 1 makes the window open
        // maximised.
        File.WriteAllText(Path.Combine(_folder, "window"), "0 0 1200 450 0 0 300 500 1");
        using var game = Start("shrink", "wayland", desktop.Display);
        Assert.True(game.WaitForExit(20_000));
        // The panel takes some of the height, and so does the title bar, which only desktops with libdecor draw.
        Assert.Matches("^1200 x (3..|4[0-3].), then 270 x 320 ", Kept(static () => Preferences.GetText("window")));
    }

    [Fact]
    public void AMinimisedGameStandsStillOnWayland()
    {
        using var desktop = WaylandDesktop.Open(_folder);
        if (desktop == null) return;
        using var game = Start("minimise", "wayland", desktop.Display);
        // Allows more time than elsewhere, because the program counts for 3 seconds and may then
        // watch for up to ten more.
        Assert.True(game.WaitForExit(30_000));
        // Frames of 3 seconds together, negative because the screen saver is allowed without the
        // focus.
        Assert.InRange(Kept(static () => Preferences.GetInt("unfocused")), -50, -8);
        Assert.True(Kept(static () => Preferences.GetBool("stood still")));
    }

    [Fact]
    public void TheGameIsSavedWhenItsWaylandDesktopDiesAndSdlStillWaitsForIt()
    {
        var desktop = WaylandDesktop.Open(_folder);
        if (desktop == null) return;
        using var game = Start("wait for ever", "wayland", desktop.Display);
        // Kills the desktop while the game's main thread hangs. No signal is sent here, so the
        // game has to notice the loss by itself, save and end.
        desktop.Dispose();
        Assert.True(game.WaitForExit(20_000));
        Assert.Equal(7, Kept(static () => Preferences.GetInt("coins")));
    }
}
