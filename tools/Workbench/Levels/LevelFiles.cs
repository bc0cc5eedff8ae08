using Engine;
using Stages;

namespace Workbench;

/// <summary>Makes the level files of all sketches, or of the named ones, and looks whether they keep the rules.</summary>
internal static class LevelFiles
{
    public static int Make(string[] names)
    {
        var faults = 0;
        foreach (var sketch in SketchBook.Read().Where(s => names.Length == 0 || names.Contains(s.Name)))
        {
            foreach (var fault in Make(sketch))
            {
                Console.WriteLine($"{sketch.Name}: {fault}");
                faults++;
            }
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>Writes one level file. Returns what is wrong with it.</summary>
    public static IEnumerable<string> Make(LevelSketch sketch)
    {
        LevelInfo level;
        try { level = sketch.Build(); }
        catch (FormatException error) { return [error.Message]; }
        File.WriteAllText(Path.Combine(SketchBook.Folder, sketch.Name + ".json"), Text(level));
        return LevelRules.Faults(level);
    }

    /// <summary>A line for each grill, so that changes can be read.</summary>
    private static string Text(LevelInfo level) =>
        FieldJson.Write(level).Replace("{\"posX\"", "\n  {\"posX\"").Replace("]}]}]}", "]}]}\n]}") + "\n";
}
