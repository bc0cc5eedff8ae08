/*
 * Plays a whole level as one of three players and gathers the figures for its LevelResult. Play
 * loops until grills and tray are empty: Choose lets the clock run through RunTo and names an
 * item, or −1 when the board has to be looked at again, and Tap carries out the move. Wanted foods
 * come first; failing these, Dig or Plan picks a food for the tray to get at what lies behind. The
 * choosers share _choice, which FindChoice refills, and measure their waits from _lastTap, so Play
 * has to set that after each tap.
 */
namespace Stages;

// How people play on paper: like their namesakes on the real board.
public sealed partial class PaperGame
{
    private const float LongestStandstill = 30, Glance = .4f;

    /// <param name="Pace">Seconds between two taps.</param>
    /// <param name="Thought">Seconds before a dig.</param>
    /// <param name="Patience">Seconds that it waits for boxes and locks on their way.</param>
    private sealed record Habit(float Pace, float Thought, float Patience);

    private static readonly Habit s_attentive = new(.7f, 1.2f, 3), s_casual = new(.8f, 1.4f, 2.5f);
    /// <summary>Seconds that the attentive player waits for a travelling grill, and the casual one for each food in the tray.</summary>
    private const float Lap = 14, Watching = 1.5f;
    /// <summary>
    /// Errs halves both shares when two tray holes or fewer are free. Slips counts while a wanted
    /// food is there, Guesses when digging.
    /// </summary>
    private const float Slips = .05f, Guesses = .4f;

    /// <summary>
    /// FindChoice empties and refills this grill by grill, and Dig counts on the items of one grill
    /// standing side by side. WaitsForGrills overwrites it, so it must be filled again after that
    /// call.
    /// </summary>
    private readonly List<int> _choice = [];
    private PaperPlayer _player;
    private double _lastTap;
    /// <summary>The grill that was dug last.</summary>
    private int _dug = -1;

    /// <summary>Plays to the end.</summary>
    public LevelResult Play(PaperPlayer player)
    {
        _player = player;
        _lastTap = _now;
        var habit = IsCasual ? s_casual : s_attentive;
        // The last entry counts the taps that cost no tray hole, and each dig starts a new entry:
        // box, box, dig, box gives [2, 1], and two digs in a row leave a 0 between them.
        List<int> stretches = [0];
        var taps = 0;
        var fullest = 0;
        var dilemmas = 0;
        var isDigging = false;
        var openGrills = new List<int>();
        var firstOrder = 0;
        var cloths = CountCloths();
        var decisive = PaperKept.None;
        while (_itemsLeft > 0 || _tray.Count > 0)
        {
            fullest = Math.Max(fullest, _tray.Count);
            // A full tray is lost only if no box or lock is still to change. The second test ends
            // a game in which nothing gets tapped any more; without it the loop could go on for
            // good.
            if (_tray.Count == Holes && NextEvent == double.MaxValue || _now - _lastTap > LongestStandstill) return Result(won: false);
            if (_tray.Count == Holes)
            {
                RunTo(NextEvent);
                continue;
            }
            if (Choose(habit) is not (>= 0 and var item)) continue;
            // Worked out before Tap, because the tap itself can fill the box and so change the
            // answer.
            var isDig = _food[item] != PaperBoard.Golden && FindBox(_food[item]) == null;
            if (isDig)
            {
                // Only the first dig of a run is tested, so a row dug out in three taps counts
                // once at most.
                if (!isDigging && IsDilemma()) dilemmas++;
                decisive |= FindKept();
                stretches.Add(0);
            }
            else stretches[^1]++;
            isDigging = isDig;
            openGrills.Add(CountOpenGrills());
            // Counts the taps made while every cloth from the start is still on, this one included
            // because Tap comes later.
            if (cloths > 0 && CountCloths() == cloths) firstOrder++;
            Tap(item);
            taps++;
            _lastTap = _now;
        }
        return Result(won: true);

        LevelResult Result(bool won) => new(won, taps, (float)_now, fullest, "")
        {
            Stretches = stretches,
            Dilemmas = dilemmas,
            Decisive = LevelMechanics.Of(decisive),
            OpenGrills = openGrills,
            FirstOrder = firstOrder,
        };
    }

