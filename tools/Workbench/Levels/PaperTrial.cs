using Stages;

namespace Workbench;

/// <summary>Games of one level on paper: in a moment, but only nearly true. The careless player plays real ones alone.</summary>
internal sealed class PaperTrial(PlannedLevel level)
{
    private readonly PaperRules _rules = new(level.Template);

    public TrialResult Play(LevelInfo info, PlayerKind player, int games, int seed = 0)
    {
        var board = new PaperBoard(info, level, _rules);
        var hasStreak = player is PlayerKind.Winner or PlayerKind.Streak;
        var habit = player switch
        {
            PlayerKind.Planning => PaperPlayer.Planning,
            PlayerKind.Casual or PlayerKind.Streak => PaperPlayer.Casual,
            _ => PaperPlayer.Attentive,
        };
        return TrialResult.Of(level.Lesson, Enumerable.Range(0, games)
            .Select(game => new PaperGame(board, _rules, seed + game, hasStreak).Play(habit)));
    }
}
