/*
 * Prints a round only after its save has succeeded, so whoever kills the process knows from the
 * output what must be kept. With two arguments it plays WindowProgram instead.
 */
namespace EngineTests;

/// <summary>A process that saves without end, for a test that kills it.</summary>
public static class SavingProgram
{
    public static void Main(string[] args)
    {
        if (args is [var folder, var fate])
        {
            WindowProgram.Play(folder, fate);
            return;
        }
        using var app = new HeadlessApp(dataFolder: args[0]) { SavesBesideFrames = true };
        var filler = new string('x', 20_000);
        // Goes on after the stored round, so numbers keep growing over restarts.
        for (var round = Preferences.GetInt("first") + 1; ; round++)
        {
            Preferences.Set("first", round);
            Preferences.Set("text", round + filler);
            Preferences.Set("last", round);
            if (Preferences.Save()) Console.WriteLine(round);
        }
    }
}
