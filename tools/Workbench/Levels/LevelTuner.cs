using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Fills a sketch anew until its level is as hard as the sheet says and keeps asking for decisions. The drawing stays; the number of
/// foods, their mix and the seed change. Many fillings get a short look, the promising ones are tried in some games, and only the
/// best are proved in many.
/// </summary>
internal sealed class LevelTuner(TrialCrew crew, PlannedLevel level, LevelSketch sketch)
{
    private const int Rounds = 8, LooksPerRound = 24, TriesPerRound = 6, ProofsPerRound = 2;
    /// <summary>
    /// After so many rounds the tuner takes a filling that is nearly good. The first levels never do with that, nor do those where a plan
    /// should pay, and does not.
    /// </summary>
    private const int DemandingRounds = 3;
    /// <summary>Games of a look, of a try and of a proof.</summary>
    private const int GamesToLook = 5, GamesToTry = 30, GamesToProve = 120;
    /// <summary>The first levels rise in small steps, which few games do not show.</summary>
    private const int GamesForRise = 400;
    /// <summary>The share of the fillings that are like the best one so far.</summary>
    private const float ShareOfKin = .6f;
    private const int FewestFoods = 5, MostFoods = 12, SeedsWithinRules = 40;
    private const float LeastMix = .1f, MostMix = 4;
    /// <summary>From here on a full win streak helps at a level's start.</summary>
    private const int FirstStreakLevel = 13;

    private readonly LevelVerdict _verdict = new(level);
    private readonly RandomSource _chance = new(level.Number);

    public static int Tune(IEnumerable<int> numbers)
    {
        var order = PlannedLevel.ReadOrder();
        var sketches = SketchBook.Read().ToDictionary(static sketch => sketch.Name);
        using var crew = new TrialCrew(remembers: true);
        var levels = numbers.Select(number => order[number - 1]).Where(level => sketches.ContainsKey(level.Name));
        var missed = 0;
        foreach (var (level, best) in TrialCrew.Each(levels, level => (level, new LevelTuner(crew, level, sketches[level.Name]).Search())))
        {
            var sketch = sketches[level.Name];
            if (sketch.OpenSpots > 0) SketchBook.SaveFilling(sketch);
            List<string> faults = [.. LevelFiles.Make(sketch), .. best.Complaints];
            Console.WriteLine($"{level.Number,3} {level.Difficulty,-14} {sketch.Filling,-40} {string.Join("; ", faults)}");
            missed += Math.Sign(faults.Count);
        }
        return missed == 0 ? 0 : 1;
    }

    /// <summary>Leaves the best filling in the sketch.</summary>
    private Opinion Search()
    {
        if (sketch.OpenSpots == 0) return Prove(Look(new(sketch.Filling, sketch.Build())));
        var best = Prove(Look(BuildWithinRules(sketch.Filling)));
        // What the best one so far is like decides where to look next, also when it was only tried.
        var leader = best;
        var demanding = level.Number <= LevelVerdict.SafeLevels ? Rounds : DemandingRounds;
        for (var round = 1; round <= Rounds && !best.IsGood(nearly: round > demanding); round++)
        {
            var fillings = Enumerable.Range(0, LooksPerRound).Select(_ => BuildWithinRules(NextFilling(leader))).ToList();
            var looks = Best(Each(fillings, Look), TriesPerRound);
            var tries = Best(Each(looks, Try), ProofsPerRound);
            best = Best([best, .. Each(tries, Prove)], 1)[0];
            leader = Best([best, .. tries], 1)[0];
        }
        sketch.Filling = best.Candidate.Filling;
        return best;
    }

    private static List<Opinion> Best(IEnumerable<Opinion> opinions, int count) =>
        [.. opinions.OrderBy(static opinion => opinion.Shortfall).Take(count)];

    private static List<Opinion> Each<T>(List<T> fillings, Func<T, Opinion> judge) =>
        [.. fillings.AsParallel().AsOrdered().WithDegreeOfParallelism(fillings.Count).Select(judge)];

