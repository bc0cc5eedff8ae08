/*
 * Fills free box places in three steps: LookAround gathers per-food tables from the tray, the
 * boxes and the open grills, ChooseFood ranks the foods in reach against a target cost, and
 * CallBoxes writes the winner into the box. HolesFor, CostOf and the ice checks only read those
 * tables, so LookAround has to run before them whenever boxes or items have changed. Choosing is
 * not repeatable: it draws from _chance, and FindTarget updates _lastPoint and _rescues, so an
 * extra call changes later choices.
 */
namespace Stages;

// Which food the next box asks for. The level's curve says how many moves it should cost.
public sealed partial class PaperGame
{
    /// <summary>
    /// Each food owns MostNear places in _near and _distance, starting at food * MostNear.
    /// </summary>
    private const int MostNear = 40, MostBlockers = 128;
    private const float MostIncrease = 2, HighestTarget = 3;

    // By food: the items in reach, the nearest first; how many lie in boxes and in the tray; and how many before the row that is looked at.
    private readonly int[] _near = new int[Kinds * MostNear], _distance = new int[Kinds * MostNear];
    private readonly int[] _nearCount = new int[Kinds], _served = new int[Kinds], _waiting = new int[Kinds], _before = new int[Kinds];
    private readonly int[] _blockers = new int[MostBlockers];
    private float _lastPoint, _rescuePoint;
    /// <summary>
    /// FindTarget uses this up; with none left, a target may exceed the free holes by one.
    /// </summary>
    private int _rescues = 1;

    /// <summary>Every free place gets a box, while food is in reach that has none.</summary>
    private void CallBoxes()
    {
        foreach (var box in _boxes)
        {
            if (box.State != PaperBoxState.None) continue;
            // Repeated for each free place, since a box filled in the last round changes what is
            // still wanted.
            LookAround();
            var food = ChooseFood();
            if (food == 0) continue;
            // Worked out before Food is set, because HolesFor subtracts the free holes of boxes
            // with this food and would otherwise look at this box too.
            box.Size = HolesFor(food);
            box.Food = food;
            box.Filled = 0;
            box.State = PaperBoxState.Arriving;
            box.Time = _now + Arrival;
        }
        if (_board.HasIce) BreakDeadlock();
    }

    private void LookAround()
    {
        Array.Clear(_nearCount);
        Array.Clear(_served);
        Array.Clear(_waiting);
        foreach (var item in _tray) _waiting[_food[item]]++;
        foreach (var box in _boxes)
            if (box.TakesFood || box.State == PaperBoxState.Full) _served[box.Food] += box.Filled;
        for (var grill = 0; grill < _grills.Length; grill++)
            if (IsOpen(grill)) LookAt(grill);
    }

    private void LookAt(int grill)
    {
        Array.Clear(_before);
        var items = 0;
        var hits = 0;
        var layer = 0;
        for (var row = _front[grill]; row < _grills[grill].EndRow; row++)
        {
            if (_inRow[row] == 0) continue;
            // The first item stands for its row: once a row is out of play, the rows behind it are
            // not looked at either.
            if (!_isInPlay[_board.Rows[row][0]]) return;
            foreach (var item in _board.Rows[row])
            {
                var food = _food[item];
                if (_place[item] != Place.OnGrill || food == PaperBoard.Golden) continue;
                // Items in front count unless they are of the same food, and ice adds its hits. An
                // item without ice in the second layer, behind two items of which one shares its
                // food, gets 16 * (2 - 1) + 1 = 17. In a falling board only the floor counts.
                var moves = _board.Falls ? _floor[grill] : 16 * (items - _before[food] + hits + HitsOn(item)) + layer;
                // The factor lets _order decide only between equal moves, as long as it stays
                // below 256.
                AddNear(food, item, 256 * moves + _order[item]);
            }
            // Counted in a second pass, so that items of one row do not stand in each other's way.
            foreach (var item in _board.Rows[row])
            {
                if (_place[item] != Place.OnGrill || _food[item] == PaperBoard.Golden) continue;
                items++;
                _before[_food[item]]++;
                hits += HitsOn(item);
            }
            layer++;
        }
    }

    private void AddNear(int food, int item, int distance)
    {
        // A full list drops the newcomer, even a nearer one.
        if (_nearCount[food] == MostNear) return;
        var first = food * MostNear;
        var at = first + _nearCount[food]++;
        // Insertion from the end keeps the list sorted; at equal distance the earlier item stays
        // first.
        for (; at > first && _distance[at - 1] > distance; at--)
        {
            _distance[at] = _distance[at - 1];
            _near[at] = _near[at - 1];
        }
        _distance[at] = distance;
        _near[at] = item;
    }

