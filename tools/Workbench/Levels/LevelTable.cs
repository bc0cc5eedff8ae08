using System.Text;
using Stages;

namespace Workbench;

/// <summary>Proves the levels and writes how they went into <c>assets/levels/README.md</c>, in place of its table.</summary>
internal static class LevelTable
{
    private const int Levels = 20;

    public static int Write(int runs)
    {
        var ideas = SketchBook.Read().ToDictionary(static s => s.Name, static s => s.Idea);
        var table = new StringBuilder(
            "| level | file | idea | items | difficulty | attentive | time | tray | careless |\n|--:|---|---|--:|---|--:|--:|--:|--:|\n");
        foreach (var level in LevelTrial.Run(Enumerable.Range(1, Levels), runs).GroupBy(static t => t.Level))
        {
            var one = level.First(static t => t.Player == LevelTrial.Attentive);
            var other = level.First(static t => t.Player == LevelTrial.Careless);
            table.Append(
                $"| {level.Key} | {one.File} | {ideas[one.File]} | {one.Items} | {one.Difficulty} | {one.Won:0.#} % | {one.Seconds:0} s | {one.Tray:0.0} | {other.Won:0} % |\n");
        }

        var file = Path.Combine(SketchBook.Folder, "README.md");
        var lines = File.ReadAllLines(file).ToList();
        var start = lines.FindIndex(static l => l.StartsWith("| level |", StringComparison.Ordinal));
        lines.RemoveRange(start, lines.Skip(start).TakeWhile(static l => l.StartsWith('|')).Count());
        lines.Insert(start, table.ToString().TrimEnd());
        File.WriteAllText(file, string.Join('\n', lines) + "\n");
        Console.Write(table);
        return 0;
    }
}
