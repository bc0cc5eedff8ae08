using Stages;

namespace Workbench;

/// <summary>A level with the full trials of all players.</summary>
internal sealed record MeasuredLevel(PlannedLevel Plan, LevelInfo Board, Dictionary<PlayerKind, TrialResult> Results)
{
    public TrialResult Casual => Results[PlayerKind.Casual];
    public bool IsInBand => Plan.Band.Holds(Casual.Won);
    public bool RewardsPlans => Results[PlayerKind.Planning].Won >= Results[PlayerKind.Attentive].Won + LevelVerdict.LeastForPlan;

    public static MeasuredLevel Measure(TrialCrew crew, PlannedLevel plan)
    {
        var board = plan.ReadBoard();
        var results = Enum.GetValues<PlayerKind>().ToDictionary(static kind => kind,
            kind => crew.Play(LevelTrial.Of(plan, board, kind) with { IsUnseen = true }));
        return new(plan, board, results);
    }
}
