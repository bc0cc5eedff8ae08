using Engine;
using Stages;

namespace Workbench;

/// <summary>Plays a season twice, without and with spending, and prints what each player met.</summary>
internal static class Season
{
    /// <summary>A Monday, ten days before the end of its month.</summary>
    private static readonly DateTime s_firstDay = new(2027, 3, 22, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Returns the exit code: 1 when anything went wrong.</summary>
    public static int Run(int days, int seed)
    {
        Log.ConsoleLevel = LogLevel.Error + 1;
        var faults = 0;
        foreach (var spends in new[] { false, true })
        {
            Console.WriteLine(spends ? "A player who watches videos and pays" : "A player who never pays or watches");
            var diary = new SeasonPlayer(spends, seed) { PictureFolder = "shots" }.Play(s_firstDay, days);
            diary.Print();
            faults += diary.Faults.Count;
        }
        return faults == 0 ? 0 : 1;
    }
}
