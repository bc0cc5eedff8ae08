using Stages;

namespace Workbench;

/// <summary>How the games of a trial went.</summary>
/// <param name="Won">Games in a hundred.</param>
/// <param name="Seconds">Length of a won game, on average.</param>
/// <param name="Tray">The most items that waited in the tray, on average.</param>
/// <param name="Stuck">Games that were neither won nor lost. Any is a fault.</param>
/// <param name="Taps">On average, like the next five.</param>
/// <param name="Digs">Foods that went to the tray to reach what lies behind.</param>
/// <param name="Dilemmas">Decisions to dig in which no grill was plainly the best, on average.</param>
/// <param name="FirstDig">Taps before the first dig.</param>
/// <param name="Stretch">The most taps without a dig.</param>
/// <param name="Tail">Taps after the last dig of a won game.</param>
/// <param name="Queue">Taps of a won game with two open grills or fewer, where food stands in a queue and little is left to choose.</param>
/// <param name="FirstOrder">Taps of a won game before the first cloth lifted.</param>
/// <param name="Lessons">Games in a hundred in which the mechanic that enters with the level had a say.</param>
/// <param name="Covers">Games in a hundred in which chains, orders, ice or foil had a say.</param>
/// <param name="Early">Games in a hundred that were lost with the first few foods.</param>
internal sealed record TrialResult(
    float Won, float Seconds, float Tray = 0, int Stuck = 0, float Taps = 0, float Digs = 0, float FirstDig = 0,
    float Stretch = 0, float Tail = 0, float Lessons = 0, float Covers = 0, float Early = 0, float Dilemmas = 0, float Queue = 0,
    float FirstOrder = 0)
{
    /// <summary>With so few open grills little is left to choose.</summary>
    private const int FewGrills = 2;

    /// <param name="lesson">The mechanic that enters with the level, if any.</param>
    public static TrialResult Of(string? lesson, IEnumerable<LevelResult> played)
    {
        var games = played.ToList();
        var won = games.FindAll(static game => game.Won);
        return new(
            Won: ShareOf(static game => game.Won),
            Seconds: OfWon(static game => game.Seconds),
            Tray: games.Average(static game => (float)game.FullestTray),
            Stuck: games.Count(static game => !game.IsOver),
            Taps: games.Average(static game => (float)game.Taps),
            Digs: games.Average(static game => (float)game.Digs),
            FirstDig: games.Average(static game => (float)game.Stretches[0]),
            Stretch: games.Average(static game => (float)game.Stretches.Max()),
            Tail: OfWon(static game => game.Stretches[^1]),
            Queue: OfWon(static game => game.OpenGrills.Count(static open => open <= FewGrills)),
            FirstOrder: OfWon(static game => game.FirstOrder),
            Lessons: ShareOf(game => lesson != null && game.Decisive.Contains(lesson)),
            Dilemmas: games.Average(static game => (float)game.Dilemmas),
            Covers: ShareOf(static game => game.Decisive.Overlaps(LevelMechanics.Covers)),
            Early: ShareOf(static game => !game.Won && game.Taps < LevelRules.CalmPicks));

        float OfWon(Func<LevelResult, float> figure) => won.Select(figure).DefaultIfEmpty().Average();
        float ShareOf(Predicate<LevelResult> holds) => 100f * games.FindAll(holds).Count / games.Count;
    }
}
