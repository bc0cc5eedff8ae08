using System.Globalization;
using System.Text.RegularExpressions;

namespace Stages;

/// <summary>Reads level sketches. The head of <c>assets/levels/Sketches.txt</c> explains how they are drawn.</summary>
public static partial class SketchBook
{
    // The columns and rows of the board that a grill takes.
    public const int GrillColumns = 7, NarrowColumns = 4, GrillRows = 4;
    /// <summary>Floors of a falling column that the board shows.</summary>
    public const int FloorsInSight = 7;

    public static string Folder => Path.Combine(Assets.Folder, "levels");
    private static IEnumerable<string> Books => Directory.GetFiles(Folder, "Sketches*.txt").Order();

    /// <summary>
    /// Reads all files <c>Sketches*.txt</c>. Throws a <see cref="FormatException"/> for a line that cannot be read, and for a second sketch
    /// of one name: its level would replace the first one's.
    /// </summary>
    public static List<LevelSketch> Read()
    {
        List<LevelSketch> sketches = [.. Books.SelectMany(static file => Read(File.ReadLines(file)))];
        // Windows and macOS take Lv5.json and lv5.json for one file.
        var twins = sketches.GroupBy(static sketch => sketch.Name, StringComparer.OrdinalIgnoreCase)
            .FirstOrDefault(static namesakes => namesakes.Count() > 1);
        if (twins == null) return sketches;
        throw new FormatException($"{twins.Key} is drawn twice: {string.Join(" / ", twins.Select(static sketch => sketch.Idea))}");
    }

    /// <summary>Writes a sketch's filling and rows in place of those that it has in its file.</summary>
    public static void Save(LevelSketch sketch)
    {
        foreach (var file in Books)
        {
            var lines = File.ReadAllLines(file).ToList();
            var title = lines.IndexOf($"{sketch.Name}: {sketch.Idea}");
            if (title < 0) continue;
            var grills = new Queue<SketchedGrill>(sketch.Grills);
            for (var at = title + 1; at < lines.Count && !Title().IsMatch(lines[at]); at++)
            {
                if (Filling.Parse(lines[at].Trim()) != null) lines[at] = "  " + sketch.Filling;
                else if (lines[at].Split(':') is [var place, var row]) lines[at] = $"{place}:{Rewrite(row, grills)}";
            }
            File.WriteAllText(file, string.Join('\n', lines) + "\n");
        }
    }

    /// <summary>A line of grills with their rows as they are now.</summary>
    private static string Rewrite(string line, Queue<SketchedGrill> grills) => string.Join(' ', line.Split(' ').Select(word =>
    {
        if (word is "" or "-") return word;
        var old = word.Split('@')[0];
        var grill = grills.Dequeue();
        return SketchedGrill.Parse(old).Rows.SequenceEqual(grill.Rows) ? word : grill + word[old.Length..];
    }));

    /// <summary>One sketch from the lines that follow its title, for stages and tests.</summary>
    public static LevelSketch Sketch(params IEnumerable<string> lines) =>
        Read(["Sketch: untitled", .. lines.Select(static l => "  " + l)])[0];

    private static List<LevelSketch> Read(IEnumerable<string> lines)
    {
        var sketches = new List<LevelSketch>();
        foreach (var line in lines)
        {
            if (Title().Match(line) is { Success: true } title) sketches.Add(Begin(title.Groups[1].Value, title.Groups[2].Value));
            else if (sketches.Count > 0 && line.Length > 0) ReadLine(sketches[^1], line.Trim());
            // Among the words that open a file, a mistyped title would be passed over with its whole sketch.
            else if (AlmostTitle().IsMatch(line))
                throw new FormatException($"\"{line}\" begins no sketch. Sketches begin like \"Lv171: Its idea\"");
        }
        sketches.ForEach(StandColumnsOnTheFloor);
        return sketches;
    }

    /// <summary>The name becomes that of a file.</summary>
    private static LevelSketch Begin(string name, string idea) => name.All(static c => char.IsLetterOrDigit(c) || c == '_')
        ? new(name, idea)
        : throw new FormatException($"{name} cannot be a level's name, which has letters and digits alone");

