using System.Diagnostics;
using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays a season without and with spending, and once with an odd clock, and prints what each player met.</summary>
internal static class Season
{
    /// <summary>Plays one of them. Each has a process of its own, so that they play at once and each heap is one game's.</summary>
    public const string PlayerCommand = "season-player";

    /// <summary>Returns the exit code: 1 when anything went wrong.</summary>
    public static int Run(int days, int seed)
    {
        Process[] players = [Start(pays: false), Start(pays: true), Start(pays: false, oddClock: true)];
        foreach (var player in players)
        {
            Console.WriteLine(player.StandardOutput.ReadToEnd());
            player.WaitForExit();
        }
        return Array.TrueForAll(players, static player => player.ExitCode == 0) ? 0 : 1;

        Process Start(bool pays, bool oddClock = false) =>
            Process.Start(OwnProcess.Describe(PlayerCommand, $"{pays}", $"{oddClock}", $"{days}", $"{seed}"))!;
    }

    /// <inheritdoc cref="Run"/>
    public static int Play(bool pays, bool oddClock, int days, int seed)
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        Console.WriteLine((pays ? "A player who watches videos and pays" : "A player who never pays or watches")
            + (oddClock ? ", whose clock goes wrong" : ""));
        var diary = new SeasonPlayer(pays, seed) { PictureFolder = "shots", HasOddClock = oddClock }.Play(days);
        SeasonReport.Print(diary);
        return diary.Faults.Count == 0 ? 0 : 1;
    }
}
