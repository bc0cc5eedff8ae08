using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// A level as designers draw it: where the grills stand, how deep they are, and which foods must lie where. All other
/// spots are filled here, so that every food comes in threes.
/// </summary>
public sealed class LevelSketch(string name, string idea)
{
    /// <summary>The letter of each food, in the order of their ids.</summary>
    public const string Letters = "pcogmbfdlahrxnksiwtuqvez";
    private const char Open = '?';
    /// <summary>So many floors of a falling column count as one row of depth.</summary>
    private const int FloorsPerRow = 2;

    public string Name => name;
    public string Idea => idea;
    /// <summary>Fill the spots that are left open; after a / follow those that come later.</summary>
    public string Foods { get; set; } = "";
    /// <summary>Over how many rows the three of a kind are spread: 1 keeps them close, 4 hides them well.</summary>
    public float Mix { get; set; } = 1;
    /// <summary>Another one gives another filling.</summary>
    public int Seed { get; set; } = 1;
    public List<SketchedGrill> Grills { get; } = [];
    /// <summary>The words of the line "with …".</summary>
    public List<string> Extras { get; } = [];

    /// <summary>Spots that are still to be filled.</summary>
    public int OpenSpots => Grills.Sum(static grill => grill.Rows.Sum(static row => row.Count(static spot => spot == Open)));

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong with the sketch.</summary>
    public LevelInfo Build()
    {
        var chance = new RandomSource(Seed);
        var grills = Grills.ConvertAll(static grill => grill.Rows.Select(static row => row.ToCharArray()).ToList());
        var spots = (
            from index in Enumerable.Range(0, Grills.Count)
            from depth in Enumerable.Range(0, grills[index].Count)
            let row = grills[index][depth]
            from spot in Enumerable.Range(0, row.Length)
            where row[spot] == Open
            select (Row: row, Spot: spot, Depth: depth + Grills[index].Floor / FloorsPerRow))
            .OrderBy(static s => s.Depth).ThenBy(_ => chance.Value).ToList();
        var named = grills.SelectMany(static rows => rows).SelectMany(static row => row).Where(char.IsLetter).ToLookup(static c => c);
        foreach (var ((row, spot, _), food) in spots.Zip(Fill(chance, spots.Count, named))) row[spot] = food;

        var level = new LevelInfo { cells = [.. Grills.Zip(grills, CellOf)] };
        foreach (var extra in Extras) Apply(extra, level);
        return level;
    }

    private static CellInfo CellOf(SketchedGrill grill, List<char[]> rows) => new()
    {
        posX = grill.X,
        posY = grill.Y,
        cellType = grill.Kind,
        moveType = grill.Move,
        speed = grill.Speed,
        itemsLayer = rows.ConvertAll(static row => new ItemsInLayerCell { items = [.. row.Select(IdOf)] }),
    };

    private static int IdOf(char letter) => letter switch
    {
        '.' => ItemsInLayerCell.Vacant,
        '*' => ItemsInLayerCell.Golden,
        _ => Letters.Contains(letter) ? Letters.IndexOf(letter) + 1 : throw new FormatException($"No food has the letter {letter}"),
    };

    private static void Apply(string extra, LevelInfo level)
    {
        ref var layout = ref level.hollberdJamLevelInfo;
        switch (extra.Split(' '))
        {
            case [var count, "chain" or "chains"] when int.TryParse(count, out level.numberCellLock): break;
            case ["orders"]: level.hasOrderedDirariShelves = true; break;
            case ["ice"]: level.hasIcedItems = true; break;
            case ["foil"]: level.hasFoilItems = true; break;
            case ["loop", "belt"]: layout.cacheLayoutMode = CacheLayoutMode.RectConveyorBelt; break;
            case ["line", "belt"]: layout.cacheLayoutMode = CacheLayoutMode.HorizontalLineConveyorBelt; break;
            case ["half", "belt"]: layout.cacheLayoutMode = CacheLayoutMode.HalfRectConveyorBelt; break;
            case ["jam"]: layout.isHollberdJamLevel = true; break;
            default: throw new FormatException($"A level cannot be with \"{extra}\"");
        }
    }

    /// <summary>Foods for so many spots, from front to back. What the sketch names already is made up to threes first.</summary>
    private IEnumerable<char> Fill(RandomSource chance, int count, ILookup<char, char> named)
    {
        var foods = named.SelectMany(static n => Enumerable.Repeat(n.Key, (3 - n.Count() % 3) % 3)).ToList();
        var boxes = (count - foods.Count) / 3;
        if (boxes < 0 || foods.Count + boxes * 3 != count)
            throw new FormatException(
                $"{count} spots are open, and {foods.Count} of them for named foods: the others must be a multiple of 3");
        if (boxes > 0 && Foods.Split('/').Contains("")) throw new FormatException("Spots are open, and no foods are named to fill them");

        var courses = Foods.Split('/').Select(course => course.OrderBy(_ => chance.Value).ToList()).ToList();
        for (var i = 0; i < boxes; i++)
        {
            var course = courses[i * courses.Count / boxes];
            foods.AddRange(Enumerable.Repeat(course[i % course.Count], 3));
        }
        var reach = Mix * Grills.Where(static g => g.Floor < FloorsPerRow).Sum(static g => g.IsNarrow ? 1 : 3);
        return foods.Select((food, i) => (food, place: i + chance.Value * reach)).OrderBy(static f => f.place).Select(static f => f.food);
    }
}
