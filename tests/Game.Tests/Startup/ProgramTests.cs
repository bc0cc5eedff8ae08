/*
 * Starts the game's assembly as a child process and judges it by its exit code, its standard error
 * and the log in a temporary folder. Describe builds the command; Run adds an environment without
 * a display, waits for the end and returns the complaints. One test uses Describe alone, because
 * its game has to keep running until it is killed. The folder also comes first on PATH, so a test
 * can plant a program there.
 */
using System.Diagnostics;

namespace GameTests;

/// <summary>The program itself, in a process of its own and without a screen.</summary>
public sealed class ProgramTests : IDisposable
{
    private static readonly string s_program = typeof(Desktop.Services.OutsideServices).Assembly.Location;
    private readonly string _folder = Directory.CreateTempSubdirectory("program").FullName;
    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// The two window arguments before the bad pair are valid, and StartsWith shows that nothing is
    /// said about them first.
    /// </summary>
    [Theory]
    [InlineData("--data", "")]
    [InlineData("--store", "99")]
    [InlineData("--server", "nowhere")]
    public void AnArgumentThatMakesNoSenseIsNamed(string name, string value) =>
        Assert.StartsWith($"Not understood: \"{name}\" \"{value}\"", Run(["-windowed", "-width", "800", name, value]));

    [Fact]
    public void HelpIsNoFailure() => Assert.Equal("", Run(["--help"], code: 0));

    [Fact]
    public void WhatALauncherAddsIsLoggedWithoutItsSecrets()
    {
        if (!OperatingSystem.IsLinux()) return;
        // A secret can be joined to its name by "=" or follow as the next argument. The log keeps
        // the names and neither form of the value.
        var complaints = Run(["-app=x", "-AUTH_PASSWORD=secret", "-AUTH_LOGIN", "secret", "--data", _folder]);
        Assert.Contains("There is no display", complaints);
        var log = File.ReadAllText(Path.Combine(_folder, "log.txt"));
        Assert.Contains("-app -AUTH_PASSWORD -AUTH_LOGIN …", log);
        Assert.DoesNotContain("secret", log);
    }

    [Fact]
    public void ALibraryThatIsMissingIsNamed()
    {
        if (!OperatingSystem.IsLinux()) return;
        foreach (var file in Directory.GetFiles(Path.GetDirectoryName(s_program)!)) File.Copy(file, InFolder(file));
        Directory.CreateDirectory(InFolder("assets/art"));
        foreach (var library in (string[])["e_sqlite3", "libHarfBuzzSharp", "libSkiaSharp", "SDL3"])
        {
            // The deletions add up: by the last round all four libraries are gone, and the one
            // deleted last must still be named.
            File.Delete(Directory.GetFiles(_folder, $"*{library}.so").Single());
            Assert.Contains(library + " is missing or damaged", Run(["--data", _folder], program: InFolder(s_program)));
        }

        // An absolute path is cut to its file name, because Path.Combine would otherwise return it
        // unchanged and miss the folder; "assets/art" keeps its subfolder.
        string InFolder(string file) => Path.Combine(_folder, file.StartsWith('/') ? Path.GetFileName(file) : file);
    }

