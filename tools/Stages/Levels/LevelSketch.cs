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
    /// <summary>As many as the collection puts golden items into a level at most.</summary>
    public const int LeastGaps = 5;
    /// <summary>A spot that is still to be filled, and one where nothing lies.</summary>
    public const char Open = '?', Empty = '.';
    /// <summary>So many floors of a falling column count as one row of depth.</summary>
    private const int FloorsPerRow = 2;

    public string Name => name;
    public string Idea => idea;
    public Filling Filling { get; set; } = new("");
    public List<SketchedGrill> Grills { get; set; } = [];
    /// <summary>The words of the line "with …".</summary>
    public List<string> Extras { get; } = [];

    /// <summary>Spots that are still to be filled.</summary>
    public int OpenSpots => Grills.Sum(static grill => grill.Rows.Sum(static row => row.Count(static spot => spot == Open)));

    /// <summary>Throws a <see cref="FormatException"/> that says what is wrong with the sketch.</summary>
    public LevelInfo Build()
    {
        var chance = new RandomSource(Filling.Seed);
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
        if (Filling.Spots != "") FillAsWritten(grills);
        else
        {
            if (Filling.HasGaps) LeaveGaps(spots, named.Sum(static food => food.Count()));
            foreach (var ((row, spot, _), food) in spots.Zip(Fill(chance, spots.Count, named))) row[spot] = food;
        }

        var level = new LevelInfo { cells = [.. Grills.Zip(grills, CellOf)] };
        foreach (var extra in Extras) Apply(extra, level);
        return level;
    }

    private void FillAsWritten(List<List<char[]>> grills)
    {
        if (Filling.Spots.Length != OpenSpots)
            throw new FormatException($"{OpenSpots} spots are open, and {Filling.Spots.Length} foods are written for them");
        var foods = new Queue<char>(Filling.Spots);
        foreach (var row in grills.SelectMany(static rows => rows))
            for (var spot = 0; spot < row.Length; spot++)
                if (row[spot] == Open) row[spot] = foods.Dequeue();
    }

    /// <summary>Empties a spot in the front row, one behind it and more further back: so many that the rest makes threes.</summary>
    private static void LeaveGaps(List<(char[] Row, int Spot, int Depth)> spots, int namedItems)
    {
        var count = LeastGaps + (spots.Count + namedItems - LeastGaps) % 3;
        var rows = spots.Where(static s => s.Row.Count(static spot => spot is not (Empty or '*')) == 3)
            .DistinctBy(static s => s.Row).ToList();
        if (rows.Count < count) throw new FormatException($"{count} gaps need as many full rows with an open spot");

        var gaps = rows.DistinctBy(static s => s.Depth).Take(2).ToList();
        var others = rows.Except(gaps).ToList();
        var wanted = count - gaps.Count;
        if (others.Count(static s => s.Depth > 0) >= wanted) others.RemoveAll(static s => s.Depth == 0);
        gaps.AddRange(Enumerable.Range(1, wanted).Select(i => others[i * others.Count / wanted - 1]));
        foreach (var gap in gaps)
        {
            gap.Row[gap.Spot] = Empty;
            spots.Remove(gap);
        }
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

    /// <summary>How a sketch writes what lies in a spot of a level.</summary>
    public static char LetterOf(int item) => item switch
    {
        ItemsInLayerCell.Vacant => Empty,
        ItemsInLayerCell.Golden => '*',
        _ => Letters[item - 1],
    };

    private static int IdOf(char letter) => letter switch
    {
        Empty => ItemsInLayerCell.Vacant,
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
            throw new FormatException($"{count} spots are open, {foods.Count} of them for named foods: the others must make threes");
        if (boxes > 0 && Filling.Foods.Split('/').Contains(""))
            throw new FormatException("Spots are open, and no foods are named to fill them");

        var courses = Filling.Foods.Split('/').Select(course => course.OrderBy(_ => chance.Value).ToList()).ToList();
        for (var i = 0; i < boxes; i++)
        {
            var course = courses[i * courses.Count / boxes];
            foods.AddRange(Enumerable.Repeat(course[i % course.Count], 3));
        }
        var reach = Filling.Mix * Grills.Where(static g => g.Floor < FloorsPerRow).Sum(static g => g.IsNarrow ? 1 : 3);
        return foods.Select((food, i) => (food, place: i + chance.Value * reach))
            .OrderBy(static f => f.place).Select(static f => f.food);
    }
}
