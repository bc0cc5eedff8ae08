using System.Diagnostics;

namespace Workbench;

/// <summary>Runs the workbench once more, for what needs a process to itself: a game, or a cold start.</summary>
internal static class OwnProcess
{
    private const string RoomSetting = "DOTNET_GCgen0size";

    /// <summary>What it printed; an error when it failed.</summary>
    public static string Run(params string[] words)
    {
        using var process = Process.Start(Describe(words))!;
        return Read(process, words);
    }

    /// <summary>The same on two processor cores, so that a time says the same on each machine that has as many.</summary>
    public static string RunOnTwoCores(params string[] words)
    {
        var start = Describe(words);
        start.Environment["DOTNET_PROCESSOR_COUNT"] = "2";
        using var process = Process.Start(start)!;
        // macOS lets no program choose its cores. There it only shares its work as on two.
        if (OperatingSystem.IsLinux() || OperatingSystem.IsWindows())
        {
            using var own = Process.GetCurrentProcess();
            var first = own.ProcessorAffinity & -own.ProcessorAffinity;
            var others = own.ProcessorAffinity ^ first;
            process.ProcessorAffinity = first | (others & -others);
        }
        return Read(process, words);
    }

    private static string Read(Process process, string[] words)
    {
        var printed = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? printed : throw new InvalidOperationException($"\"{string.Join(' ', words)}\" failed. {printed}");
    }

    /// <summary>
    /// Runs the same words again with more room for young objects, and returns the exit code: games on paper leave many, and in the
    /// little room of a window half of the time goes into clearing up.
    /// </summary>
    public static int RunWithRoom(params string[] words)
    {
        var start = Describe(words);
        start.RedirectStandardOutput = false;
        start.Environment[RoomSetting] = "8000000"; // bytes, as a hexadecimal number
        using var process = Process.Start(start)!;
        process.WaitForExit();
        return process.ExitCode;
    }

    /// <summary>Whether this process was started so.</summary>
    public static bool HasRoom => Environment.GetEnvironmentVariable(RoomSetting) != null;

    /// <summary>How to start it, with its output redirected.</summary>
    public static ProcessStartInfo Describe(params string[] words)
    {
        var program = Environment.ProcessPath!;
        // Started as "dotnet Workbench.dll", the program is the runtime and must be told what to run.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") words = [typeof(OwnProcess).Assembly.Location, .. words];
        return new(program, words) { RedirectStandardOutput = true };
    }
}
