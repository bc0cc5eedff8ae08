using Engine;
using Stages;

namespace Workbench;

/// <summary>Makes the level files of all sketches, or of the named ones. One that breaks a rule leaves its file as it is.</summary>
internal static class LevelFiles
{
    public static int Make(string[] names)
    {
        var sketches = SketchBook.Read();
        if (names.Except(sketches.Select(static s => s.Name)).FirstOrDefault() is { } unknown)
            throw new FormatException($"No sketch is called {unknown}");
        var faults = 0;
        foreach (var sketch in sketches.Where(s => names.Length == 0 || names.Contains(s.Name)))
        {
            foreach (var fault in Make(sketch))
            {
                Console.WriteLine($"{sketch.Name}: {fault}");
                faults++;
            }
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>Writes one level file, unless something is wrong with it. Returns what that is.</summary>
    public static List<string> Make(LevelSketch sketch)
    {
        LevelInfo level;
        try { level = sketch.Build(); }
        catch (FormatException error) { return [error.Message]; }
        List<string> faults = [.. LevelRules.Faults(level)];
        if (faults.Count == 0) File.WriteAllText(Path.Combine(SketchBook.Folder, sketch.Name + ".json"), Text(level));
        return faults;
    }

    /// <summary>A line for each grill, so that changes can be read.</summary>
    private static string Text(LevelInfo level) =>
        FieldJson.Write(level).Replace("{\"posX\"", "\n  {\"posX\"").Replace("]}]}]}", "]}]}\n]}") + "\n";
}
