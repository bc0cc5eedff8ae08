using Engine;
using Stages;

namespace Workbench;

/// <summary>Makes level files from their sketches. A sketch that breaks a rule leaves its file as it is.</summary>
internal static class LevelFiles
{
    /// <param name="names">Levels to make anew. Without any, only missing files are made.</param>
    public static int Make(string[] names)
    {
        var sketches = SketchBook.Read();
        if (names.Except(sketches.Select(static s => s.Name)).FirstOrDefault() is { } unknown)
            throw new FormatException($"No sketch is called {unknown}");
        var faults = 0;
        foreach (var sketch in sketches.Where(s => names.Length == 0 || names.Contains(s.Name)))
        {
            foreach (var fault in Make(sketch, anew: names.Length > 0))
            {
                Console.WriteLine($"{sketch.Name}: {fault}");
                faults++;
            }
        }
        return faults == 0 ? 0 : 1;
    }

    /// <summary>Writes one level file, unless something is wrong with it. Returns what that is.</summary>
    /// <param name="anew">Whether it may replace a file that differs from the sketch, as one from the level editor does.</param>
    public static List<string> Make(LevelSketch sketch, bool anew)
    {
        var file = Path.Combine(SketchBook.Folder, sketch.Name + ".json");
        try
        {
            var level = sketch.Build();
            List<string> faults = [.. LevelRules.Faults(level)];
            if (faults.Count > 0) return faults;
            if (anew || !File.Exists(file)) File.WriteAllText(file, Text(level));
            else if (Text(FieldJson.Read<LevelInfo>(File.ReadAllText(file))) != Text(level))
                return [$"its file differs from its sketch. \"levels {sketch.Name}\" makes it anew; to keep it, remove the sketch"];
            return [];
        }
        catch (FormatException error) { return [error.Message]; }
    }

    /// <summary>A line for each grill, so that changes can be read.</summary>
    private static string Text(LevelInfo level) =>
        FieldJson.Write(level).Replace("{\"posX\"", "\n  {\"posX\"").Replace("]}]}]}", "]}]}\n]}") + "\n";
}
