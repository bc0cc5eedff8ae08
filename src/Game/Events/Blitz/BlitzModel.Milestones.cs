using static Analytics.Feature_EVENTS_TRACK;

namespace LiveOps.Data;

// The ladder of gifts that a round's points climb.
public sealed partial class BlitzModel
{
    public IReadOnlyList<BlitzMilestoneConfig> GetBlitzMilestones() => Sheets.GetBlitzMilestones();

    /// <summary>The next milestone to pay; null after the last.</summary>
    public BlitzMilestoneConfig? GetCurrentBlitzMilestone() => GetBlitzMilestones().ElementAtOrDefault(data.milestoneStep);

    /// <summary>How many milestones the points cover, and the number of the first one that they do not (or of the last).</summary>
    public (int step, int count) GetClaimableBlitzMilestoneCount()
    {
        var rows = GetBlitzMilestones();
        if (rows.Count == 0) return (0, 0);
        var index = data.milestoneStep;
        var points = data.milestoneProgress;
        while (index < rows.Count && points >= rows[index].pointRequired) points -= rows[index++].pointRequired;
        return (rows[Math.Min(index, rows.Count - 1)].step, index - data.milestoneStep);
    }

    /// <summary>Grants and saves the next milestone; null when the points do not cover it. Surplus points stay.</summary>
    public RewardConfig[]? ClaimNextBlitzMilestone()
    {
        if (GetClaimableBlitzMilestoneCount().count == 0) return null;
        return Manager.Transact(() =>
        {
            var row = TakeMilestone()!;
            var granted = Grant(Constant.PLACEMENT_BLITZ_MILESTONE + row.step, row);
            RaiseChanged();
            return granted;
        });
    }

    /// <summary>Returns how many were paid.</summary>
    public int ClaimAllBlitzMilestones()
    {
        var count = 0;
        while (ClaimNextBlitzMilestone() != null) count++;
        return count;
    }

    protected override void OweRewards()
    {
        base.OweRewards();
        OweMilestones();
    }

    private void OweMilestones()
    {
        while (TakeMilestone() is { } row) m_pastRounds.Owe(Feature, Constant.PLACEMENT_BLITZ_MILESTONE + row.step, row);
    }

    /// <summary>Moves on to the next milestone; null when the points do not cover the present one.</summary>
    private BlitzMilestoneConfig? TakeMilestone()
    {
        if (GetCurrentBlitzMilestone() is not { } row || data.milestoneProgress < row.pointRequired) return null;
        data.milestoneStep++;
        data.milestoneProgress -= row.pointRequired;
        return row;
    }

    public void TrackMilestoneClaim(BlitzMilestoneConfig row)
    {
        Track(TimedReport(ACTION_NAME._completed_milestone) with { value = $"{row.step}" });
        Track(TimedReport(ACTION_NAME._claim_reward) with { placement = "_milestone", placement_id = $"{row.step}" });
        Track(TimedReport(ACTION_NAME._out) with { placement = "_milestone", type = PointType, value = $"{row.pointRequired}" });
    }
}
