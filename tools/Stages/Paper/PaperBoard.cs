using System.Text.Json;
using Runtime.Extensions;
using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// A level's board as numbers: what lies where, and what the difficulty puts on it. Games on paper begin with it. Items, rows and grills
/// are named by their place in the lists.
/// </summary>
public sealed class PaperBoard
{
    /// <summary>The food of a golden item.</summary>
    public const int Golden = 0;
    /// <summary>Rows of each grill that are in play, so that boxes may ask for what lies there.</summary>
    public const int RowsInPlay = 3;
    private const int MostChains = 4, ItemsForOrder = 3;
    /// <summary>On a board with so few broad grills the first rows get no ice.</summary>
    private const int FewGrills = 5, FirstRowWithIce = 3;
    private const int FrontRow = 1, BackRow = 2;
    private const int FirstSeed = 1000;

    private readonly List<int> _foods = [], _rowOf = [];
    private readonly List<List<int>> _rows = [];
    private readonly Dictionary<int, PaperCover> _covers = [];
    private RandomSource _dice;

    /// <summary>The food of each item, and the row and grill that it lies in.</summary>
    public int[] Foods { get; }
    public int[] RowOf { get; }
    public int[] GrillOf { get; }
    /// <summary>The items of each row; those of a grill follow each other, from front to back.</summary>
    public int[][] Rows { get; }
    public PaperGrill[] Grills { get; }
    public PaperCover[] Covers { get; }
    /// <summary>All but the golden items.</summary>
    public int FoodCount { get; }
    public bool HasIce { get; }
    public bool HasFoil { get; }
    public bool HasOrders { get; }
    public bool HasLocks { get; }
    public bool Falls { get; }
    public bool Travels { get; }

    public PaperBoard(LevelInfo level, PlannedLevel plan, PaperRules rules)
    {
        var cells = level.CellsOnBoard.Where(static cell => cell.Spots.Any(ItemsInLayerCell.IsFood)).ToList();
        Grills = [.. cells.ConvertAll(cell => AddGrill(cell, cells))];
        FoodCount = _foods.Count(static food => food != Golden);
        Falls = Array.Exists(Grills, static grill => grill.Falls);
        Travels = Array.Exists(Grills, static grill => grill.Travel != null);
        // The board is the same whenever a level is played, and so are the draws by which the game puts golden items on it.
        _dice = new(plan.Number + FirstSeed);
        if (plan.IsOneColor)
            foreach (var _ in _foods.Distinct()) _dice.NextBits(); // they chose the pictures
        if (!Falls)
        {
            HasIce = level.hasIcedItems;
            HasFoil = level.hasFoilItems;
            HasOrders = level.hasOrderedDirariShelves;
            HasLocks = HasOrders || level.numberCellLock > 0;
            Lock(level.numberCellLock, rules);
            Cover(rules);
        }
        PutGoldenItems(plan.GoldenItems);

        Foods = [.. _foods];
        RowOf = [.. _rowOf];
        GrillOf = [.. _rowOf.Select(row => Array.FindIndex(Grills, grill => row < grill.EndRow))];
        Rows = [.. _rows.Select(static row => row.ToArray())];
        Covers = [.. Foods.Select((_, item) => _covers.GetValueOrDefault(item))];
    }

    private PaperGrill AddGrill(CellInfo cell, List<CellInfo> cells)
    {
        var first = _rows.Count;
        foreach (var layer in cell.itemsLayer!)
        {
            if (!layer.items!.Exists(static item => item != ItemsInLayerCell.Vacant)) continue;
            _rows.Add([]);
            foreach (var item in layer.items)
                if (item != ItemsInLayerCell.Vacant) Add(Math.Max(Golden, item), _rows.Count - 1);
        }
        return new(first, _rows.Count, cell)
        {
            Floor = cell.IsFalling ? cells.Count(other => other.IsFalling && other.posX == cell.posX && other.posY < cell.posY) : 0,
            Travel = cell.IsMovingHorizontal || cell.IsMovingVertical ? PaperTravel.Of(cell, cells) : null,
        };
    }

    private void Add(int food, int row)
    {
        _rows[row].Add(_foods.Count);
        _foods.Add(food);
        _rowOf.Add(row);
    }

