using Engine;

namespace Workbench;

/// <summary>
/// A level as designers draw it: where the grills stand, how deep they are, and which foods must lie where. All other
/// spots are filled here, so that every food comes in threes.
/// </summary>
/// <param name="Foods">Fill the spots that are left open; after a / follow those that come later.</param>
/// <param name="Mix">Over how many rows the three of a kind are spread: 1 keeps them close, 4 hides them well.</param>
/// <param name="Seed">Another one gives another filling.</param>
internal sealed record LevelSketch(string Name, string Idea, string Foods, float Mix, int Seed, IReadOnlyList<SketchedGrill> Grills)
{
    private const char Open = '?';

    public LevelInfo Build()
    {
        var chance = new RandomSource(Seed);
        var rows = Grills.SelectMany(static g => g.Rows.Select((row, depth) => (Row: row.ToCharArray(), Depth: depth, Grill: g))).ToList();
        var spots = rows.SelectMany(static r =>
            Enumerable.Range(0, r.Row.Length).Where(i => r.Row[i] == Open).Select(i => (r.Row, Spot: i, r.Depth)))
            .OrderBy(static s => s.Depth).ThenBy(_ => chance.Value).ToList();
        var foods = Fill(chance, spots.Count, rows.SelectMany(static r => r.Row).Where(char.IsLetter).ToLookup(static c => c));
        foreach (var ((row, spot, _), food) in spots.Zip(foods)) row[spot] = food;

        return new()
        {
            cells = [.. Grills.Select(grill => new CellInfo
            {
                posX = grill.X,
                posY = grill.Y,
                itemsLayer = [.. rows.Where(r => r.Grill == grill)
                    .Select(static r => new ItemsInLayerCell { items = [.. r.Row.Select(SketchBook.IdOf)] })],
            })],
        };
    }

    /// <summary>Foods for so many spots, from front to back. What the sketch names already is made up to threes first.</summary>
    private IEnumerable<char> Fill(RandomSource chance, int count, ILookup<char, char> named)
    {
        var foods = named.SelectMany(static n => Enumerable.Repeat(n.Key, (3 - n.Count() % 3) % 3)).ToList();
        var boxes = (count - foods.Count) / 3;
        if (foods.Count + boxes * 3 != count)
            throw new FormatException(
                $"{count} spots are open, and {foods.Count} of them for named foods: the others must be a multiple of 3");

        var courses = Foods.Split('/').Select(course => course.OrderBy(_ => chance.Value).ToList()).ToList();
        for (var i = 0; i < boxes; i++)
        {
            var course = courses[i * courses.Count / boxes];
            foods.AddRange(Enumerable.Repeat(course[i % course.Count], 3));
        }
        var reach = Mix * Grills.Count * 3;
        return foods.Select((food, i) => (food, place: i + chance.Value * reach)).OrderBy(static f => f.place).Select(static f => f.food);
    }
}

/// <summary>One grill of a sketch; each row of items is three letters, the front one first.</summary>
internal sealed record SketchedGrill(int X, int Y, IReadOnlyList<string> Rows);
