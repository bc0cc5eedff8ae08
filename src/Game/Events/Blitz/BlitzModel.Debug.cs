/*
 * Supplies what the developers' options call on the blitz: a wipe of its state, a forced pool and
 * texts that describe the round. The changes go into the same data that play reads, so they act on
 * the running round.
 */
namespace LiveOps.Data;

// What the developers' options do to the blitz.
public sealed partial class BlitzModel
{
    protected override string LogName => "BBLeague";

    public override void ResetAll()
    {
        data.pool = data.poolStrategy = data.dayIndex = 0;
        ClearStreakAndMilestones();
        base.ResetAll();
    }

    /// <summary>
    /// Draws with no exception, so the present configuration may come up again. The pool lasts
    /// until TryCreateRound determines the next one, where the purchase strategy takes it as a
    /// floor.
    /// </summary>
    public void SetPool(int pool)
    {
        data.pool = Math.Clamp(pool, 1, 4);
        data.configId = PickConfig(data.pool, except: null);
        RaiseChanged();
    }

    public override string GetStatusString()
    {
        var count = GetBlitzMilestones().Count;
        var milestone = GetCurrentBlitzMilestone() is { } row
            ? $"Step {data.milestoneStep + 1}/{count}, Progress: {data.milestoneProgress}/{row.pointRequired}"
            : $"All {count} milestones completed";
        return $"State: {Round.State} | Day: {data.dayIndex} (Fri=0, Sat=1, Sun=2)\n"
            + $"Pool: {data.pool} | Config: {data.configId} | MaxPoint: {data.maxPoint}\n"
            + $"Score: {Round.score} | Rank: {Round.rank} | Streak: {data.streak} | Multiplier: x{GetBlitzMultiplier()}\n"
            + $"Remaining: {TimeHelper.FormatDHMs(SecondsToEnd, 2)}\nMilestone: {milestone}{DescribeLeadingBots()}";
    }

    public string GetBlitzBotScoresString(int topN) => DescribeStandings(topN);
}
