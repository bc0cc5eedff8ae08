using Stages;

namespace Workbench;

/// <summary>
/// Says how far a filling is from what its level should be: as hard as planned, asking early, and asking again and again. Where a full
/// win streak helps, it is judged by those who have one, for most players do; the others may lose a little more often.
/// </summary>
internal sealed class LevelVerdict(PlannedLevel level)
{
    /// <summary>The attentive player loses none of the first levels.</summary>
    public const int SafeLevels = 10;
    /// <summary>It wins every other one at least so often.</summary>
    private const int LeastAttentive = 60;
    /// <summary>A mechanic has a say in so many games of a hundred: the one that enters here, and any in other levels.</summary>
    private const float LeastLessons = 80, LeastCovers = 60;
    /// <summary>Taps before the first dig, without one, and after the last.</summary>
    private const float LatestDig = 12, LongestStretch = 16, LongestTail = 7;
    /// <summary>So many taps later a player without a streak may come to them: it has more food before it.</summary>
    private const float MoreWithoutStreak = 2;
    /// <summary>Where planning pays it wins so many points more than looking.</summary>
    public const int LeastForPlan = 10;
    /// <summary>The same in the tuner's own games, which flatter the filling that they choose.</summary>
    private const int SurelyForPlan = 14;
    /// <summary>What a filling falls short by where no plan pays, and the missing points that add one more.</summary>
    private const float WorthOfPlan = 1.5f, UnitOfPlan = 20;
    /// <summary>Hammer and wand break up threes, which can ruin a filling: points that a full win streak may cost.</summary>
    private const int MostHarmOfStreak = 15;

    /// <summary>
    /// Digs in a level, the dilemmas among them, and the fullest tray: what players say goes along with these more than with all else.
    /// Then the games in a hundred that the casual player wins without a streak, for whoever has just lost must not meet a wall; and kinds
    /// of food where ice or foil hide some, since each of them lies on one of a kind at most.
    /// </summary>
    private static readonly Dictionary<WinBand, (float Digs, float Dilemmas, float Tray, int Alone, int HiddenKinds)> s_least = new()
    {
        [WinBand.EasyLevels] = (6.5f, 4, 3, 81, 5),
        [WinBand.MediumLevels] = (8.5f, 5, 3.5f, 59, 5),
        [WinBand.HardLevels] = (10, 6, 3.9f, 35, 6),
        [WinBand.SuperHardLevels] = (12, 7, 4.1f, 15, 8),
    };

    /// <summary>Games in a hundred that may end with the first few foods. Super hard levels would seem unfair with any.</summary>
    private float MostEarly => level.Band == WinBand.SuperHardLevels ? 0 : 3;

    public int LeastFoods(LevelSketch sketch) =>
        level.IsLate && sketch.Extras.Exists(static extra => extra is "ice" or "foil") ? s_least[level.Band].HiddenKinds : 0;

    /// <summary>Judges by the trials that were played so far.</summary>
    public Opinion Of(Candidate candidate, Dictionary<PlayerKind, TrialResult> results)
    {
        var shortfall = 0f;
        var complaints = new List<string>();
        var isFirst = level.Number <= SafeLevels;
        if (results.TryGetValue(level.Sofa(), out var sofa))
        {
            Blame(Math.Max(level.Aim.Least - sofa.Won, sofa.Won - level.Aim.Most), 3, $"casual wins {sofa.Won:0}");
            Blame(sofa.Early - MostEarly, 1, "ends with the first foods");
        }
        if (sofa != null && level.HasStreak && results.TryGetValue(PlayerKind.Casual, out var casual))
        {
            Blame(s_least[level.Band].Alone - casual.Won, 3, $"casual wins {casual.Won:0} without a streak");
            Blame(casual.Won - MostHarmOfStreak - sofa.Won, 3, $"a streak costs {casual.Won - sofa.Won:0}");
            Blame(casual.Early - MostEarly, 1, "ends with the first foods without a streak");
        }
        if (results.TryGetValue(level.Thinker(), out var thinker) && !isFirst)
        {
            var (digs, dilemmas, tray, _, _) = s_least[level.Band];
            BlameLulls(thinker, "");
            Blame(digs - thinker.Digs, 1, $"{thinker.Digs:0.0} digs");
            Blame(dilemmas - thinker.Dilemmas, .7f, $"{thinker.Dilemmas:0.0} dilemmas");
            Blame(tray - thinker.Tray, .3f, $"tray {thinker.Tray:0.0}");
        }
        if (results.TryGetValue(PlayerKind.Attentive, out var attentive))
        {
            Blame((isFirst ? 100 : Math.Max(LeastAttentive, level.Band.Least)) - attentive.Won, 4, $"attentive wins {attentive.Won:0}");
            if (level.HasStreak) BlameLulls(attentive, " without a streak", MoreWithoutStreak);
            if (level.Lesson != null) Blame(LeastLessons - attentive.Lessons, 15, $"{level.Lesson} in {attentive.Lessons:0} %");
            else if (!isFirst && LevelMechanics.Of(candidate.Board).Any(LevelMechanics.Covers.Contains))
                Blame(LeastCovers - attentive.Covers, 20, $"covers in {attentive.Covers:0} %");
            if (level.ShouldRewardPlans)
            {
                // Before the planning player's games, it may win them all.
                var gain = (results.GetValueOrDefault(PlayerKind.Planning)?.Won ?? 100) - attentive.Won;
                if (gain < SurelyForPlan) shortfall += WorthOfPlan + (SurelyForPlan - gain) / UnitOfPlan;
            }
        }
        return new(candidate, results, shortfall, complaints);

        void BlameLulls(TrialResult play, string whose, float slack = 0)
        {
            Blame(play.FirstDig - LatestDig - slack, 3, $"asks after {play.FirstDig:0}{whose}");
            Blame(play.Stretch - LongestStretch - slack, 3, $"{play.Stretch:0} without a dig{whose}");
            Blame(play.Tail - LongestTail - slack, 3, $"{play.Tail:0} after the last dig{whose}");
        }

        // A point of shortfall for each unit by which something is off.
        void Blame(float miss, float unit, string complaint)
        {
            if (miss <= 0) return;
            shortfall += miss / unit;
            complaints.Add(complaint);
        }
    }
}