    /// <summary>One in a front row and one behind it, the others all over the board. Drawn ones count among them.</summary>
    private void PutGoldenItems(int count)
    {
        if (count == 0) return; // the collection is still locked
        var drawn = _rowOf.Where((_, item) => _foods[item] == Golden)
            .Select(row => row - Array.FindLast(Grills, grill => grill.FirstRow <= row)!.FirstRow).ToList();
        count -= drawn.Count;
        var vacant = (
            from depth in Enumerable.Range(0, Grills.Max(static grill => grill.EndRow - grill.FirstRow))
            from grill in Grills
            where !grill.IsNarrow && grill.FirstRow + depth < grill.EndRow && _rows[grill.FirstRow + depth].Count < NormalShelfLayer.Spots
            select (Row: grill.FirstRow + depth, Depth: depth)).ToList();
        for (var depth = 0; depth < 2; depth++)
        {
            var here = vacant.Count(place => place.Depth == depth);
            if (here > 0 && !drawn.Contains(depth)) Put(vacant.FindIndex(place => place.Depth == depth) + _dice.Range(0, here));
        }
        var missing = Math.Min(vacant.Count, count);
        for (var i = 0; i < missing; i++)
        {
            var slice = vacant.Count / (float)missing;
            var from = (int)(slice * i);
            var to = (int)(slice * (i + 1));
            Put(to > from ? _dice.Range(from, to) : from);
        }

        void Put(int place)
        {
            _dice.NextBits(); // for the spot in its row
            Add(Golden, vacant[place].Row);
            vacant.RemoveAt(place);
            count--;
        }
    }

    /// <summary>Chains lie on the first standing grills, and cloths on the next ones.</summary>
    private void Lock(int chains, PaperRules rules)
    {
        var standing = Grills.Where(static grill => grill is { IsNarrow: false, Travel: null }).ToList();
        foreach (var grill in standing.Take(Math.Min(chains, MostChains))) grill.IsChained = true;
        if (!HasOrders) return;
        var most = Threes(Grills.Where(static grill => !grill.IsChained)).Count;
        var wanted = Math.Min(ShareOf(standing.Count, rules.OrderShare), most);
        var covered = standing.Where(static grill => !grill.IsChained).Take(wanted).ToList();
        var foods = Threes(Grills.Where(grill => !grill.IsChained && !covered.Contains(grill)));
        foreach (var (grill, food) in covered.Zip(foods)) grill.Order = food;
    }

    /// <summary>Foods that lie three times in the front rows of these grills.</summary>
    private List<int> Threes(IEnumerable<PaperGrill> grills) =>
        [.. grills.SelectMany(grill => _rows[grill.FirstRow]).Select(item => _foods[item]).Where(static food => food != Golden)
            .GroupBy(static food => food).Where(static group => group.Count() >= ItemsForOrder).Select(static group => group.Key)];

    /// <summary>Ice first, then foil: no row of a grill gets two covers.</summary>
    private void Cover(PaperRules rules)
    {
        if (!HasIce && !HasFoil) return;
        var deepest = Grills.Max(static grill => grill.EndRow - grill.FirstRow);
        var items = (
            from layer in Enumerable.Range(1, deepest)
            from grill in Grills
            where grill.FirstRow + layer <= grill.EndRow && (!grill.IsNarrow || grill.Travel != null)
            from item in _rows[grill.FirstRow + layer - 1]
            where _foods[item] != Golden
            select (Item: item, Grill: grill, Layer: layer)).ToList();
        var taken = new HashSet<(PaperGrill, int)>();
        if (HasIce)
        {
            var from = Grills.Count(static grill => !grill.IsNarrow) <= FewGrills ? FirstRowWithIce : 0;
            var able = items.FindAll(i => i.Layer >= from && i.Layer < i.Grill.EndRow - i.Grill.FirstRow - rules.LastRowsWithoutIce);
            Wear(PaperCover.Ice, able, FrontRow, rules.SeenIce, ShareOf(FoodCount, rules.IceShare));
            items.RemoveAll(i => _covers.ContainsKey(i.Item));
        }
        if (HasFoil) Wear(PaperCover.Foil, items, BackRow, rules.SeenFoil, ShareOf(FoodCount, rules.FoilShare));

        void Wear(PaperCover cover, List<(int Item, PaperGrill Grill, int Layer)> able, int seenLayer, float seenShare, int amount)
        {
            var foods = new HashSet<int>();
            var seen = able.Where(i => i.Layer == seenLayer && Reserve(i)).Take(Math.Max(1, ShareOf(amount, seenShare))).ToList();
            var hidden = able.Where(i => i.Layer > seenLayer && Reserve(i)).OrderBy(static i => i.Layer).ToList();
            _dice = new(ListExtensions.EvenSeed);
            foreach (var (item, _, _) in seen.Concat(hidden.PickEvenly(Math.Max(0, amount - seen.Count), _dice))) _covers[item] = cover;

            bool Reserve((int Item, PaperGrill Grill, int Layer) i) =>
                !taken.Contains((i.Grill, i.Layer)) && foods.Add(_foods[i.Item]) && taken.Add((i.Grill, i.Layer));
        }
    }

