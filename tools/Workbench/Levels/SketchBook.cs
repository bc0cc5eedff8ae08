/*
 * Turns the text of the sketches into LevelSketch objects, line by line. A title opens a sketch,
 * and the filling and grill lines after it belong to that sketch until the next title. Lines
 * before the first title may be prose, but after it an unknown line that is not empty throws.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;

namespace Workbench;

/// <summary>Reads <c>assets/levels/Sketches.txt</c>, whose head explains how levels are drawn.</summary>
internal static partial class SketchBook
{
    /// <summary>The letter of each food, in the order of their ids.</summary>
    private const string Letters = "pcogmbfdlahrxnksiwtuqvez";

    public static string Folder => Path.Combine(Assets.Folder, "levels");

    /// <summary>
    /// Ids start at 1, so p is 1 and c is 2; moving a letter would change the food in the sketches
    /// that use it.
    /// </summary>
    public static int IdOf(char letter) => letter == '.' ? ItemsInLayerCell.Vacant
        : Letters.IndexOf(letter) is >= 0 and var index ? index + 1 : throw new FormatException($"No food has the letter {letter}");

    public static List<LevelSketch> Read()
    {
        var sketches = new List<LevelSketch>();
        // The newest sketch holds this same list, also after the copy by "with", so grills added
        // later still reach it.
        var grills = new List<SketchedGrill>();
        foreach (var line in File.ReadLines(Path.Combine(Folder, "Sketches.txt")))
        {
            if (Title().Match(line) is { Success: true } title)
                sketches.Add(new(title.Groups[1].Value, title.Groups[2].Value, "", 1, 1, grills = []));
            else if (Filling().Match(line) is { Success: true } filling)
                sketches[^1] = sketches[^1] with
                {
                    Foods = filling.Groups[1].Value,
                    Mix = Number(filling.Groups[2]),
                    Seed = (int)Number(filling.Groups[3]),
                };
            else if (Row().Match(line) is { Success: true } row)
                grills.AddRange(
                    Grills(int.Parse(row.Groups[1].Value), row.Groups[2].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries)));
            else if (sketches.Count > 0 && line.Length > 0)
                throw new FormatException($"{sketches[^1].Name} has a line that says nothing: {line}");
        }
        return sketches;
    }

    private static IEnumerable<SketchedGrill> Grills(int y, string[] places)
    {
        int[] columns = places.Length switch { 1 => [0], 2 => [-4, 4], _ => [-7, 0, 7] };
        // Places meet their columns before "-" is dropped, so "3 - 1" leaves the middle empty and
        // puts grills at -7 and 7.
        return places.Zip(columns).Where(static p => p.First != "-")
            .Select(p => new SketchedGrill(p.Second, y, [.. p.First.Split('/').SelectMany(Rows)]));
    }

    /// <summary>
    /// A number stands for that many open rows: "2/p.c" becomes "???", "???" and "p.c".
    /// </summary>
    private static IEnumerable<string> Rows(string part) => int.TryParse(part, out var open) ? Enumerable.Repeat("???", open) : [part];

    private static float Number(Group text) => text.Success ? float.Parse(text.Value, CultureInfo.InvariantCulture) : 1;

    [GeneratedRegex(@"^(\w+): (.+)$")] private static partial Regex Title();
    /// <summary>
    /// Mix and seed may each be missing, and then count as 1, but mix must come first.
    /// </summary>
    [GeneratedRegex(@"^  ([a-z/]+)(?: mix ([\d.]+))?(?: #(\d+))?$")] private static partial Regex Filling();
    [GeneratedRegex(@"^  +(-?\d+):(.+)$")] private static partial Regex Row();
}
