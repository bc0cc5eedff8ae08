using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Fills a sketch anew until its level is as hard as the sheet says and keeps asking for decisions. It changes a little, plays on paper,
/// and keeps what is better; at first also what is worse, or it would soon be stuck. Then real games have their say: where they are won
/// more or less often than those on paper, it knows better in a second search.
/// </summary>
internal sealed class LevelTuner
{
    private const int UsualTries = 4000;
    /// <summary>The sketch is shaken so well before the search that its old filling has no say.</summary>
    private const int Shakes = 300;
    private const int Starts = 4;
    /// <summary>A level that falls short by less needs no second search.</summary>
    private const int GoodEnough = 2;
    /// <summary>Games of a look, of a try and of a proof, and the tries until the next proof.</summary>
    private const int GamesToLook = 30, GamesToTry = 90, GamesToProve = 200, TriesPerProof = 60;
    /// <summary>Each proof is in the same games, which no try sees.</summary>
    private const int GamesOfProof = 1_000_000;
    /// <summary>By how much worse a try may be at first, and how a short look may deceive.</summary>
    private const float FirstHeat = 1.5f, SecondHeat = .5f, LastHeat = .03f, DoubtAfterLook = 2.5f;
    private const int LeastKinds = 8, MostKinds = 12, MostOfOneColour = 9;
    /// <summary>A food that lies everywhere is none to look for.</summary>
    private const float MostAlike = .18f;

    /// <summary>The planning player thinks long, and is heard in proofs alone.</summary>
    private const int GamesToPlan = 40;

    private readonly TrialCrew _crew;
    private readonly PlannedLevel _level;
    private readonly LevelSketch _sketch;
    private readonly LevelVerdict _verdict;
    private readonly PaperTrial _trial;
    private readonly List<PlayerKind> _jury;
    private readonly RandomSource _chance;
    /// <summary>Those that may come into the level.</summary>
    private readonly string _foods;
    private readonly int _leastKinds, _mostKinds, _mostAlike;
    /// <summary>
    /// Whether the old filling ends with too few open grills, so that rows must go to others. All other levels, and the first ones, keep
    /// their deep and their shallow grills.
    /// </summary>
    private readonly bool _hasQueue;

    private LevelDraft _best = null!;
    private float _proof = float.MaxValue;
    /// <summary>Tries change their games, or they would only learn those.</summary>
    private int _games;
    /// <summary>Games in a hundred that each player wins more for real than on paper.</summary>
    private readonly Dictionary<PlayerKind, float> _more = [];

    /// <param name="tries">Another number searches elsewhere.</param>
    private LevelTuner(TrialCrew crew, PlannedLevel level, LevelSketch sketch, int tries)
    {
        _crew = crew;
        _level = level;
        _sketch = sketch;
        _verdict = new(level);
        _trial = new(level);
        _hasQueue = level.HasStreak
            && _trial.Play(sketch.Build(), level.Thinker(), GamesToProve, GamesOfProof).Queue > LevelVerdict.MostQueue;
        _jury = [.. new[] { level.Thinker(), level.Sofa(), PlayerKind.Casual, PlayerKind.Attentive }.Distinct()];
        _chance = new(tries);
        var drawn = LevelDraft.Of(sketch).Foods;
        _foods = string.Concat((sketch.Filling.Foods + sketch.Filling.Spares).Where(char.IsLetter).Concat(drawn.Keys).Distinct());
        _leastKinds = Math.Min(drawn.Count, LeastKinds);
        _mostKinds = Math.Max(drawn.Count, level.IsOneColor ? MostOfOneColour : MostKinds);
        _mostAlike = Math.Max(drawn.Values.Max(), (int)(drawn.Values.Sum() * MostAlike / 3) * 3);
    }

    /// <param name="tries">Changes for each level; the more, the better it becomes.</param>
    public static int Tune(string chosen, int tries = UsualTries)
    {
        var order = PlannedLevel.ReadOrder();
        var sketches = SketchBook.Read().ToDictionary(static sketch => sketch.Name);
        var levels = new List<PlannedLevel>();
        var missed = 0;
        foreach (var level in PlannedLevel.Choose(order, chosen))
        {
            var faults = FindFaults(sketches.GetValueOrDefault(level.Name));
            if (faults.Count == 0) levels.Add(level);
            else Console.WriteLine($"{level.Number,3} {level.Name} cannot be tuned: {string.Join("; ", faults)}");
            missed += Math.Sign(faults.Count);
        }
        if (levels.Count > 0)
            Console.WriteLine($"Points: 0 is a level as it should be; above {LevelVerdict.MostShortfall} it needs another drawing");
        using var crew = new TrialCrew(remembers: false);
        foreach (var (level, opinion) in TrialCrew.Each(levels, TuneOne))
        {
            var sketch = sketches[level.Name];
            SketchBook.Save(sketch);
            var faults = LevelFiles.Make(sketch, anew: true);
            var lacks = string.Join("; ", faults.Concat(opinion.Complaints));
            Console.WriteLine($"{level.Number,3} {level.Difficulty,-14} {opinion.Shortfall,4:0.0} {lacks}");
            if (faults.Count > 0 || opinion.Shortfall > LevelVerdict.MostShortfall) missed++;
        }
        return missed == 0 ? 0 : 1;

        static List<string> FindFaults(LevelSketch? sketch) => sketch switch
        {
            null => ["it has no sketch"],
            { OpenSpots: 0 } => ["its sketch has no open spots"],
            _ => LevelFiles.Make(sketch, anew: false),
        };

        (PlannedLevel Level, Opinion Opinion) TuneOne(PlannedLevel level) =>
            (level, new LevelTuner(crew, level, sketches[level.Name], tries).Improve(tries));
    }

