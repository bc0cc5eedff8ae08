using Engine;
using Runtime;
using Stages;

namespace Workbench;

/// <summary>
/// Fills a sketch anew until the casual player wins its level as often as its difficulty says. The drawing stays; the number of
/// foods, their mix and the seed change. A few games tell where to go, and only a promising filling is played in full.
/// </summary>
internal sealed class LevelTuner(TrialCrew crew, PlannedLevel level, LevelSketch sketch)
{
    private const int MostTries = 40, FewGames = 30;
    /// <summary>Among many fillings one is always lucky, so the one that is taken has shown itself in more games than usual.</summary>
    private const int SureGames = 200;
    /// <summary>After so many tries a late filling is taken although there is little to decide.</summary>
    private const int PatientTries = 10;
    /// <summary>Points beside the aim: a full trial within the first is taken, a short one within the second is promising.</summary>
    private const float Tolerance = 6, Promising = 10;
    /// <summary>The first levels rise in small steps. Fillings on which planning pays are rare, so those may miss by more.</summary>
    private const float ToleranceOfRise = 2, ToleranceForPlans = 9;
    /// <summary>From here on a win streak counts.</summary>
    private const int FirstStreakLevel = 13;
    /// <summary>
    /// A mechanic must have a say in so many games of the attentive player where it enters, and the tray must be needed so often.
    /// </summary>
    private const float LeastLessons = 80, LeastParked = 3.3f;
    /// <summary>The attentive player loses none of the first levels, and wins every other one at least so often.</summary>
    private const int SafeLevels = 10, LeastAttentive = 60;
    /// <summary>Where planning pays it wins so many points more than looking. A few games must show the hope of it.</summary>
    public const int LeastForPlan = 10;
    private const int HopeForPlan = 6;
    /// <summary>On which filling planning pays is a matter of luck, so many are shaken, of few kinds and of many.</summary>
    private const int MostShakes = 120, FewestShaken = 5, MostShaken = 12;
    private const float LeastShakenMix = .4f, MostShakenMix = 4;
    /// <summary>Hammer and wand break up threes, which can ruin a filling: points that a full win streak may cost.</summary>
    private const int MostHarmOfStreak = 15;
    /// <summary>A few games with a streak that go worse by so much more turn a filling down at once.</summary>
    private const int DoubtOfStreak = 10;
    /// <summary>Games in a hundred that may end with the first few foods.</summary>
    private const float MostEarly = 1;
    private const float LeastMix = .1f, MostMix = 5;
    /// <summary>Foods and mix rise together: so many foods at mix 0, and so many more for each step of it.</summary>
    private const float FoodsAtFirst = 5, FoodsPerMix = 2.5f;
    private const int LeastFoods = 5;
    /// <summary>The mix changes by this much for each point that the first tries miss.</summary>
    private const float MixPerPoint = .022f, LeastMixStep = .1f;

    /// <summary>
    /// What a late level should have: foods that the attentive player puts on the tray on purpose, so that there is something to
    /// decide; and kinds of food where ice or foil hide some, since each of them lies on one of a kind at most.
    /// </summary>
    private static readonly Dictionary<WinBand, (float Digs, int HiddenKinds)> s_leastOfLate = new()
    {
        [WinBand.EasyLevels] = (2.5f, LeastFoods),
        [WinBand.MediumLevels] = (6, LeastFoods),
        [WinBand.HardLevels] = (8, 6),
        [WinBand.SuperHardLevels] = (9, 10),
    };

    private readonly int _aim = level.Aim;
    private bool _isForPlans = level.ShouldRewardPlans;
    private int _tries;
    /// <summary>Foods that are left out for the sake of players with a win streak: the fewer kinds, the more threes stay whole.</summary>
    private int _foodsLeftOut;

    public static int Tune(IEnumerable<int> numbers)
    {
        var order = PlannedLevel.ReadOrder();
        var sketches = SketchBook.Read().ToDictionary(static sketch => sketch.Name);
        using var crew = new TrialCrew(remembers: true);
        var levels = numbers.Select(number => order[number - 1]).Where(level => sketches.ContainsKey(level.Name));
        var missed = 0;
        foreach (var (level, miss) in TrialCrew.Each(levels, level => (level, new LevelTuner(crew, level, sketches[level.Name]).Search())))
        {
            var sketch = sketches[level.Name];
            if (sketch.OpenSpots > 0) SketchBook.SaveFilling(sketch);
            var faults = LevelFiles.Make(sketch).ToList();
            var side = miss > 0 ? "easy" : "hard";
            if (MathF.Abs(miss) > ToleranceOf(level)) faults.Add($"too {side} by {MathF.Abs(miss):0}: draw it otherwise");
            Console.WriteLine($"{level.Number,3} {level.Difficulty,-14} {sketch.Filling,-36} {string.Join("; ", faults)}");
            missed += Math.Sign(faults.Count);
        }
        return missed == 0 ? 0 : 1;
    }

    private static float ToleranceOf(PlannedLevel level) =>
        level.Number <= SafeLevels ? ToleranceOfRise : level.ShouldRewardPlans ? ToleranceForPlans : Tolerance;

