using Engine;
using Stages;

namespace Workbench;

/// <summary>
/// Fills a sketch anew until its level is as hard as the sheet says and keeps asking for decisions. The idea and all that players see
/// first stay; the number of foods, their mix and the seed change, and where foods lie in the back rows. Many fillings get a short
/// look, the promising ones are tried in some games, and only the best are proved in many.
/// </summary>
internal sealed class LevelTuner(TrialCrew crew, PlannedLevel level, LevelSketch sketch)
{
    private const int Rounds = 5, LooksPerRound = 32, TriesPerRound = 6, ProofsPerRound = 1;
    /// <summary>What a filling may fall short by, after each round more. The first levels make no such concessions.</summary>
    private const float Concession = 1;
    /// <summary>Games of a look, of a try and of a proof.</summary>
    private const int GamesToLook = 8, GamesToTry = 24, GamesToProve = 100;
    /// <summary>The first levels rise in small steps, which few games do not show.</summary>
    private const int GamesForRise = 400;
    /// <summary>The share of the fillings that are like the best one so far, and of those whose rows are cut anew.</summary>
    private const float ShareOfKin = .6f, ShareOfCuts = .5f;
    private const int FewestFoods = 5, MostFoods = 12, MostOfOneColour = 9, SeedsWithinRules = 40;
    private const float LeastMix = .1f, MostMix = 4;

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
            if (sketch.OpenSpots > 0) SketchBook.Save(sketch);
            List<string> faults = [.. LevelFiles.Make(sketch), .. best.Complaints];
            Console.Write($"{level.Number,3} {level.Difficulty,-14} {best.Shortfall,4:0.0} ");
            Console.WriteLine($"{sketch.Filling,-40} {string.Join("; ", faults)}");
            missed += Math.Sign(faults.Count);
        }
        return missed == 0 ? 0 : 1;
    }

    /// <summary>Leaves the best filling in the sketch.</summary>
    private Opinion Search()
    {
        var own = new Candidate(sketch.Filling, sketch.Grills, sketch.Build());
        var best = Prove(Look(own));
        // What the best one so far is like decides where to look next, also when it was only tried.
        var leader = best;
        var concession = level.Number <= LevelVerdict.SafeLevels ? 0 : Concession;
        for (var round = 0; round < Rounds && sketch.OpenSpots > 0 && best.Shortfall > round * concession; round++)
        {
            var fillings = Enumerable.Range(0, LooksPerRound).Select(_ => BuildWithinRules(leader.Candidate)).ToList();
            var looks = Best(Each(fillings, Look), TriesPerRound);
            var tries = Best(Each(looks, Try), ProofsPerRound);
            best = Best([best, .. Each(tries, opinion => Prove(opinion, best.Shortfall))], 1)[0];
            leader = Best([best, .. tries], 1)[0];
        }
        sketch.Filling = best.Candidate.Filling;
        sketch.Grills = best.Candidate.Grills;
        return best;
    }

    private static List<Opinion> Best(IEnumerable<Opinion> opinions, int count) =>
        [.. opinions.OrderBy(static opinion => opinion.Shortfall).Take(count)];

    private static List<Opinion> Each<T>(List<T> fillings, Func<T, Opinion> judge) =>
        [.. fillings.AsParallel().AsOrdered().WithDegreeOfParallelism(fillings.Count).Select(judge)];

    /// <summary>Like the best one so far with another seed and small changes, or something else altogether.</summary>
    private Filling NextFilling(Filling old)
    {
        var isKin = _chance.Value < ShareOfKin;
        var foods = isKin ? old.Foods.Length + _chance.Range(-1, 2) : _chance.Range(FewestFoods, MostFoods + 1);
        var mix = isKin ? old.Mix * _chance.Range(.7f, 1.4f) : _chance.Range(LeastMix, MostMix);
        foods = Math.Clamp(foods, _verdict.LeastFoods(sketch), level.IsOneColor ? MostOfOneColour : MostFoods);
        return old.WithFoods(foods) with
        {
            Mix = MathF.Round(Math.Clamp(mix, LeastMix, MostMix), 1),
            Seed = _chance.Range(1, 10000),
        };
    }

    /// <summary>Something new that keeps the rules: an order needs three of a kind in front, and gaps need broad rows.</summary>
    private Candidate BuildWithinRules(Candidate leader)
    {
        var (filling, grills) = (sketch.Filling, sketch.Grills);
        try
        {
            sketch.Filling = NextFilling(leader.Filling);
            sketch.Grills = level.HasStreak && _chance.Value < ShareOfCuts ? RowCutter.Cut(leader.Grills, _chance) : leader.Grills;
            for (var tries = 0; tries < SeedsWithinRules; tries++)
            {
                var board = sketch.Build();
                if (!LevelRules.Faults(board).Any()) return new(sketch.Filling, sketch.Grills, board);
                sketch.Filling = sketch.Filling with { Seed = sketch.Filling.Seed + 1 };
            }
            return leader;
        }
        catch (FormatException) { return leader; }
        finally { (sketch.Filling, sketch.Grills) = (filling, grills); }
    }

    private Opinion Look(Candidate candidate) =>
        _verdict.Of(candidate, new() { [level.Thinker()] = Play(candidate, level.Thinker(), GamesToLook) });

    /// <summary>
    /// The attentive player has its say where a plan should pay: looking must fail sometimes, which the few games of a look do not show.
    /// </summary>
    private Opinion Try(Opinion look)
    {
        var opinion = Hear(look, level.Sofa(), GamesToTry);
        if (!opinion.IsHopeless) opinion = Hear(opinion, level.Thinker(), GamesToTry);
        return level.ShouldRewardPlans && !opinion.IsHopeless ? Hear(opinion, PlayerKind.Attentive, GamesToTry) : opinion;
    }

    /// <summary>All have their say, while the filling may still be the best: more games never make it better.</summary>
    private Opinion Prove(Opinion opinion, float limit = float.MaxValue)
    {
        List<PlayerKind> jury = [level.Sofa(), level.Thinker(), PlayerKind.Casual, PlayerKind.Attentive];
        if (level.ShouldRewardPlans) jury.Add(PlayerKind.Planning);
        foreach (var player in jury.Distinct())
        {
            var games = level.Number <= LevelVerdict.SafeLevels && player == level.Sofa() ? GamesForRise : GamesToProve;
            opinion = Hear(opinion, player, games);
            if (opinion.Shortfall > limit) break;
        }
        return opinion;
    }

    private Opinion Hear(Opinion before, PlayerKind player, int games) => _verdict.Of(before.Candidate,
        new(before.Results) { [player] = Play(before.Candidate, player, games) });

    private TrialResult Play(Candidate candidate, PlayerKind player, int games) =>
        crew.Play(LevelTrial.Of(level, candidate.Board, player, games));
}

/// <summary>A way to fill a sketch, and the level that comes of it.</summary>
internal sealed record Candidate(Filling Filling, List<SketchedGrill> Grills, LevelInfo Board);

/// <summary>What is thought of a filling.</summary>
/// <param name="Shortfall">0 for one that is as it should be; the more, the worse.</param>
internal sealed record Opinion(
    Candidate Candidate, Dictionary<PlayerKind, TrialResult> Results, float Shortfall, List<string> Complaints)
{
    private const float Hopeless = 4;

    /// <summary>Not worth more games.</summary>
    public bool IsHopeless => Shortfall > Hopeless;
}
