using System.Diagnostics;

namespace Workbench;

/// <summary>Runs the workbench once more, for what needs a process to itself: a game, or a cold start.</summary>
internal static class OwnProcess
{
    /// <summary>What it printed; an error when it failed.</summary>
    public static string Run(params string[] words)
    {
        using var process = Process.Start(Describe(words))!;
        var printed = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? printed : throw new InvalidOperationException($"\"{string.Join(' ', words)}\" failed. {printed}");
    }

    /// <summary>How to start it, with its output redirected.</summary>
    public static ProcessStartInfo Describe(params string[] words)
    {
        var program = Environment.ProcessPath!;
        // Started as "dotnet Workbench.dll", the program is the runtime and must be told what to run.
        if (Path.GetFileNameWithoutExtension(program) == "dotnet") words = [typeof(OwnProcess).Assembly.Location, .. words];
        return new(program, words) { RedirectStandardOutput = true };
    }
}
