using Engine;
using Stages;

namespace Workbench;

/// <summary>Makes the level files of all sketches, or of the named ones, and looks whether they keep the rules.</summary>
internal static class LevelFiles
{
    public static int Make(string[] names)
    {
        var broken = false;
        foreach (var sketch in SketchBook.Read().Where(s => names.Length == 0 || names.Contains(s.Name)))
        {
            var level = sketch.Build();
            File.WriteAllText(Path.Combine(SketchBook.Folder, sketch.Name + ".json"), Text(level));
            Console.WriteLine($"{sketch.Name,-8} {level.cells.Count,2} grills, {new SOLevel(sketch.Name, level).GetTotalItemCount(),3} items  {sketch.Idea}");
            foreach (var fault in LevelRules.Faults(level))
            {
                broken = true;
                Console.WriteLine("         " + fault);
            }
        }
        return broken ? 1 : 0;
    }

    /// <summary>A line for each grill, so that changes can be read.</summary>
    private static string Text(LevelInfo level) => FieldJson.Write(level).Replace("{\"posX\"", "\n  {\"posX\"").Replace("]}]}]}", "]}]}\n]}") + "\n";
}