    /// <summary>Like the best one so far with another seed and small changes, or something else altogether.</summary>
    private Filling NextFilling(Opinion leader)
    {
        var old = leader.Candidate.Filling;
        var isKin = _chance.Value < ShareOfKin;
        var foods = isKin ? old.Foods.Length + _chance.Range(-1, 2) : _chance.Range(FewestFoods, MostFoods + 1);
        var mix = isKin ? old.Mix * _chance.Range(.7f, 1.4f) : _chance.Range(LeastMix, MostMix);
        return old.WithFoods(Math.Max(foods, _verdict.LeastFoods(sketch))) with
        {
            Mix = MathF.Round(Math.Clamp(mix, LeastMix, MostMix), 1),
            Seed = _chance.Range(1, 10000),
        };
    }

    /// <summary>Goes on to the next seed that keeps the rules: an order needs three of a kind in front.</summary>
    private Candidate BuildWithinRules(Filling filling)
    {
        var own = sketch.Filling;
        try
        {
            for (var tries = 0; ; tries++)
            {
                sketch.Filling = filling;
                var board = sketch.Build();
                if (tries == SeedsWithinRules || !LevelRules.Faults(board).Any()) return new(filling, board);
                filling = filling with { Seed = filling.Seed + 1 };
            }
        }
        finally { sketch.Filling = own; }
    }

    private Opinion Look(Candidate candidate) =>
        _verdict.Of(candidate, new() { [PlayerKind.Attentive] = Play(candidate, PlayerKind.Attentive, GamesToLook) });

    /// <summary>
    /// The attentive player plays again where a plan should pay: looking must fail sometimes, which the few games of a look do not show.
    /// </summary>
    private Opinion Try(Opinion look)
    {
        var opinion = Hear(look, PlayerKind.Casual, GamesToTry);
        return level.ShouldRewardPlans && !opinion.IsHopeless ? Hear(opinion, PlayerKind.Attentive, GamesToTry) : opinion;
    }

    /// <summary>
    /// The casual and the attentive player always have their say, and so has a full win streak. The planning one only while the filling
    /// promises something: more games never raise it.
    /// </summary>
    private Opinion Prove(Opinion opinion)
    {
        opinion = Hear(opinion, PlayerKind.Casual, level.Number <= LevelVerdict.SafeLevels ? GamesForRise : GamesToProve);
        if (level.Number >= FirstStreakLevel) opinion = Hear(opinion, PlayerKind.Streak, GamesToProve);
        opinion = Hear(opinion, PlayerKind.Attentive, GamesToProve);
        return level.ShouldRewardPlans && !opinion.IsHopeless ? Hear(opinion, PlayerKind.Planning, GamesToProve) : opinion;
    }

    private Opinion Hear(Opinion before, PlayerKind player, int games) => _verdict.Of(before.Candidate,
        new(before.Results) { [player] = Play(before.Candidate, player, games) });

    private TrialResult Play(Candidate candidate, PlayerKind player, int games) =>
        crew.Play(LevelTrial.Of(level, candidate.Board, player, games));
}

/// <summary>A way to fill a sketch, and the level that comes of it.</summary>
internal sealed record Candidate(Filling Filling, LevelInfo Board);

/// <summary>What is thought of a filling.</summary>
/// <param name="Shortfall">0 for one that is as it should be; the more, the worse.</param>
/// <param name="IsForPlans">False where planning should pay, and does not.</param>
internal sealed record Opinion(
    Candidate Candidate, Dictionary<PlayerKind, TrialResult> Results, float Shortfall, bool IsForPlans, List<string> Complaints)
{
    private const float Hopeless = 4, Nearly = .5f;

    /// <summary>Not worth more games.</summary>
    public bool IsHopeless => Shortfall > Hopeless;

    public bool IsGood(bool nearly) => nearly ? Shortfall <= Nearly : Complaints.Count == 0 && IsForPlans;
}
