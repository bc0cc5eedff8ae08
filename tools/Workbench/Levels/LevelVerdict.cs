using Stages;

namespace Workbench;

/// <summary>
/// Says how far a level is from what it should be: as hard as planned, asking early, and asking again and again. Where a full win
/// streak helps, it is judged by those who have one, for most players do; the others may lose a little more often.
/// </summary>
internal sealed class LevelVerdict(PlannedLevel level)
{
    /// <summary>The attentive player should lose none of the first levels.</summary>
    private const int SafeLevels = 10;
    /// <summary>It wins two of three later ones at least.</summary>
    private const int LeastAttentive = 65;
    /// <summary>A mechanic has a say in so many games of a hundred: the one that enters here, and any in other levels.</summary>
    private const float LeastLessons = 92, LeastCovers = 70;
    /// <summary>Taps before the first dig, without one, and after the last.</summary>
    private const float LatestDig = 10, LongestStretch = 13, LongestTail = 6;
    /// <summary>Taps of a won game with two open grills or fewer: at the end a level shall not play itself.</summary>
    public const float MostQueue = 6;
    /// <summary>Taps before the first cloth lifts, or what lies under it becomes one long queue.</summary>
    private const float LatestOrder = 15;
    /// <summary>So many taps later a player without a streak may come to them: it has more food before it.</summary>
    private const float MoreWithoutStreak = 2;
    /// <summary>Where planning pays it wins so many points more than looking.</summary>
    public const int LeastForPlan = 10;
    /// <summary>The same in the tuner's own games, which flatter the filling that they choose.</summary>
    private const int SurelyForPlan = 15;
    /// <summary>Looking must fail sometimes, or no plan can pay.</summary>
    private const int MostForPlan = 82;
    /// <summary>Hammer and wand break up threes, which can ruin a filling: points that a full win streak may cost.</summary>
    private const int MostHarmOfStreak = 10;
    /// <summary>Games in a hundred that may end with the first few foods.</summary>
    private const float MostEarly = 1;
    /// <summary>Beyond so many points of shortfall the drawing is to blame. One in seven of the order's levels has more.</summary>
    public const int MostShortfall = 20;
    /// <summary>Smaller complaints are not worth a word.</summary>
    private const float WorthAWord = .5f;

    /// <summary>
    /// Digs in a level, the dilemmas among them, and the fullest tray: what players say goes along with these more than with all else.
    /// Then games in a hundred that are won by the attentive player, and by the casual one without a streak: whoever has just lost must
    /// not meet a wall.
    /// </summary>
    private static readonly Dictionary<WinBand, (float Digs, float Dilemmas, float Tray, int Winner, int Alone)> s_least = new()
    {
        [WinBand.EasyLevels] = (8.5f, 5.5f, 3.3f, 97, 89),
        [WinBand.MediumLevels] = (10.5f, 7, 3.8f, 90, 73),
        [WinBand.HardLevels] = (12.5f, 8.5f, 4, 80, 49),
        [WinBand.SuperHardLevels] = (14.5f, 10, 4.3f, 60, 25),
    };

    /// <summary>Judges by the trials that were played so far. More of them never make a level better.</summary>
    public Opinion Of(LevelInfo board, IReadOnlyDictionary<PlayerKind, TrialResult> results)
    {
        var shortfall = 0f;
        var complaints = new List<string>();
        var isFirst = level.Number <= SafeLevels;
        var (digs, dilemmas, tray, winner, alone) = s_least[level.Band];
        if (results.TryGetValue(level.Thinker(), out var thinker) && !isFirst)
        {
            BlameLulls(thinker, "");
            Blame(thinker.Queue - MostQueue, 1.5f, $"{thinker.Queue:0} with two open grills or fewer");
            Blame(thinker.FirstOrder - LatestOrder, 1, $"first cloth lifts after {thinker.FirstOrder:0}");
            Blame(digs - thinker.Digs, .8f, $"{thinker.Digs:0.0} digs");
            Blame(dilemmas - thinker.Dilemmas, .6f, $"{thinker.Dilemmas:0.0} dilemmas");
            Blame(tray - thinker.Tray, .25f, $"tray {thinker.Tray:0.0}");
            Blame(winner - thinker.Won, 5, $"attentive wins {thinker.Won:0} with a streak");
        }
        if (results.TryGetValue(level.Sofa(), out var sofa))
        {
            Blame(Math.Max(level.Aim.Least - sofa.Won, sofa.Won - level.Aim.Most), 3, $"casual wins {sofa.Won:0}");
            Blame(Math.Max(level.Band.Least - sofa.Won, sofa.Won - level.Band.Most), 1, "is outside its band");
            Blame(sofa.Early - MostEarly, 1, "ends with the first foods");
        }
        if (sofa != null && level.HasStreak && results.TryGetValue(PlayerKind.Casual, out var casual))
        {
            Blame(alone - casual.Won, 4, $"casual wins {casual.Won:0} without a streak");
            Blame(casual.Won - MostHarmOfStreak - sofa.Won, 5, $"a streak costs {casual.Won - sofa.Won:0}");
            Blame(casual.Early - MostEarly, 1, "ends with the first foods without a streak");
        }
        if (results.TryGetValue(PlayerKind.Attentive, out var attentive))
        {
            Blame((isFirst ? 100 : Math.Max(LeastAttentive, level.Aim.Least)) - attentive.Won, 5, $"attentive wins {attentive.Won:0}");
            if (level.HasStreak) BlameLulls(attentive, " without a streak", MoreWithoutStreak);
            if (level.Lesson != null) Blame(LeastLessons - attentive.Lessons, 8, $"{level.Lesson} in {attentive.Lessons:0} %");
            if (!isFirst && LevelMechanics.Of(board).Any(LevelMechanics.Covers.Contains))
                Blame(LeastCovers - attentive.Covers, 15, $"covers in {attentive.Covers:0} %");
            if (level.ShouldRewardPlans) Blame(attentive.Won - MostForPlan, 6, $"attentive wins {attentive.Won:0}: no plan can pay");
            if (results.TryGetValue(PlayerKind.Planning, out var planning))
                Blame(SurelyForPlan - planning.Won + attentive.Won, 8, $"planning wins {planning.Won:0}");
        }
        return new(shortfall, complaints);

        void BlameLulls(TrialResult play, string whose, float slack = 0)
        {
            Blame(play.FirstDig - LatestDig - slack, 2.5f, $"asks after {play.FirstDig:0}{whose}");
            Blame(play.Stretch - LongestStretch - slack, 2.5f, $"{play.Stretch:0} without a dig{whose}");
            Blame(play.Tail - LongestTail - slack, 3, $"{play.Tail:0} after the last dig{whose}");
        }

        // A point of shortfall for each unit by which something is off.
        void Blame(float miss, float unit, string complaint)
        {
            if (miss <= 0) return;
            shortfall += miss / unit;
            if (miss / unit >= WorthAWord) complaints.Add(complaint);
        }
    }
}

/// <summary>What is thought of a level.</summary>
/// <param name="Shortfall">0 for one that is as it should be; the more, the worse.</param>
internal sealed record Opinion(float Shortfall, List<string> Complaints);
