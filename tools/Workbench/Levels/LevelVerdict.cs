using Stages;

namespace Workbench;

/// <summary>Says how far a filling is from what its level should be: as hard as planned, asking early, and asking again and again.</summary>
internal sealed class LevelVerdict(PlannedLevel level)
{
    /// <summary>The attentive player loses none of the first levels.</summary>
    public const int SafeLevels = 10;
    /// <summary>It wins every other one at least so often.</summary>
    private const int LeastAttentive = 60;
    /// <summary>Points beside the aim. The first levels rise in small steps.</summary>
    private const float Tolerance = 4, ToleranceOfRise = 2;
    /// <summary>A mechanic has a say in so many games of a hundred: the one that enters here, and any in other levels.</summary>
    private const float LeastLessons = 80, LeastCovers = 60;
    /// <summary>Taps before the first dig, without one, and after the last.</summary>
    private const float LatestDig = 9, LongestStretch = 17, LongestTail = 7;
    /// <summary>Where planning pays it wins so many points more than looking.</summary>
    public const int LeastForPlan = 10;
    /// <summary>The same in the tuner's own games, which flatter the filling that they choose.</summary>
    private const int SurelyForPlan = 14;
    /// <summary>What a filling falls short by where no plan pays, and the missing points that add one more.</summary>
    private const float WorthOfPlan = 1.5f, UnitOfPlan = 20;
    /// <summary>Hammer and wand break up threes, which can ruin a filling: points that a full win streak may cost.</summary>
    private const int MostHarmOfStreak = 15;
    /// <summary>Games in a hundred that may end with the first few foods. Super hard levels would seem unfair with any.</summary>
    private float MostEarly => level.Band == WinBand.SuperHardLevels ? 0 : 3;

    /// <summary>
    /// The attentive player's digs in a hundred taps, the foods that each decision to dig costs, and its fullest tray; and kinds of food
    /// where ice or foil hide some, since each of them lies on one of a kind at most.
    /// </summary>
    private static readonly Dictionary<WinBand, (float Digs, float Price, float Tray, int HiddenKinds)> s_least = new()
    {
        [WinBand.EasyLevels] = (12, 1.1f, 3f, 5),
        [WinBand.MediumLevels] = (13, 1.3f, 3.5f, 5),
        [WinBand.HardLevels] = (14, 1.3f, 3.9f, 6),
        [WinBand.SuperHardLevels] = (14, 1.3f, 4.1f, 8),
    };

    public int LeastFoods(LevelSketch sketch) =>
        level.IsLate && sketch.Extras.Exists(static extra => extra is "ice" or "foil") ? s_least[level.Band].HiddenKinds : 0;

    /// <summary>Judges by the trials that were played so far; the attentive player's is always there.</summary>
    public Opinion Of(Candidate candidate, Dictionary<PlayerKind, TrialResult> results)
    {
        var shortfall = 0f;
        var complaints = new List<string>();
        var isFirst = level.Number <= SafeLevels;
        var isForPlans = true;
        var attentive = results[PlayerKind.Attentive];
        Blame((isFirst ? 100 : Math.Max(LeastAttentive, level.Aim)) - attentive.Won, 4, $"attentive wins {attentive.Won:0}");
        if (results.TryGetValue(PlayerKind.Casual, out var casual))
        {
            var miss = MathF.Abs(casual.Won - level.Aim);
            Blame(miss - (isFirst ? ToleranceOfRise : Tolerance), 3, $"casual wins {casual.Won:0} for {level.Aim}");
            Blame(attentive.Early + casual.Early - MostEarly, 2, "ends with the first foods");
            if (results.TryGetValue(PlayerKind.Streak, out var streak))
                Blame(casual.Won - MostHarmOfStreak - streak.Won, 3, $"a streak costs {casual.Won - streak.Won:0}");
            if (level.ShouldRewardPlans)
            {
                // Before the planning player's games, it may win them all.
                var gain = (results.GetValueOrDefault(PlayerKind.Planning)?.Won ?? 100) - attentive.Won;
                isForPlans = gain >= SurelyForPlan;
                if (!isForPlans) shortfall += WorthOfPlan + (SurelyForPlan - gain) / UnitOfPlan;
            }
        }
        if (!isFirst)
        {
            var (digs, price, tray, _) = s_least[level.Band];
            Blame(attentive.FirstDig - LatestDig, 3, $"asks after {attentive.FirstDig:0}");
            // Whoever plans needs fewer digs, and so has the longer stretches.
            var stretch = Math.Max(attentive.Stretch, results.GetValueOrDefault(PlayerKind.Planning)?.Stretch ?? 0);
            Blame(stretch - LongestStretch, 3, $"{stretch:0} without a dig");
            Blame(attentive.Tail - LongestTail, 3, $"{attentive.Tail:0} after the last dig");
            var share = 100 * attentive.Digs / attentive.Taps;
            Blame(digs - share, 2, $"{share:0} digs in a hundred taps");
            Blame(price - attentive.Price, .2f, $"{attentive.Price:0.0} foods for a decision");
            Blame(tray - attentive.Tray, .3f, $"tray {attentive.Tray:0.0}");
            if (level.Lesson != null) Blame(LeastLessons - attentive.Lessons, 15, $"{level.Lesson} in {attentive.Lessons:0} %");
            else if (LevelMechanics.Of(candidate.Board).Any(LevelMechanics.Covers.Contains))
                Blame(LeastCovers - attentive.Covers, 20, $"covers in {attentive.Covers:0} %");
        }
        return new(candidate, results, shortfall, isForPlans, complaints);

        // A point of shortfall for each unit by which something is off.
        void Blame(float miss, float unit, string complaint)
        {
            if (miss <= 0) return;
            shortfall += miss / unit;
            complaints.Add(complaint);
        }
    }
}