    /// <summary>What the ice on an item counts.</summary>
    private int HitsOn(int item) => _cover[item] == PaperCover.Ice ? 3 * _iceLeft[item] : 0;

    private int HolesFor(int food)
    {
        // Four in reach and one in the tray, less two free holes in a box of this food, leave
        // three before the clamp.
        var holes = _nearCount[food] + _waiting[food];
        foreach (var box in _boxes)
            if (box.Food == food) holes -= box.FreeHoles;
        return Math.Clamp(holes, 0, BoxSize);
    }

    /// <summary>Moves that it takes until the next three of a food can be tapped.</summary>
    private int CostOf(int food)
    {
        // Copies, which IsTaken counts down for the whole call while the boxes stay as they are.
        var first = _boxes[0].FreeHoles;
        var second = _boxes[1].FreeHoles;
        var blockers = 0;
        var cost = 0;
        // Items in boxes and in the tray already count towards the three. At zero or below nothing
        // is left to reach and the cost is 0.
        var wanted = Math.Min(_nearCount[food], BoxSize - _served[food] - _waiting[food]);
        for (var i = 0; i < wanted; i++)
        {
            var item = _near[food * MostNear + i];
            var layer = 0;
            for (var row = _front[_board.GrillOf[item]]; row < _board.RowOf[item]; row++)
            {
                if (_inRow[row] == 0) continue;
                layer++;
                foreach (var blocker in _board.Rows[row])
                {
                    if (_place[blocker] != Place.OnGrill || _food[blocker] == PaperBoard.Golden) continue;
                    // An item in front of several wanted ones is paid for once.
                    if (_blockers.AsSpan(0, blockers).Contains(blocker)) continue;
                    // Bare items cost nothing if they are of the wanted food or an open box takes
                    // them. Covered ones stay blockers.
                    if (_cover[blocker] == PaperCover.None && (_food[blocker] == food || IsTaken(blocker))) continue;
                    _blockers[blockers++] = blocker;
                }
            }
            // Up to one layer in front is free, then each adds 2. A bare item behind two layers
            // with three bare items that no box takes costs 2 + 3 = 5.
            cost += Math.Max(0, 2 * layer - 2) + HitsOn(item);
        }
        foreach (var blocker in _blockers.AsSpan(0, blockers))
            cost += (_food[blocker] != food && !HasHole(blocker) ? 1 : 0) + HitsOn(blocker);
        return cost;

        bool HasHole(int item) => _food[item] == _boxes[0].Food && first > 0 || _food[item] == _boxes[1].Food && second > 0;

        // An open box takes it, as long as it has holes.
        bool IsTaken(int item)
        {
            if (!HasHole(item)) return false;
            if (_food[item] == _boxes[0].Food && first > 0) first--;
            else second--;
            return true;
        }
    }

    /// <summary>0 when no food in reach needs a box.</summary>
    private int ChooseFood()
    {
        // Called once per choice, because it may use up a rescue and moves _lastPoint.
        var target = FindTarget(out var isRescue);
        var mostWaiting = isRescue ? FindMostWaiting() : 0;
        // Another food behind ice is welcome only while no standing box waits for ice.
        var mayBeIced = !_board.HasIce || !Array.Exists(_boxes, box => box.State != PaperBoxState.None && IsIceBefore(box.Food));
        var best = int.MaxValue;
        var choice = 0;
        var ties = 0;
        // Starts at 1, since 0 is the golden food and also means no choice.
        for (var food = 1; food < Kinds; food++)
        {
            if (_nearCount[food] + _waiting[food] == 0 || HolesFor(food) == 0) continue;
            var rank = Rank(food);
            if (rank > best) continue;
            if (rank < best) ties = 0;
            best = rank;
            ties++;
            // The nth food of equal rank replaces the choice with a chance of one in n, so all of
            // them end up equally likely. The first is always taken, as the range then holds only
            // 0.
            if (_chance.Range(0, ties) == 0) choice = food;
        }
        return choice;

        static bool StandsInRow(PaperBox box, int food) => box.State != PaperBoxState.None && box.Food == food;

        // The most important wish that it fails; the game's wishes, in their order.
        int Rank(int food)
        {
            // The first test that fails decides, and a lower rank is better, so the order of these
            // lines is the order of importance. With three holes and a target of 2.5, a cost of 5
            // gives 13 and a cost of 4 gives 9.
            var holes = HolesFor(food);
            if (holes < 2) return 15;
            if (StandsInRow(_boxes[0], food) || StandsInRow(_boxes[1], food)) return 14;
            var cost = CostOf(food);
            var more = cost - target;
            if (more > 2) return 13;
            if (holes < 3) return 12;
            if (more < -2) return 11;
            if (!mayBeIced && IsIceBefore(food)) return 10;
            if (more > 1) return 9;
            if (more < -1) return 8;
            if (more > 0) return 7;
            if (more < 0) return 6;
            if (_board.HasFoil && !IsFoilBehind(food)) return 5;
            if (_board.HasIce && (cost >= 3 || !BlocksIce(food))) return 4;
            if (_board.HasOrders && !_cloth.Contains(food)) return 3;
            if (!isRescue) return 0;
            // In a rescue the food that waits most in the tray comes first, then others that wait
            // there, then the rest.
            return _waiting[food] == 0 ? 2 : food != mostWaiting ? 1 : 0;
        }
    }