    /// <summary>Leaves the best filling in the sketch. Returns the points by which it is too easy; below zero it is too hard.</summary>
    private float Search()
    {
        if (sketch.OpenSpots == 0) return Miss(sketch.Build());
        if (_isForPlans && ShakeForPlans() is { } found) return found;
        _isForPlans = false;
        var best = (sketch.Filling, Miss: float.NegativeInfinity);
        var mix = sketch.Filling.Mix;
        var hidesFoods = level.IsLate && sketch.Extras.Exists(static extra => extra is "ice" or "foil");
        var least = hidesFoods ? s_leastOfLate[level.Band].HiddenKinds : LeastFoods;
        for (; _tries < MostTries && MathF.Abs(best.Miss) > ToleranceOf(level); _tries++)
        {
            if (BuildWithinRules() is { } board)
            {
                var miss = Miss(board);
                if (MathF.Abs(miss) < MathF.Abs(best.Miss)) best = (sketch.Filling, miss);
                // Seeds differ by much, so the steps grow shorter.
                var step = MathF.Max(LeastMixStep, MathF.Abs(miss) * MixPerPoint / (1 + _tries / 8f));
                mix = Math.Clamp(mix + MathF.CopySign(step, miss), LeastMix, MostMix);
            }
            var foods = Math.Max(least, (int)MathF.Round(FoodsAtFirst + FoodsPerMix * mix) - _foodsLeftOut);
            sketch.Filling = sketch.Filling.WithFoods(foods) with { Mix = MathF.Round(mix, 1), Seed = sketch.Filling.Seed + 1 };
        }
        sketch.Filling = best.Filling;
        return best.Miss;
    }

    /// <summary>Takes the first filling on which planning pays, and returns its miss. Null without one: then the old one is back.</summary>
    private float? ShakeForPlans()
    {
        var start = sketch.Filling;
        var chance = new RandomSource(level.Number);
        for (var shakes = 1; shakes <= MostShakes; shakes++)
        {
            if (BuildWithinRules() is { } board && Miss(board) is var miss && MathF.Abs(miss) <= ToleranceOf(level)) return miss;
            sketch.Filling = start.WithFoods(chance.Range(FewestShaken, MostShaken)) with
            {
                BeginsCalm = true,
                Mix = MathF.Round(chance.Range(LeastShakenMix, MostShakenMix), 1),
                Seed = start.Seed + shakes,
            };
        }
        sketch.Filling = start;
        return null;
    }

    /// <summary>Goes on to the next seed that keeps the rules: an order needs three of a kind in front. Null without one.</summary>
    private LevelInfo? BuildWithinRules()
    {
        for (var tries = 0; tries < MostTries; tries++)
        {
            var board = sketch.Build();
            if (!LevelRules.Faults(board).Any()) return board;
            sketch.Filling = sketch.Filling with { Seed = sketch.Filling.Seed + 1 };
        }
        return null;
    }

    /// <summary>
    /// Points above the aim. A board that fails the attentive player counts as too hard. One that fails a player with a streak
    /// counts as too easy: with fewer foods it bears more mixing.
    /// </summary>
    private float Miss(LevelInfo board)
    {
        var guess = Play(PlayerKind.Casual, FewGames).Won - _aim;
        if (MathF.Abs(guess) > Promising) return guess;
        if (IsRuinedByStreak(guess - DoubtOfStreak, FewGames)) return Promising;
        if (IsDull(Play(PlayerKind.Attentive, FewGames))) return Promising;
        if (_isForPlans && !DoesPlanPay(FewGames, HopeForPlan)) return Promising;
        var casual = Play(PlayerKind.Casual, SureGames);
        var miss = casual.Won - _aim;
        if (MathF.Abs(miss) > ToleranceOf(level)) return miss;
        var attentive = Play(PlayerKind.Attentive);
        // Where paying attention does not pay, the filling is a matter of luck; so is a game that ends with the first few foods.
        var least = level.Number <= SafeLevels ? 100 : Math.Max(LeastAttentive, _aim + miss);
        if (attentive.Won < least || attentive.Early + casual.Early > MostEarly) return -Promising;
        if (_isForPlans && !(DoesPlanPay(LevelTrial.FullGames) && DoesPlanPay(SureGames))) return Promising;
        return IsRuinedByStreak(miss, LevelTrial.FullGames) ? Promising : miss;

        bool DoesPlanPay(int games, int least = LeastForPlan) =>
            Play(PlayerKind.Planning, games).Won >= Play(PlayerKind.Attentive, games).Won + least;

        bool IsRuinedByStreak(float miss, int games)
        {
            if (level.Number < FirstStreakLevel || Play(PlayerKind.Streak, games).Won >= _aim + miss - MostHarmOfStreak) return false;
            _foodsLeftOut++;
            return true;
        }

        bool IsDull(TrialResult attentive) => level switch
        {
            { Lesson: not null } => attentive is { Lessons: < LeastLessons } or { Parked: < LeastParked },
            { IsLate: true } when _tries < PatientTries => attentive.Parked < s_leastOfLate[level.Band].Digs,
            _ => false,
        };

        TrialResult Play(PlayerKind player, int games = LevelTrial.FullGames) => crew.Play(LevelTrial.Of(level, board, player, games));
    }
}
