/*
 * Simulates a level on a clock that jumps from event to event. The constructor sets up the state
 * by item, row and grill. RunTo carries out what falls due in order of time: Go takes a box to its
 * next state, Unlock frees a grill. Tap makes a move: it sends the food to a box or the tray,
 * which also loosens a chain, and lets MoveUp bring the next row forward. The clock moves only in
 * RunTo, so a caller runs it to the moment of the tap first.
 */
using Runtime.Gameplay;

namespace Stages;

/// <summary>
/// A game by the game's rules, without scene, sounds or frames: thousands go by in a second. It knows when boxes close and come, when
/// locks open and where travelling grills are. Whoever changes a rule of the board changes it here too; a test compares the two.
/// </summary>
public sealed partial class PaperGame
{
    private const int Kinds = 25, BoxSize = 3, Holes = 5;
    private const int IceHits = 3;
    /// <summary>Floors of a falling column above this one are out of reach.</summary>
    private const int HighestFloor = 6;
    // Seconds: a food flies, a lid falls, the box leaves, the next one comes, a lock opens.
    private const float Flight = .7f, Lid = .22f, Leaving = .8f, Arrival = .45f, Opening = 1, Hammering = 4, Waving = 1;
    private const int ItemsPerTool = 9;
    /// <summary>The progress at which the player earns one more rescue, in percent.</summary>
    private const int EarliestRescue = 20, LatestRescue = 70;

    private enum Place : byte { OnGrill, InTray, InBox, Gone }

    private readonly PaperBoard _board;
    private readonly PaperRules _rules;
    private readonly RandomSource _chance;
    private readonly PaperGrill[] _grills;

    // By item.
    private readonly int[] _food, _iceLeft, _order;
    private readonly PaperCover[] _cover;
    private readonly Place[] _place;
    private readonly bool[] _isInPlay;
    // By row: items that are left.
    private readonly int[] _inRow;
    // By grill. A lock that opens is still a lock.
    private readonly int[] _front, _onGrill, _floor, _turns, _cloth, _rowsInPlay;
    /// <summary>
    /// Zero means that no opening is under way; anything above is the time at which RunTo calls
    /// Unlock.
    /// </summary>
    private readonly double[] _opensAt;

    private readonly PaperBox[] _boxes = [new(), new()];
    private readonly List<int> _tray = [];
    private double _now;
    private int _itemsLeft, _moved, _ordered;

    /// <param name="hasStreak">Three hammers and three wands act first.</param>
    public PaperGame(PaperBoard board, PaperRules rules, int seed, bool hasStreak)
    {
        _board = board;
        _rules = rules;
        _chance = new(seed);
        _grills = board.Grills;
        // Foods and covers are copied, so what Wave, MoveUp and CrackIce change stays within this
        // game.
        _food = [.. board.Foods];
        _cover = [.. board.Covers];
        _iceLeft = new int[_food.Length];
        Array.Fill(_iceLeft, IceHits);
        _order = new int[_food.Length];
        _place = new Place[_food.Length];
        _isInPlay = new bool[_food.Length];
        _inRow = Array.ConvertAll(board.Rows, static row => row.Length);
        _front = Array.ConvertAll(_grills, static grill => grill.FirstRow);
        _onGrill = Array.ConvertAll(_grills, grill => _inRow[grill.FirstRow..grill.EndRow].Sum());
        _floor = Array.ConvertAll(_grills, static grill => grill.Floor);
        _turns = Array.ConvertAll(_grills, static grill => grill.IsChained ? NormalShelf.CHAIN_LOCK_TURNS : 0);
        _cloth = Array.ConvertAll(_grills, static grill => grill.Order);
        _opensAt = new double[_grills.Length];
        _rowsInPlay = new int[_grills.Length];
        Array.Fill(_rowsInPlay, PaperBoard.RowsInPlay);
        _itemsLeft = _food.Length;
        _rescuePoint = _chance.Range(EarliestRescue, LatestRescue);

        // Goes by waves and not by grills, so the first rows of all grills get lower numbers in
        // _order than any second row.
        for (var wave = 0; wave < PaperBoard.RowsInPlay; wave++)
            foreach (var grill in _grills)
                if (grill.FirstRow + wave < grill.EndRow) BringIntoPlay(grill.FirstRow + wave);
        CallBoxes();
        foreach (var box in _boxes)
            if (box.State == PaperBoxState.Arriving) box.State = PaperBoxState.Open; // the first ones stand already
        if (!hasStreak) return;
        Hammer();
        Wave();
    }