    private float FindTarget(out bool isRescue)
    {
        var free = FreeHoles;
        var canLose = _rescues < 1;
        // A rescue needs exactly one free hole and a rescue left to use.
        isRescue = free == 1 && !canLose;
        if (isRescue) _rescues--;
        var cost = 0;
        foreach (var box in _boxes)
            if (box.State != PaperBoxState.None) cost += Math.Clamp(CostOf(box.Food), 0, free);
        // What the standing boxes already cost is taken off. With a point of .8, five free holes
        // and a standing cost of 1, this is .8 * 5 - 1 = 3.
        var target = Math.Clamp(_rules.PointAt(Progress) * Math.Max(free, 1) - cost, 0, free + (canLose ? 1 : 0));
        // The target may rise by at most 2 from one choice to the next and never above 3, so after
        // a rescue, which sets it to 0, it climbs back in steps.
        return _lastPoint = isRescue ? 0 : Math.Min(HighestTarget, Math.Min(target, _lastPoint + MostIncrease));
    }

    private int FindMostWaiting()
    {
        // Stays 0 for an empty tray; on a tie the food met first in the tray is kept.
        var most = 0;
        foreach (var item in _tray)
            if (_waiting[_food[item]] > _waiting[most]) most = _food[item];
        return most;
    }

    private bool IsIceBefore(int food)
    {
        // The same nearest items that CostOf counts, so ice behind them does not matter.
        var wanted = Math.Min(_nearCount[food], BoxSize - _served[food] - _waiting[food]);
        for (var i = 0; i < wanted; i++)
            if (IsIceUpTo(_near[food * MostNear + i])) return true;
        return false;
    }

    private bool IsIceUpTo(int item)
    {
        if (IsIced(item)) return true;
        for (var row = _front[_board.GrillOf[item]]; row < _board.RowOf[item]; row++)
            if (HasIce(row)) return true;
        return false;
    }

    private bool IsFoilBehind(int food)
    {
        for (var grill = 0; grill < _grills.Length; grill++)
            if (FindRow(grill, isBack: true) is >= 0 and var row)
                foreach (var item in _board.Rows[row])
                    if (_cover[item] == PaperCover.Foil && _place[item] == Place.OnGrill && _food[item] == food) return true;
        return false;
    }

    /// <summary>Whether it lies in front of iced food.</summary>
    private bool BlocksIce(int food)
    {
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            // Only open grills with ice in their back row count; below, a bare item of this food
            // in the front row is enough.
            if (!IsOpen(grill) || FindRow(grill, isBack: true) is not (>= 0 and var back) || !HasIce(back)) continue;
            foreach (var item in _board.Rows[_front[grill]])
                if (_place[item] == Place.OnGrill && _food[item] == food && _cover[item] == PaperCover.None) return true;
        }
        return false;
    }

    /// <summary>When ice holds up every box, it breaks by itself.</summary>
    private void BreakDeadlock()
    {
        // Boxes may have been filled since the last look.
        LookAround();
        var boxes = Array.FindAll(_boxes, static box => box.State != PaperBoxState.None);
        // One standing box that can be filled without ice keeps all the ice in place.
        if (boxes.Length == 0 || !Array.TrueForAll(boxes, box => IsIceBefore(box.Food))) return;
        foreach (var box in boxes)
        {
            for (var i = 0; i < _nearCount[box.Food]; i++)
            {
                var item = _near[box.Food * MostNear + i];
                Thaw(item);
                // Thaws the rows in front as well, since IsIceUpTo would still find ice there.
                for (var row = _front[_board.GrillOf[item]]; row < _board.RowOf[item]; row++) Array.ForEach(_board.Rows[row], Thaw);
            }
        }

        void Thaw(int item)
        {
            if (IsIced(item)) _cover[item] = PaperCover.None;
        }
    }
}