    /// <summary>
    /// The first value is a shell line run inside the fake zenity, the second a redirection for the
    /// game itself: "&gt;&amp;-" and "2&gt;&amp;-" close a stream, and /dev/full fails every write.
    /// </summary>
    [Theory]
    [InlineData("[ \"$LC_ALL\" = C.UTF-8 ] || exit 255", "")] // the player's locale is not installed
    [InlineData("head -c 99999 /dev/zero >&2", "")] // it has many warnings for developers
    [InlineData("", ">&-")]
    [InlineData("", "2>&-")]
    [InlineData("", ">/dev/full 2>&1")]
    public void ABoxIsShownWhateverIsWrongWithItOrTheTerminal(string trouble, string output)
    {
        if (!OperatingSystem.IsLinux()) return;
        var box = Path.Combine(_folder, "zenity");
        // The script writes its arguments to "shown" only after the trouble. The 99999 bytes are
        // more than a Linux pipe holds by default (65536), so if the game left them unread, the
        // script would block before that.
        File.WriteAllText(box, $"#!/bin/sh\n{trouble}\necho \"$@\" > {_folder}/shown\n");
        File.SetUnixFileMode(box, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        Run(["-windowed", "--data", _folder], output: output);
        Assert.Contains("There is no display", File.ReadAllText(Path.Combine(_folder, "shown")));
    }

    [Fact]
    public void TheGameStartsWithoutTheLibraryOfLanguages()
    {
        if (!OperatingSystem.IsLinux()) return;
        // Its loader tries many versions, each by two names, and finds them broken here.
        for (var version = 50; version < 100; version++)
            foreach (var ending in (string[])["", ".1", ".2"])
                File.Create(Path.Combine(_folder, $"libicuuc.so.{version}{ending}")).Dispose();
        // Getting as far as the display complaint shows that the broken libraries did not stop the
        // start.
        Assert.Contains("There is no display", Run(["--data", _folder], libraries: _folder));
    }

    /// <summary>Some still draw or open fonts when the game ends, and crashed now and then.</summary>
    [Fact]
    public void TheEndTakesNoLibraryFromOtherThreads()
    {
        if (!OperatingSystem.IsLinux()) return;
        var steps = Run(["--data", _folder], loaderTells: "files");
        // Proves that the library was loaded at all; without this the next check would also pass
        // if the loader had reported nothing.
        Assert.Matches("calling init: .*/libSkiaSharp", steps);
        Assert.DoesNotMatch("calling fini: .*/libSkiaSharp", steps);
    }

    [Fact]
    public void ThePlayersLogNamesWhatDrawsAndTheTerminalDoesNot()
    {
        // SDL's dummy driver needs no display, so the game goes on running and has to be killed
        // below.
        var start = Describe(["--data", _folder], screen: "dummy");
        start.RedirectStandardOutput = true;
        using var process = new TestProcess(start);
        var log = Path.Combine(_folder, "log.txt");
        Assert.True(SpinWait.SpinUntil(SaysWhatDraws, 20_000));
        process.Kill();
        // ReadToEnd returns only when the stream closes, hence the Kill before it.
        Assert.Empty(process.StandardOutput.ReadToEnd());

        bool SaysWhatDraws() => File.Exists(log) && OpenFile.Read(log).AsSpan().TrimEnd("\r\n"u8).EndsWith("without a graphics card"u8);
    }

    /// <summary>What it complains about before it ends.</summary>
    private string Run(string[] arguments, string libraries = "", string? program = null, int code = 1, string output = "",
        string loaderTells = "")
    {
        var start = Describe(arguments, screen: "none", program, output);
        start.Environment["DISPLAY"] = start.Environment["WAYLAND_DISPLAY"] = ""; // nobody is there to close a box
        start.Environment["LD_LIBRARY_PATH"] = libraries;
        start.Environment["LD_DEBUG"] = loaderTells;
        // The test's folder comes first, so a zenity planted there is found before an installed
        // one.
        start.Environment["PATH"] = $"{_folder}{Path.PathSeparator}{Environment.GetEnvironmentVariable("PATH")}";
        using var process = Process.Start(start)!;
        // Read before waiting: a child that fills the pipe would block, and WaitForExit would then
        // never return.
        var complaints = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(code, process.ExitCode);
        return complaints;
    }

    /// <param name="arguments">The program's.</param>
    /// <param name="screen">SDL's name for it.</param>
    /// <param name="program">Where it lies, if not in its usual place.</param>
    /// <param name="output">Where a shell sends what it prints.</param>
    private static ProcessStartInfo Describe(string[] arguments, string screen, string? program = null, string output = "")
    {
        string[] command = ["dotnet", "exec", program ?? s_program, .. arguments];
        // The second "sh" becomes $0, so "$@" is exactly the command, with no argument split
        // again. exec replaces the shell, so the exit code is the game's own.
        if (output.Length > 0) command = ["sh", "-c", $"exec \"$@\" {output}", "sh", .. command];
        var start = new ProcessStartInfo(command[0], command[1..]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEODRIVER"] = screen;
        return start;
    }
}