    private float Progress => _moved * 100f / _board.FoodCount;
    private int FreeHoles => Holes - _tray.Count;
    private bool IsLocked(int grill) => _board.HasLocks && (_turns[grill] > 0 || _cloth[grill] > 0 || _opensAt[grill] > 0);
    /// <summary>
    /// Also makes sure that _front still points at a row of the grill, so callers test this before
    /// they read that row.
    /// </summary>
    private bool IsOpen(int grill) => !IsLocked(grill) && _front[grill] < _grills[grill].EndRow && _floor[grill] <= HighestFloor;

    /// <summary>The row in front, or the one that shows behind it; −1 without one. A locked grill has no front row.</summary>
    private int FindRow(int grill, bool isBack)
    {
        var isLocked = IsLocked(grill);
        if (isLocked && !isBack) return -1;
        // An open grill passes over its first row with food, as that is the front one. With 2, 0
        // and 3 items left in its rows the back row is the third; on a locked grill it is the
        // first.
        var skips = isBack && !isLocked;
        for (var row = _front[grill]; row < _grills[grill].EndRow; row++)
        {
            if (_inRow[row] == 0) continue;
            if (!skips) return row;
            skips = false;
        }
        return -1;
    }

    private int FindBackRow(int grill) => _grills[grill].IsNarrow ? -1 : FindRow(grill, isBack: true);

    private void BringIntoPlay(int row)
    {
        foreach (var item in _board.Rows[row])
        {
            // MoveUp offers the same rows repeatedly, and an item must keep its first number.
            if (_isInPlay[item]) continue;
            _isInPlay[item] = true;
            _order[item] = _ordered++;
        }
    }

    // What happens by itself.

    private double NextEvent
    {
        get
        {
            // This value is returned when nothing will change by itself, which Play takes as the
            // end if the tray is full.
            var next = double.MaxValue;
            foreach (var box in _boxes)
                if (box.State is not (PaperBoxState.None or PaperBoxState.Open)) next = Math.Min(next, box.Time);
            if (_board.HasLocks)
                foreach (var time in _opensAt)
                    if (time > 0) next = Math.Min(next, time);
            return next;
        }
    }

    private void RunTo(double time)
    {
        // NextEvent is asked anew each round, because one event can set off another within the
        // same span. A handler has to clear or move the time it was called for, or the loop never
        // ends. At equal times boxes go before locks.
        for (var next = NextEvent; next <= time; next = NextEvent)
        {
            _now = Math.Max(_now, next);
            if (_boxes[0].IsDue(next)) Go(_boxes[0]);
            else if (_boxes[1].IsDue(next)) Go(_boxes[1]);
            else Unlock(Array.IndexOf(_opensAt, next));
        }
        // A time that has passed already leaves the clock as it is.
        _now = Math.Max(_now, time);
    }

    private void Go(PaperBox box)
    {
        switch (box.State)
        {
            case PaperBoxState.Arriving:
                box.State = PaperBoxState.Open;
                for (var i = 0; i < _tray.Count; i++)
                {
                    var item = _tray[i];
                    if (FindBox(_food[item]) is not { } home) continue;
                    // The index steps back because the next food slides into the gap. Once the box
                    // is full FindBox no longer gives it, so surplus foods of its kind stay in the
                    // tray.
                    _tray.RemoveAt(i--);
                    PutInto(home, item);
                }
                break;
            case PaperBoxState.Full:
                box.State = PaperBoxState.Closed;
                // Reckoned from the due time: a box filled at 10 is Full until 10.92 and Closed
                // until 11.72.
                box.Time += Leaving;
                CrackIce();
                // A grill that is opening already keeps its time, so a second box of the same food
                // does not put it off.
                for (var grill = 0; grill < _grills.Length; grill++)
                    if (_cloth[grill] == box.Food && _opensAt[grill] == 0) _opensAt[grill] = _now + Opening;
                break;
            case PaperBoxState.Closed:
                box.State = PaperBoxState.None;
                CallBoxes();
                break;
        }
    }

