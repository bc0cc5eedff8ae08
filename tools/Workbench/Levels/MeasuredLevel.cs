using Stages;

namespace Workbench;

/// <summary>A level with the full trials of all players.</summary>
internal sealed record MeasuredLevel(PlannedLevel Plan, Dictionary<PlayerKind, TrialResult> Results)
{
    /// <summary>How it went for those whose win share the difficulty promises.</summary>
    public TrialResult Sofa => Results[Plan.Sofa()];
    public bool IsInBand => Plan.Band.Holds(Sofa.Won);
    public bool RewardsPlans => Results[PlayerKind.Planning].Won >= Results[PlayerKind.Attentive].Won + LevelVerdict.LeastForPlan;

    public static MeasuredLevel Measure(TrialCrew crew, PlannedLevel plan)
    {
        var board = plan.ReadBoard();
        var results = Enum.GetValues<PlayerKind>().ToDictionary(static kind => kind,
            kind => crew.Play(LevelTrial.Of(plan, board, kind) with { IsUnseen = true }));
        return new(plan, results);
    }
}