    /// <summary>
    /// Unlike IsOpen, this does not look at the floor, so falling grills out of reach count too.
    /// </summary>
    private int CountOpenGrills()
    {
        var count = 0;
        for (var grill = 0; grill < _grills.Length; grill++)
            if (_onGrill[grill] > 0 && !IsLocked(grill)) count++;
        return count;
    }

    private int CountCloths() => _cloth.Count(static food => food > 0);

    /// <summary>The next item to tap; −1 when time has passed instead.</summary>
    private int Choose(Habit habit)
    {
        // Each wait ends at a time reckoned from the last tap, so a new call after −1 goes on with
        // the same wait instead of adding another.
        RunTo(_lastTap + habit.Pace);
        if (_tray.Count == Holes) return -1;
        FindChoice(onlyWanted: true, onlyInSight: true);
        if (_choice.Count > 0)
        {
            if (IsCasual && Errs(Slips)) FindChoice(onlyWanted: false, onlyInSight: true);
            return _player == PaperPlayer.Planning ? Plan(isDig: false) : _choice[_chance.Range(0, _choice.Count)];
        }
        // Patience outlasts Thought, so a change that is near is awaited before any dig. After a
        // tap at 10 the attentive player waits for a change at 12.5, but not for one at 13. The −1
        // makes Play look again, since a box may now be open.
        if (NextEvent < _lastTap + habit.Patience)
        {
            RunTo(NextEvent);
            return -1;
        }
        RunTo(_lastTap + habit.Thought);
        if (_board.Travels && WaitsForGrills())
        {
            RunTo(_now + Glance);
            return -1;
        }
        // For 14 seconds the attentive and planning players also weigh grills that are out of
        // sight; after that they take what is there.
        FindChoice(onlyWanted: false, onlyInSight: IsCasual || _now >= _lastTap + Lap);
        if (_choice.Count == 0)
        {
            RunTo(Math.Min(NextEvent, _now + Glance));
            return -1;
        }
        var dug = _player == PaperPlayer.Planning ? Plan(isDig: true)
            : IsCasual && Errs(Guesses) ? _choice[_chance.Range(0, _choice.Count)]
            : Dig();
        // Set even if the grill is out of sight. Then nothing is tapped, a glance passes, and the
        // next call chooses anew.
        _dug = _board.GrillOf[dug];
        if (IsInSight(_dug)) return dug;
        RunTo(_now + Glance);
        return -1;
    }

    private bool IsCasual => _player == PaperPlayer.Casual;
    private bool Errs(float share) => _chance.Value < (FreeHoles <= 2 ? share / 2 : share);
    /// <summary>
    /// Without Travel this compares null with false, so a grill that stands still counts as in
    /// sight.
    /// </summary>
    private bool IsInSight(int grill) => _grills[grill].Travel?.IsInSight(_now) != false;
    private bool IsWanted(int item) => _food[item] == PaperBoard.Golden || FindBox(_food[item]) != null;

    private bool HasBox(int food)
    {
        foreach (var box in _boxes)
            if (box.TakesFood && box.Food == food) return true;
        return false;
    }

    private bool HasIce(int row)
    {
        if (!_board.HasIce) return false;
        foreach (var item in _board.Rows[row])
            if (IsIced(item)) return true;
        return false;
    }