    private static int ShareOf(int count, float share) => (int)MathF.Ceiling(share * count);
}

/// <summary>What lies over an item.</summary>
public enum PaperCover : byte { None, Ice, Foil }

/// <summary>A grill of a board on paper.</summary>
public sealed class PaperGrill(int firstRow, int endRow, CellInfo cell)
{
    public int FirstRow => firstRow;
    /// <summary>The first row that is no longer its own.</summary>
    public int EndRow => endRow;
    public int X => cell.posX;
    public int Y => cell.posY;
    public bool IsNarrow { get; } = cell.IsNarrow;
    public bool Falls { get; } = cell.IsFalling;
    /// <summary>In a falling column, from 0 at the foot.</summary>
    public int Floor { get; init; }
    /// <summary>Null for a grill that stands.</summary>
    public PaperTravel? Travel { get; init; }
    public bool IsChained { get; set; }
    /// <summary>The food whose box lifts its cloth; 0 without one.</summary>
    public int Order { get; set; }
}

/// <summary>When a travelling grill is out of sight.</summary>
/// <param name="IsRow">Whether it travels sideways.</param>
/// <param name="Place">How much of a lap it is ahead of the line's end.</param>
/// <param name="Lap">Seconds.</param>
/// <param name="Hidden">Half the share of a lap that it cannot be seen.</param>
public sealed record PaperTravel(bool IsRow, float Place, float Lap, float Hidden)
{
    private const float ColumnStep = 1.16f, RowStep = 1.5f;
    /// <summary>The stretch of a line that a window shows, in world units.</summary>
    private const float SeenAcross = 24.9f, SeenUpright = 23;

    public static PaperTravel Of(CellInfo cell, List<CellInfo> cells)
    {
        var isRow = cell.IsMovingHorizontal;
        var line = cells.FindAll(other => isRow
            ? other.IsMovingHorizontal && other.posY == cell.posY
            : other.IsMovingVertical && other.posX == cell.posX).ConvertAll(PlaceOf);
        var length = line.Max() - line.Min();
        var around = length * line.Count / Math.Max(1, line.Count - 1);
        var isBackwards = cell.moveType is CellMoveType.RightToLeft or CellMoveType.Down;
        var ahead = isBackwards ? PlaceOf(cell) - line.Min() : line.Max() - PlaceOf(cell);
        return new(isRow, ahead / around, around / cell.speed, MathF.Max(0, 1 - (isRow ? SeenAcross : SeenUpright) / around) / 2);

        float PlaceOf(CellInfo other) => isRow ? other.posX * ColumnStep : other.posY * RowStep;
    }

    public bool IsInSight(double time)
    {
        var laps = time / Lap - Place + .5;
        return Math.Abs(laps - Math.Floor(laps) - .5) >= Hidden;
    }
}

/// <summary>What a level's difficulty asks of boxes and covers.</summary>
public sealed class PaperRules
{
    private readonly List<(float From, float Point)> _curve;

    /// <param name="template">The JSON of the difficulty's template.</param>
    public PaperRules(string template)
    {
        using var text = JsonDocument.Parse(template);
        var root = text.RootElement;
        _curve = [.. root.GetProperty("configs")[0].GetProperty("diffCurve").EnumerateArray()
            .Select(static entry => (entry.GetProperty("lppValue").GetSingle(), entry.GetProperty("point").GetSingle()))];
        OrderShare = Number("totalOrderedDirariShelvesRatio");
        FoilShare = Number("totalFoilItemsRatio");
        SeenFoil = Number("visibleFoilItemsRatio");
        IceShare = Number("totalIcedItemsRatio");
        SeenIce = Number("visibleIcedItemsRatio");
        LastRowsWithoutIce = (int)Number("nonIcedBottomLayersAmountPerShelf");

        float Number(string name) => root.GetProperty(name).GetSingle();
    }

    public float OrderShare { get; }
    public float FoilShare { get; }
    /// <summary>The share of the foil that shows at the start.</summary>
    public float SeenFoil { get; }
    public float IceShare { get; }
    public float SeenIce { get; }
    public int LastRowsWithoutIce { get; }

    /// <summary>Moves that a box may cost for each free hole of the tray.</summary>
    public float PointAt(float progress) => _curve.FindLast(entry => entry.From <= progress).Point;
}
