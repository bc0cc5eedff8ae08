using Engine;
using Runtime.Gameplay;
using Stages;

namespace Workbench;

/// <summary>
/// A sketch with all its spots filled, which can be changed a little. What the sketch names stays where it is, and so does the shape of
/// the front rows: that is what players see first.
/// </summary>
internal sealed class LevelDraft
{
    private const int MostRows = 9, LeastRows = 3, MostChanges = 3;
    /// <summary>Nobody sees what waits in a narrow grill.</summary>
    private const int MostNarrowRows = 5;
    // The share of each kind of change; the others exchange two foods.
    private const float Cuts = .08f, Moves = .3f, Turns = .08f, Others = .07f;
    /// <summary>The share of changes that take a row to another grill, where they may.</summary>
    private const float RowMoves = .1f;

    private readonly List<List<DraftRow>> _grills;

    private LevelDraft(List<List<DraftRow>> grills) => _grills = grills;

    public static LevelDraft Of(LevelSketch sketch)
    {
        var cells = sketch.Build().cells;
        return new([.. sketch.Grills.Zip(cells, static (grill, cell) => grill.Rows.Zip(cell.itemsLayer!).Select(Draw).ToList())]);

        static DraftRow Draw((string Drawn, ItemsInLayerCell Layer) row, int depth) => new(
            [.. row.Layer.items!.Select(LevelSketch.LetterOf)],
            [.. row.Drawn.Select(spot => spot != LevelSketch.Open && (spot != LevelSketch.Empty || depth == 0))]);
    }

    /// <summary>Foods with their number.</summary>
    public Dictionary<char, int> Foods => _grills.SelectMany(static grill => grill).SelectMany(static row => row.Foods)
        .CountBy(static food => food).ToDictionary();

    /// <summary>Leaves what names no food open, and writes beside it what lies there.</summary>
    public LevelInfo WriteTo(LevelSketch sketch)
    {
        var drawn = _grills.ConvertAll(static grill => grill.ConvertAll(static row => row.Sketch));
        sketch.Grills = [.. sketch.Grills.Zip(drawn, static (grill, rows) => grill with { Rows = rows })];
        var foods = Foods;
        var known = (sketch.Filling.Foods + sketch.Filling.Spares).Where(char.IsLetter).Union(foods.Keys).ToLookup(foods.ContainsKey);
        sketch.Filling = new(string.Concat(known[true]))
        {
            Spares = string.Concat(known[false]),
            Spots = string.Concat(_grills.SelectMany(static grill => grill).Select(static row => row.OpenFoods)),
        };
        return sketch.Build();
    }

    /// <summary>Something a little different.</summary>
    /// <param name="foods">Those that may come into the level.</param>
    /// <param name="movesRows">Whether rows may also go from deep grills to shallow ones.</param>
    public LevelDraft Change(RandomSource chance, string foods, bool movesRows)
    {
        var draft = new LevelDraft(_grills.ConvertAll(static grill => grill.ConvertAll(static row => row.Copy())));
        for (var changes = chance.Range(1, MostChanges + 1); changes > 0; changes--)
        {
            if (movesRows && chance.Value < RowMoves)
            {
                draft.MoveRow(chance);
                continue;
            }
            var kind = chance.Value;
            if ((kind -= Cuts) < 0) draft.CutRow(chance);
            else if ((kind -= Moves) < 0) draft.MoveFood(chance);
            else if ((kind -= Turns) < 0) draft.TurnRows(chance);
            else if (kind < Others) draft.ReplaceThree(chance, foods);
            else draft.SwapFoods(chance);
        }
        return draft;
    }

    private static T Any<T>(IReadOnlyList<T> list, RandomSource chance) => list[chance.Range(0, list.Count)];

    private List<(DraftRow Row, int Spot)> OpenSpots(bool withFood, int firstRow = 0) =>
    [
        .. from grill in _grills
           from row in grill.Skip(firstRow)
           from spot in Enumerable.Range(0, row.Spots.Length)
           where !row.IsFixed[spot] && row.HasFood(spot) == withFood
           select (row, spot),
    ];

    private void SwapFoods(RandomSource chance)
    {
        var foods = OpenSpots(withFood: true);
        if (foods.Count == 0) return;
        var (row, spot) = Any(foods, chance);
        var (other, place) = Any(foods, chance);
        (row.Spots[spot], other.Spots[place]) = (other.Spots[place], row.Spots[spot]);
    }

