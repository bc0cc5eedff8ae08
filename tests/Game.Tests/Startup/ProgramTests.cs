using System.Diagnostics;

namespace GameTests;

/// <summary>The program itself, in a process of its own and without a screen.</summary>
public sealed class ProgramTests
{
    [Theory]
    [InlineData("--data", "")]
    [InlineData("--store", "99")]
    [InlineData("--server", "nowhere")]
    public void AnArgumentThatMakesNoSenseIsNamed(string name, string value) =>
        Assert.StartsWith($"Not understood: \"{name}\" \"{value}\"", Run([name, value]));

    [Fact]
    public void TheGameStartsWithoutTheLibraryOfLanguages()
    {
        if (!OperatingSystem.IsLinux()) return;
        var folder = Directory.CreateTempSubdirectory("program").FullName;
        // Its loader tries many versions, each by two names, and finds them broken here.
        for (var version = 50; version < 100; version++)
            foreach (var ending in (string[])["", ".1", ".2"])
                File.Create(Path.Combine(folder, $"libicuuc.so.{version}{ending}")).Dispose();
        Assert.Contains("There is no display", Run(["--data", folder], libraries: folder));
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ThePlayersLogNamesWhatDrawsAndTheTerminalDoesNot()
    {
        if (!OperatingSystem.IsLinux()) return; // elsewhere the file cannot be read while the game writes it
        var folder = Directory.CreateTempSubdirectory("program").FullName;
        var start = Describe(["--data", folder], screen: "dummy");
        start.RedirectStandardOutput = true;
        using var process = Process.Start(start)!;
        var log = Path.Combine(folder, "log.txt");
        Assert.True(SpinWait.SpinUntil(() => File.Exists(log) && File.ReadAllText(log).EndsWith("The processor draws\n"), 20_000));
        process.Kill();
        Assert.Empty(process.StandardOutput.ReadToEnd());
        process.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>What it complains about before it ends with the code for failure.</summary>
    private static string Run(string[] arguments, string libraries = "")
    {
        var start = Describe(arguments, screen: "none");
        start.Environment["LD_LIBRARY_PATH"] = libraries;
        using var process = Process.Start(start)!;
        var complaints = process.StandardError.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(1, process.ExitCode);
        return complaints;
    }

    private static ProcessStartInfo Describe(string[] arguments, string screen)
    {
        var program = typeof(Desktop.Services.OutsideServices).Assembly.Location;
        var start = new ProcessStartInfo("dotnet", ["exec", program, .. arguments]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEODRIVER"] = screen;
        return start;
    }
}
