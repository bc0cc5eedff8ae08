namespace Stages;

/// <summary>
/// Tries moves in the head, on what a player sees: boxes, tray, and the open grills' front rows with the ones right behind. What a
/// move is worth includes the best that may follow.
/// </summary>
internal sealed class Foresight
{
    private const int BoxSize = 3;
    private static readonly int s_colors = LevelSketch.Letters.Length;
    /// <summary>Moves that it thinks through after the first.</summary>
    private const int MovesAhead = 2;
    /// <summary>Golden items, and what lies in foil or ice behind the front row.</summary>
    public const int Unknown = 0;
    /// <summary>Ice in the front row. Nothing comes forward before it is gone.</summary>
    public const int Frozen = -1;
    /// <summary>The share of the free holes that boxes mostly take until they are full.</summary>
    private const float UsualEffort = .8f, MostEffort = 3;

    // What things are worth, in free holes of the tray.
    private const float Served = .5f, SomethingNew = .9f, NothingBehind = -.5f, Mate = .2f, Lost = -12;

    /// <param name="LeadsOn">More lies behind than is seen.</param>
    public sealed record Grill(int[] Front, int[] Back, bool LeadsOn)
    {
        public bool CanBeCleared => Front.Length > 0 && !Front.Contains(Frozen);
    }

    private readonly Grill[] _grills;
    /// <summary>By colour: open holes of boxes, and foods in the tray.</summary>
    private readonly int[] _holes, _tray;
    private int _free;
    private float _gain;
    private bool _isLost;

    /// <param name="grills">The open ones; of falling ones the lowest come first.</param>
    /// <param name="boxes">Each open box's colour and free holes.</param>
    /// <param name="tray">The colours that wait there.</param>
    public Foresight(IEnumerable<Grill> grills, IEnumerable<(int Color, int Holes)> boxes, IEnumerable<int> tray, int freeHoles)
    {
        _grills = [.. grills];
        _holes = new int[s_colors + 1];
        _tray = new int[s_colors + 1];
        _free = freeHoles;
        foreach (var (color, holes) in boxes) _holes[color] += holes;
        foreach (var color in tray) _tray[color]++;
    }

    private Foresight(Foresight board)
    {
        _grills = [.. board._grills];
        _holes = [.. board._holes];
        _tray = [.. board._tray];
        _free = board._free;
        _gain = board._gain;
        _isLost = board._isLost;
    }

    /// <summary>The move that is worth most. Chance decides between equally good ones: else all games of a level could be one.</summary>
    public static T ChooseBest<T, TWorth>(IEnumerable<T> moves, Func<T, TWorth> worth, RandomSource chance)
    {
        var best = moves.GroupBy(worth).MaxBy(static equal => equal.Key)!.ToList();
        return best[chance.Range(0, best.Count)];
    }

    /// <summary>What it is worth to give a box this food from a grill's front row.</summary>
    public float Take(int grill, int color)
    {
        var board = new Foresight(this);
        board.TakeFrom(grill, color);
        board.ServeAll();
        return Round(board.Worth(MovesAhead));
    }

    /// <summary>What it is worth to empty a grill's front row.</summary>
    public float Clear(int grill) => _grills[grill].CanBeCleared ? Round(After(grill).Worth(MovesAhead)) : float.NegativeInfinity;

    /// <summary>Equally good moves may add up in another order, and then differ in their last digits.</summary>
    private static float Round(float worth) => MathF.Round(worth, 3);

    private Foresight After(int cleared)
    {
        var board = new Foresight(this);
        foreach (var food in _grills[cleared].Front) board.TakeFrom(cleared, food);
        board.ServeAll();
        return board;
    }

    private float Worth(int movesAhead)
    {
        if (_isLost) return Lost;
        var worth = _gain + _free;
        for (var color = 1; color <= s_colors; color++)
            if (_tray[color] > 0) worth += Mate * Math.Min(BoxSize, _tray[color] + InFront(color));
        if (movesAhead == 0) return worth;
        for (var grill = 0; grill < _grills.Length; grill++)
            if (_grills[grill].CanBeCleared) worth = MathF.Max(worth, After(grill).Worth(movesAhead - 1));
        return worth;
    }

    /// <summary>A food leaves the front row, for a box or for the tray. The row behind comes forward when it was the last.</summary>
    private void TakeFrom(int index, int food)
    {
        var grill = _grills[index];
        var front = grill.Front.ToList();
        front.Remove(food);
        _grills[index] = grill with { Front = [.. front] };
        if (food != Unknown) Place(food);
        if (front.Count > 0) return;
        if (grill.Back.Length == 0) _gain += grill.LeadsOn ? SomethingNew : NothingBehind;
        _grills[index] = grill with { Front = grill.Back, Back = [] };
    }

    private void Place(int food)
    {
        if (_holes[food] > 0)
        {
            _gain += Served;
            _holes[food]--;
            if (_holes[food] == 0) ExpectBox();
        }
        else
        {
            _tray[food]++;
            _free--;
            _isLost |= _free <= 0;
        }
    }

    /// <summary>Gives boxes what they want, until nothing fits.</summary>
    private void ServeAll()
    {
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            var wanted = Array.Find(_grills[grill].Front, food => food > Unknown && _holes[food] > 0);
            if (wanted == Unknown) continue;
            TakeFrom(grill, wanted);
            grill = -1;
        }
    }

    /// <summary>The next box asks for what takes about the usual effort, and gets what waits in the tray.</summary>
    private void ExpectBox()
    {
        int?[] effort = [.. Enumerable.Range(0, _holes.Length).Select(Effort)];
        var colors = Enumerable.Range(1, s_colors).ToLookup(color => _holes[color] > 0);
        var asked = colors[true].Sum(color => Math.Min(effort[color] ?? 0, _free));
        var usual = Math.Clamp(UsualEffort * _free - asked, 0, MostEffort);
        var next = colors[false].Where(color => effort[color] != null)
            .DefaultIfEmpty(Unknown).MinBy(color => (MathF.Abs((effort[color] ?? 0) - usual), effort[color]));
        if (next == Unknown) return;
        var waiting = Math.Min(BoxSize, _tray[next]);
        _tray[next] -= waiting;
        _free += waiting;
        _gain += waiting * Served;
        _holes[next] = BoxSize - waiting;
        if (waiting == BoxSize) ExpectBox();
    }

    /// <summary>Unwanted foods that lie before the nearest three of a colour. Null when no three are seen.</summary>
    private int? Effort(int color)
    {
        var missing = BoxSize - _tray[color] - InFront(color);
        var effort = 0;
        foreach (var grill in _grills.Where(grill => grill.CanBeCleared && grill.Back.Contains(color)).OrderBy(Price))
        {
            if (missing <= 0) break;
            effort += Price(grill);
            missing -= grill.Back.Count(food => food == color);
        }
        return missing > 0 ? null : effort;

        int Price(Grill grill) => grill.Front.Count(food => food != color && _holes[food] == 0);
    }

    private int InFront(int color) => _grills.Sum(grill => grill.Front.Count(food => food == color));
}