    private void FindChoice(bool onlyWanted, bool onlyInSight)
    {
        _choice.Clear();
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            if (!IsOpen(grill) || onlyInSight && !IsInSight(grill)) continue;
            foreach (var item in _board.Rows[_front[grill]])
                if (_place[item] == Place.OnGrill && _cover[item] != PaperCover.Ice && (!onlyWanted || IsWanted(item))) _choice.Add(item);
        }
    }

    private bool WaitsForGrills()
    {
        // With two foods in the tray the wait lasts 1.4 + 1.5 * 3 = 5.9 seconds from the last tap.
        if (IsCasual) return _now < _lastTap + s_casual.Thought + Watching * (1 + _tray.Count);
        if (_now >= _lastTap + Lap) return false;
        FindChoice(onlyWanted: true, onlyInSight: false);
        return _choice.Count > 0;
    }

    /// <summary>From the grill that promises most, a food that is seen or waits already: the next box may ask for that.</summary>
    private int Dig()
    {
        var best = float.MinValue;
        var grill = -1;
        var last = -1;
        foreach (var item in _choice)
        {
            var next = _board.GrillOf[item];
            if (next == last) continue;
            last = next;
            // The price is negated so that the highest number wins for both players. Chance stirs
            // the casual ranking, while on a tie the attentive player keeps the grill that comes
            // first.
            var promise = IsCasual ? PromiseToCasual(next) + _chance.Value : -PriceToAttentive(next);
            if (promise <= best) continue;
            best = promise;
            grill = next;
        }
        return _choice.FindAll(item => _board.GrillOf[item] == grill)
            .MaxBy(item => CountWaiting(_food[item]) + (IsCasual ? 0 : CountInFront(_food[item])));
    }

    /// <summary>The choice that is worth most three moves ahead.</summary>
    private int Plan(bool isDig)
    {
        if (_choice.Count == 1) return _choice[0];
        // Foresight knows grills by their position in this list, so Take and Clear need IndexOf
        // and not the grill number. It finds each choice, because choices lie on open grills that
        // hold food.
        var grills = Enumerable.Range(0, _grills.Length).Where(grill => IsOpen(grill) && _onGrill[grill] > 0)
            .OrderBy(grill => _floor[grill]).ToList();
        var boxes = _boxes.Where(static box => box.TakesFood).Select(static box => (box.Food, box.FreeHoles));
        var board = new Foresight(grills.Select(See), boxes, _tray.Select(item => _food[item]), FreeHoles);
        if (!isDig) return Foresight.ChooseBest(_choice, item => (WorthOf(item), -_inRow[_board.RowOf[item]]), _chance);
        var options = _choice.Select(item => _board.GrillOf[item]).Distinct();
        var best = Foresight.ChooseBest(options, grill => board.Clear(grills.IndexOf(grill)), _chance);
        return _choice.FindAll(item => _board.GrillOf[item] == best).MaxBy(item => CountWaiting(_food[item]) + CountInFront(_food[item]));

        float WorthOf(int item) => board.Take(grills.IndexOf(_board.GrillOf[item]), _food[item]);
    }

    /// <summary>
    /// Iced foods in front are passed as Frozen and covered ones behind as Unknown, so the plan
    /// rests on what a player can see. The last flag tells that more follows: with 7 on the grill,
    /// 2 in front and 3 behind, 7 &gt; 5.
    /// </summary>
    private Foresight.Grill See(int grill)
    {
        var front = _board.Rows[_front[grill]].Where(item => _place[item] == Place.OnGrill);
        var back = FindBackRow(grill) is >= 0 and var row ? _board.Rows[row].Where(item => _place[item] == Place.OnGrill).ToList() : [];
        return new([.. front.Select(item => IsIced(item) ? Foresight.Frozen : _food[item])],
            [.. back.Select(item => _cover[item] == PaperCover.None ? _food[item] : Foresight.Unknown)],
            _onGrill[grill] > _inRow[_front[grill]] + back.Count || _grills[grill].Falls);
    }

    private int CountWaiting(int food)
    {
        var count = 0;
        foreach (var item in _tray)
            if (_food[item] == food) count++;
        return count;
    }

    private int CountInFront(int food)
    {
        var count = 0;
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            if (!IsOpen(grill)) continue;
            foreach (var item in _board.Rows[_front[grill]])
                if (_place[item] == Place.OnGrill && _food[item] == food) count++;
        }
        return count;
    }

    private bool LeadsOn(int grill) => _onGrill[grill] > _inRow[_front[grill]] || _grills[grill].Falls;

    /// <summary>Tray holes that it takes to bring the back row forward, less what comes of it.</summary>
    private float PriceToAttentive(int grill)
    {
        var cost = _inRow[_front[grill]];
        if (HasIce(_front[grill])) return 20;
        var gain = 0;
        var isHidden = _grills[grill].IsNarrow && LeadsOn(grill);
        if (FindBackRow(grill) is >= 0 and var back)
        {
            foreach (var item in _board.Rows[back])
            {
                if (_place[item] != Place.OnGrill) continue;
                if (_cover[item] == PaperCover.None && HasBox(_food[item])) gain++;
                isHidden |= _cover[item] == PaperCover.Foil;
            }
        }
        var hope = isHidden ? 2 : LeadsOn(grill) ? 3 : 6;
        // Low is good. Two foods in front and two wanted ones behind cost 2 − 1.8 = .2. Three in
        // front, foil behind and three free holes cost 3 + 2 + 10 = 15, since clearing that row
        // would fill the tray.
        return cost - gain * .9f + (gain > 0 ? 0 : hope) + (cost >= FreeHoles ? 10 : 0);
    }

    private float PromiseToCasual(int grill)
    {
        if (HasIce(_front[grill])) return -10;
        var back = FindBackRow(grill);
        var showsWanted = false;
        if (back >= 0)
            foreach (var item in _board.Rows[back])
                showsWanted |= _place[item] == Place.OnGrill && _cover[item] == PaperCover.None && HasBox(_food[item]);
        // The half point favours going on with the grill dug last. A wanted food behind, more to
        // follow and two foods in front make 3 + 2 − 2 = 3.
        return (showsWanted ? 3 : 0) + (LeadsOn(grill) ? 2 : 0) + (grill == _dug ? .5f : 0) - _inRow[_front[grill]];
    }

    private bool IsDilemma()
    {
        var options = new List<Dilemma>();
        for (var grill = 0; grill < _grills.Length; grill++)
        {
            if (!IsOpen(grill) || HasIce(_front[grill])) continue;
            if (FindBackRow(grill) is not (>= 0 and var back)) continue;
            // A gain is capped by what the box can still take: three of a kind behind count as one
            // if it has one hole left.
            var gains = _boxes.Where(static box => box.TakesFood).Select(box => Math.Min(box.FreeHoles, CountBare(back, box.Food)));
            options.Add(new(_inRow[_front[grill]], [.. gains]));
        }
        return Dilemma.IsAmong(options);
    }

    private int CountBare(int row, int food)
    {
        var count = 0;
        foreach (var item in _board.Rows[row])
            if (_place[item] == Place.OnGrill && _cover[item] == PaperCover.None && _food[item] == food) count++;
        return count;
    }

    /// <summary>What keeps back a food that a box waits for, while none of its kind can be tapped.</summary>
    private PaperKept FindKept()
    {
        var all = PaperKept.None;
        foreach (var box in _boxes)
            if (box.TakesFood) all |= FindKept(box.Food);
        return all;
    }

    /// <summary>
    /// A single food of the kind that can be tapped now discards the reasons found so far.
    /// Otherwise the reasons of all its items in play add up; None also comes back when no such
    /// item is in play.
    /// </summary>
    private PaperKept FindKept(int food)
    {
        var kept = PaperKept.None;
        for (var item = 0; item < _food.Length; item++)
        {
            if (_food[item] != food || _place[item] != Place.OnGrill || !_isInPlay[item]) continue;
            var grill = _board.GrillOf[item];
            var isOpen = IsOpen(grill);
            if (isOpen && _board.RowOf[item] == _front[grill] && !IsIced(item) && IsInSight(grill)) return PaperKept.None;
            kept |= PaperKept.Anything;
            if (_turns[grill] > 0) kept |= PaperKept.Chain;
            if (_cloth[grill] > 0) kept |= PaperKept.Order;
            if (_cover[item] == PaperCover.Foil) kept |= PaperKept.Foil;
            if (isOpen && HasIce(_front[grill])) kept |= PaperKept.Ice;
            if (_grills[grill].IsNarrow) kept |= PaperKept.Narrow;
            if (_grills[grill].Falls) kept |= PaperKept.Falls;
            if (_grills[grill].Travel is { } travel) kept |= travel.IsRow ? PaperKept.Row : PaperKept.Column;
        }
        return kept;
    }
}

/// <summary>Who plays on paper.</summary>
public enum PaperPlayer { Attentive, Casual, Planning }

/// <summary>What keeps food back.</summary>
[Flags]
internal enum PaperKept
{
    /// <summary>
    /// Each reason has its own bit, so reasons from several foods and digs can be joined with |=.
    /// </summary>
    None = 0,
    Narrow = 1,
    Row = 2,
    Column = 4,
    Falls = 8,
    Chain = 16,
    Order = 32,
    Foil = 64,
    Ice = 128,
    Anything = 256,
}