    /// <summary>A food goes to another row behind the front ones. No row is emptied.</summary>
    private void MoveFood(RandomSource chance)
    {
        var foods = OpenSpots(withFood: true, firstRow: 1).FindAll(static place => place.Row.Foods.Count() > 1);
        var free = OpenSpots(withFood: false, firstRow: 1);
        if (foods.Count == 0 || free.Count == 0) return;
        var (row, spot) = Any(foods, chance);
        var (other, place) = Any(free, chance);
        if (row == other) return;
        (row.Spots[spot], other.Spots[place]) = (other.Spots[place], row.Spots[spot]);
    }

    private void TurnRows(RandomSource chance)
    {
        var grill = Any(_grills, chance);
        var rows = Enumerable.Range(1, grill.Count - 1).Where(row => grill[row].IsOpen).ToList();
        if (rows.Count < 2) return;
        var one = Any(rows, chance);
        var other = Any(rows, chance);
        (grill[one], grill[other]) = (grill[other], grill[one]);
    }

    /// <summary>A thick row becomes two, or two thin ones become one.</summary>
    private void CutRow(RandomSource chance)
    {
        var grill = Any(_grills, chance);
        if (grill.Count < 2 || grill[0].Spots.Length < NormalShelfLayer.Spots) return;
        var at = chance.Range(1, grill.Count);
        var foods = grill[at].Foods.ToList();
        if (!grill[at].IsOpen) return;
        if (chance.Value < .5f)
        {
            if (foods.Count < 2 || grill.Count >= MostRows) return;
            var cut = chance.Range(1, foods.Count);
            grill[at] = DraftRow.Of(foods[cut..], chance);
            grill.Insert(at, DraftRow.Of(foods[..cut], chance));
        }
        else if (at + 1 < grill.Count && grill.Count > LeastRows && grill[at + 1].IsOpen)
        {
            foods.AddRange(grill[at + 1].Foods);
            if (foods.Count > NormalShelfLayer.Spots) return;
            grill[at] = DraftRow.Of(foods, chance);
            grill.RemoveAt(at + 1);
        }
    }

    /// <summary>
    /// A row goes from a deep grill to a shallower one; a narrow grill takes one food of it. Front rows stay, and so does all up to the
    /// last drawn food.
    /// </summary>
    private void MoveRow(RandomSource chance)
    {
        var to = Any(_grills, chance);
        var spots = to[0].Spots.Length;
        if (spots < NormalShelfLayer.Spots && to.Count >= MostNarrowRows) return;
        var deeper = _grills.FindAll(grill => grill.Count > Math.Max(LeastRows, to.Count) && FirstOpen(grill) < grill.Count);
        if (deeper.Count == 0) return;
        var from = Any(deeper, chance);
        var at = chance.Range(FirstOpen(from), from.Count);
        var foods = from[at].Foods.ToList();
        to.Insert(chance.Range(FirstOpen(to), to.Count + 1), DraftRow.Of([.. foods.Take(spots)], chance, spots));
        if (foods.Count > spots) from[at] = DraftRow.Of(foods[spots..], chance);
        else from.RemoveAt(at);

        static int FirstOpen(List<DraftRow> grill) => Math.Max(0, grill.FindLastIndex(static row => !row.IsOpen)) + 1;
    }

    /// <summary>Three of a kind become another.</summary>
    private void ReplaceThree(RandomSource chance, string foods)
    {
        var groups = OpenSpots(withFood: true).GroupBy(static place => place.Row.Spots[place.Spot])
            .Where(static food => food.Count() >= 3).ToList();
        if (groups.Count == 0) return;
        var next = Any(foods.ToList(), chance);
        foreach (var (row, spot) in Any(groups, chance).OrderBy(_ => chance.NextBits()).Take(3).ToList()) row.Spots[spot] = next;
    }
}

/// <summary>A row of a draft.</summary>
/// <param name="IsFixed">Which of its spots are as they were drawn.</param>
internal sealed record DraftRow(char[] Spots, bool[] IsFixed)
{
    public static DraftRow Of(IReadOnlyList<char> foods, RandomSource chance, int spots = NormalShelfLayer.Spots)
    {
        var empty = Enumerable.Repeat(LevelSketch.Empty, spots - foods.Count);
        return new([.. foods.Concat(empty).OrderBy(_ => chance.NextBits())], new bool[spots]);
    }

    public IEnumerable<char> Foods => Spots.Where(char.IsLetter);
    public bool HasFood(int spot) => char.IsLetter(Spots[spot]);
    public bool IsOpen => !Array.Exists(IsFixed, static spot => spot);
    public string Sketch => string.Concat(Spots.Select((food, spot) => IsFixed[spot] || !char.IsLetter(food) ? food : LevelSketch.Open));
    public string OpenFoods => string.Concat(Spots.Where((food, spot) => !IsFixed[spot] && char.IsLetter(food)));

    public DraftRow Copy() => this with { Spots = [.. Spots] };
}