    private static void ReadLine(LevelSketch sketch, string line)
    {
        try { ReadPart(sketch, line); }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            throw new FormatException($"{sketch.Name} has a line that cannot be read: {line}. {error.Message}");
        }
    }

    private static void ReadPart(LevelSketch sketch, string line)
    {
        if (line.StartsWith("with ", StringComparison.Ordinal))
            sketch.Extras.AddRange(line[5..].Split(',', StringSplitOptions.TrimEntries));
        else if (Filling.Parse(line) is { } filling) sketch.Filling = filling;
        else if (Grills().Match(line) is { Success: true } grills)
        {
            var places = grills.Groups[4].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            sketch.Grills.AddRange(Line(int.Parse(grills.Groups[1].Value), grills.Groups[2].Value, Number(grills.Groups[3]), places));
        }
        else throw new FormatException("It is neither a filling nor a row of grills");
    }

    /// <param name="at">The height of a row, or the column of an upright line.</param>
    private static IEnumerable<SketchedGrill> Line(int at, string way, float speed, string[] places)
    {
        var grills = Array.ConvertAll(places, static place => place == "-" ? null : SketchedGrill.Parse(place.Split('@')[0]));
        var columns = Columns(grills);
        for (var i = 0; i < grills.Length; i++)
        {
            if (grills[i] is not { } grill) continue;
            var x = places[i].Split('@') is [_, var column] ? int.Parse(column) : columns[i];
            var y = GrillRows * (grills.Length - 1) / 2 - GrillRows * i;
            yield return way switch
            {
                "right" => grill with { X = x, Y = at, Move = CellMoveType.LeftToRight, Speed = speed },
                "left" => grill with { X = x, Y = at, Move = CellMoveType.RightToLeft, Speed = speed },
                "up" => grill with { X = at, Y = y, Move = CellMoveType.Up, Speed = speed },
                "down" => grill with { X = at, Y = y, Move = CellMoveType.Down, Speed = speed },
                "falls" => grill with { X = at, Floor = i, Move = CellMoveType.Falling },
                _ => grill with { X = x, Y = at },
            };
        }
    }

    /// <summary>Centres a row. A free place is as wide as a narrow grill among narrow ones, else as a common one.</summary>
    private static int[] Columns(SketchedGrill?[] grills)
    {
        // An even number of common grills needs a wider step to stand on whole columns.
        var wide = grills.Length % 2 == 0 && !grills.Any(static g => g is { IsNarrow: true }) ? GrillColumns + 1 : GrillColumns;
        var areNarrow = grills.All(static g => g is null or { IsNarrow: true });
        var widths = Array.ConvertAll(grills, grill => grill?.IsNarrow ?? areNarrow ? NarrowColumns : wide);
        return [.. widths.Select((width, i) =>
            (int)MathF.Round(widths.Take(i).Sum() + (width - widths.Sum()) / 2f, MidpointRounding.AwayFromZero))];
    }

    /// <summary>All falling columns begin at one height, such that the floors in sight lie around the board's middle.</summary>
    private static void StandColumnsOnTheFloor(LevelSketch sketch)
    {
        var highest = Math.Min(FloorsInSight - 1, sketch.Grills.Select(static g => g.Floor).DefaultIfEmpty().Max());
        for (var i = 0; i < sketch.Grills.Count; i++)
            if (sketch.Grills[i] is { Move: CellMoveType.Falling } grill)
                sketch.Grills[i] = grill with { Y = GrillRows * grill.Floor - GrillRows * highest / 2 };
    }

    private static float Number(Group text) => text.Success ? float.Parse(text.Value, CultureInfo.InvariantCulture) : 1;

    [GeneratedRegex(@"^(\p{L}\S*): (.+)$")] private static partial Regex Title();
    [GeneratedRegex(@"^\s*\p{L}+\s*\d+\s*:")] private static partial Regex AlmostTitle();
    [GeneratedRegex(@"^(-?\d+)(?: +(right|left|up|down|falls))?(?: +([\d.]+))?:(.+)$")] private static partial Regex Grills();
}