    /// <summary>
    /// Runs once for each box that closes, so ice takes three boxes to go. Only front rows of open
    /// grills are hit; ice further back or behind a lock stays whole.
    /// </summary>
    private void CrackIce()
    {
        if (!_board.HasIce) return;
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            if (!IsOpen(grill)) continue;
            foreach (var item in _board.Rows[_front[grill]])
                if (IsIced(item) && --_iceLeft[item] == 0) _cover[item] = PaperCover.None;
        }
    }

    private void Unlock(int grill)
    {
        // The locks have to go before MoveUp, which does not advance the front of a locked grill.
        _opensAt[grill] = 0;
        _turns[grill] = 0;
        _cloth[grill] = 0;
        _rowsInPlay[grill] = PaperBoard.RowsInPlay + 1;
        MoveUp(grill);
        CallBoxes();
    }

    private bool IsIced(int item) => _cover[item] == PaperCover.Ice && _place[item] == Place.OnGrill;

    // Moves.

    /// <summary>A box takes the food, or the tray. A golden item goes by itself.</summary>
    private void Tap(int item)
    {
        // The counts must fall first, since MoveUp reads them to see whether the row is empty. The
        // caller sees to it that the tray has a free hole.
        Leave(item);
        if (FindBox(_food[item]) is { } box) PutInto(box, item);
        else if (_food[item] != PaperBoard.Golden)
        {
            _place[item] = Place.InTray;
            _tray.Add(item);
            LoosenChain();
        }
        MoveUp(_board.GrillOf[item]);
    }

    /// <summary>
    /// Gone stands unless the caller then sets InTray or InBox. Foods in the tray are no longer in
    /// _itemsLeft, which is why Play tests both.
    /// </summary>
    private void Leave(int item)
    {
        _place[item] = Place.Gone;
        _inRow[_board.RowOf[item]]--;
        _onGrill[_board.GrillOf[item]]--;
        _itemsLeft--;
    }

    private PaperBox? FindBox(int food)
    {
        foreach (var box in _boxes)
            if (box.State == PaperBoxState.Open && box.Food == food && box.Filled < box.Size) return box;
        return null;
    }

    /// <summary>
    /// Takes foods from grill and tray alike, so the caller must remove them there beforehand. The
    /// last food makes the box Full at once, and FindBox passes over it although the lid is still
    /// to fall.
    /// </summary>
    private void PutInto(PaperBox box, int item)
    {
        _place[item] = Place.InBox;
        _moved++;
        box.Filled++;
        if (box.Filled == box.Size)
        {
            box.State = PaperBoxState.Full;
            box.Time = _now + Flight + Lid;
        }
        LoosenChain();
    }

    /// <summary>Each pick counts for the first chain that is left.</summary>
    private void LoosenChain()
    {
        if (_board.HasLocks)
        {
            var grill = Array.FindIndex(_turns, static turns => turns > 0);
            // A chain on its last turn keeps that turn until Unlock. It therefore stays the first
            // one found, and picks made while it opens do not pass to the next chain.
            if (grill >= 0 && _opensAt[grill] == 0)
            {
                if (_turns[grill] > 1) _turns[grill]--;
                else _opensAt[grill] = _now + Opening;
            }
        }
        // With 60 foods and a point of 45 the rescue comes at the 27th. The point then goes out of
        // reach, so it comes once.
        if (Progress < _rescuePoint) return;
        _rescuePoint = float.MaxValue;
        _rescues++;
    }

    /// <summary>The next row comes forward once the front one is empty, and another comes into play.</summary>
    private void MoveUp(int grill)
    {
        var end = _grills[grill].EndRow;
        // Hammers can empty a grill that is still locked. Its locks then go at once, and no Unlock
        // follows for it.
        if (_onGrill[grill] == 0)
        {
            _turns[grill] = 0;
            _cloth[grill] = 0;
            _opensAt[grill] = 0;
        }
        if (!IsLocked(grill))
        {
            // A grill that was finished earlier stops here; otherwise its column would drop a
            // second time.
            if (_front[grill] == end) return;
            while (_front[grill] < end && _inRow[_front[grill]] == 0) _front[grill]++;
            if (_front[grill] == end)
            {
                if (_grills[grill].Falls) DropColumn(grill);
                return;
            }
            foreach (var item in _board.Rows[_front[grill]])
                if (_cover[item] == PaperCover.Foil) _cover[item] = PaperCover.None;
        }
        var wanted = _rowsInPlay[grill];
        // Counts from the front row, and only rows that still hold food use up the number.
        for (var row = _front[grill]; row < end && wanted > 0; row++)
        {
            if (_inRow[row] == 0) continue;
            BringIntoPlay(row);
            wanted--;
        }
    }

    private void DropColumn(int cleared)
    {
        // Clearing floor 5 under floors 6 and 7 lowers these to 5 and 6, which brings the upper
        // one within HighestFloor. CallBoxes follows because the foods in reach may have changed.
        for (var grill = 0; grill < _grills.Length; grill++)
            if (_grills[grill].Falls && _grills[grill].X == _grills[cleared].X && _floor[grill] > _floor[cleared]) _floor[grill]--;
        CallBoxes();
    }

    // What a full win streak gives.

    /// <summary>Three hammers: foods that no box wants, whole groups of a kind, from the second rows first.</summary>
    private void Hammer()
    {
        var struck = Choose(isBack: true, ItemsPerTool);
        struck.AddRange(Choose(isBack: false, ItemsPerTool - struck.Count));
        // All items leave before any grill moves up, so MoveUp sees the final counts and runs once
        // for each grill.
        foreach (var item in struck)
        {
            Leave(item);
            _cover[item] = PaperCover.None;
            _moved++;
        }
        foreach (var grill in struck.Select(item => _board.GrillOf[item]).Distinct()) MoveUp(grill);
        foreach (var _ in struck) LoosenChain();
        RunTo(_now + Hammering);
        CallBoxes();
        RunTo(_now + Waving);

        List<int> Choose(bool isBack, int count)
        {
            var able = Unwanted(isBack).FindAll(item => _food[item] != PaperBoard.Golden);
            // Kinds are shuffled as groups and then cut off: of groups of 3, 4 and 3 with room for
            // 9, the last loses one food.
            return count >= able.Count ? able
                : [.. able.GroupBy(item => _food[item]).OrderBy(_ => _chance.NextBits()).SelectMany(static food => food).Take(count)];
        }
    }

    /// <summary>Three wands: foods turn into what the boxes want, from the front rows first.</summary>
    private void Wave()
    {
        var wanted = _boxes.Where(static box => box.TakesFood).Select(static box => box.Food).Distinct().ToList();
        if (wanted.Count == 0) return;
        var items = Unwanted(isBack: false).OrderBy(_ => _chance.NextBits()).Take(ItemsPerTool).ToList();
        items.AddRange(Unwanted(isBack: true).Take(ItemsPerTool - items.Count));
        items = [.. items.OrderByDescending(item => _grills[_board.GrillOf[item]].Y).ThenBy(item => _grills[_board.GrillOf[item]].X)];
        // Nine items split into five for the first wanted food and four for the last; with one
        // wanted food both halves get the same. Golden items keep their kind but use up a place.
        var half = (items.Count + 1) / 2;
        for (var i = 0; i < items.Count; i++)
            if (_food[items[i]] != PaperBoard.Golden) _food[items[i]] = i < half ? wanted[0] : wanted[^1];
        // When a cloth's food is left nowhere but on its own grill, no box could be filled with it
        // from outside, so the lock opens without one.
        for (var grill = 0; grill < _grills.Length; grill++)
            if (_cloth[grill] > 0 && !IsElsewhere(_cloth[grill], grill)) _opensAt[grill] = _now + Opening;
        RunTo(_now + Waving);
        CallBoxes();
        RunTo(_now + Waving);
    }

    private bool IsElsewhere(int food, int grill)
    {
        for (var item = 0; item < _food.Length; item++)
            if (_food[item] == food && _place[item] != Place.Gone && _board.GrillOf[item] != grill) return true;
        return false;
    }

    /// <summary>
    /// The list can hold golden items, so Hammer filters them out and Wave leaves their kind alone.
    /// </summary>
    private List<int> Unwanted(bool isBack)
    {
        var items = new List<int>();
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            if (_floor[grill] > HighestFloor) continue;
            var row = isBack ? FindBackRow(grill) : FindRow(grill, isBack: false);
            if (row < 0) continue;
            foreach (var item in _board.Rows[row])
                if (_place[item] == Place.OnGrill && !HasBox(_food[item])) items.Add(item);
        }
        return items;
    }
}

/// <summary>
/// A place goes through these states in order and back to None. Go makes the timed steps, PutInto
/// the one from Open to Full.
/// </summary>
internal enum PaperBoxState : byte { None, Arriving, Open, Full, Closed }

/// <summary>A place for a box.</summary>
internal sealed class PaperBox
{
    public PaperBoxState State { get; set; }
    public int Food { get; set; }
    public int Size { get; set; }
    public int Filled { get; set; }
    /// <summary>When its state changes by itself.</summary>
    public double Time { get; set; }

    /// <summary>
    /// None and Open last until something else ends them, so a Time left over from an earlier state
    /// must not count.
    /// </summary>
    public bool IsDue(double now) => State is not (PaperBoxState.None or PaperBoxState.Open) && Time <= now;
    /// <summary>
    /// Wider than FindBox, which needs an open box: whoever digs or plans can reckon with one that
    /// is on its way.
    /// </summary>
    public bool TakesFood => State is PaperBoxState.Arriving or PaperBoxState.Open;
    public int FreeHoles => TakesFood ? Size - Filled : 0;
}