    /// <summary>Leaves the best filling in the sketch: its own, as it was written, when none is better.</summary>
    private Opinion Improve(int tries)
    {
        var filling = _sketch.Filling;
        var grills = _sketch.Grills;
        var old = LevelDraft.Of(_sketch);
        var best = old;
        var opinion = Prove(old);
        Search(old, tries / 2);
        Compare();
        if (opinion.Shortfall >= GoodEnough)
        {
            _proof = Judge(_best, GamesToProve, GamesOfProof).Shortfall; // by what the real games have taught
            Anneal(_best, tries / 2, SecondHeat);
            Compare();
        }
        if (best != old) best.WriteTo(_sketch);
        else
        {
            _sketch.Filling = filling;
            _sketch.Grills = grills;
        }
        return opinion;

        void Compare()
        {
            var next = Prove(_best);
            if (next.Shortfall >= opinion.Shortfall) return;
            best = _best;
            opinion = next;
        }
    }

    /// <summary>Searches end far apart, so half of the tries go to several short ones.</summary>
    private void Search(LevelDraft old, int tries)
    {
        for (var i = 0; i < Starts; i++)
        {
            var start = old;
            for (var shake = 0; shake < Shakes; shake++) start = Change(start) ?? start;
            Anneal(start, tries / 2 / Starts, FirstHeat);
        }
        Keep(old);
        Anneal(_best, tries / 2, SecondHeat);
    }

    /// <summary>Plays it for real, and learns what paper gets wrong here.</summary>
    private Opinion Prove(LevelDraft draft)
    {
        var board = draft.WriteTo(_sketch);
        var results = new Dictionary<PlayerKind, TrialResult>();
        foreach (var player in _jury)
        {
            results[player] = _crew.Play(LevelTrial.Of(_level, board, player));
            _more[player] = results[player].Won - _trial.Play(board, player, GamesToProve, GamesOfProof).Won;
        }
        if (_level.ShouldRewardPlans) results[PlayerKind.Planning] = _crew.Play(LevelTrial.Of(_level, board, PlayerKind.Planning));
        return _verdict.Of(board, results);
    }

    private void Keep(LevelDraft draft)
    {
        var proof = Judge(draft, GamesToProve, GamesOfProof, _proof).Shortfall;
        if (proof >= _proof) return;
        _best = draft;
        _proof = proof;
    }

    private void Anneal(LevelDraft now, int tries, float firstHeat)
    {
        var shortfall = 0f;
        for (var i = 0; i < tries; i++)
        {
            if (i % TriesPerProof == 0)
            {
                if (i > 0) Keep(now);
                _games += GamesToTry;
                shortfall = Judge(now, GamesToTry, _games).Shortfall;
            }
            if (Change(now) is not { } next) continue;
            var left = 1 - i / (float)tries;
            var limit = shortfall - (firstHeat * left * left + LastHeat) * MathF.Log(MathF.Max(1e-6f, _chance.Value));
            if (Judge(next, GamesToLook, _games, limit + DoubtAfterLook).Shortfall > limit + DoubtAfterLook) continue;
            var opinion = Judge(next, GamesToTry, _games, limit);
            if (opinion.Shortfall > limit) continue;
            now = next;
            shortfall = opinion.Shortfall;
        }
        Keep(now);
    }

    /// <summary>Null when it breaks a rule.</summary>
    private LevelDraft? Change(LevelDraft draft)
    {
        var next = draft.Change(_chance, _foods, _hasQueue);
        var foods = next.Foods;
        if (foods.Count < _leastKinds || foods.Count > _mostKinds || foods.Values.Max() > _mostAlike) return null;
        return LevelRules.Faults(next.WriteTo(_sketch)).Any() ? null : next;
    }

    /// <summary>All have their say, until it is too bad: more of them never make it better.</summary>
    private Opinion Judge(LevelDraft draft, int games, int seed, float limit = float.MaxValue)
    {
        var board = draft.WriteTo(_sketch);
        var results = new Dictionary<PlayerKind, TrialResult>();
        var opinion = _verdict.Of(board, results);
        foreach (var player in _jury)
        {
            var result = _trial.Play(board, player, games, seed);
            results[player] = result with { Won = Math.Clamp(result.Won + _more.GetValueOrDefault(player), 0, 100) };
            opinion = _verdict.Of(board, results);
            if (opinion.Shortfall > limit) return opinion;
        }
        if (games < GamesToProve || !_level.ShouldRewardPlans) return opinion;
        var planned = _trial.Play(board, PlayerKind.Planning, GamesToPlan, seed);
        // Paper errs alike for both who look before they dig.
        results[PlayerKind.Planning] = planned with { Won = planned.Won + _more.GetValueOrDefault(PlayerKind.Attentive) };
        return _verdict.Of(board, results);
    }
}
