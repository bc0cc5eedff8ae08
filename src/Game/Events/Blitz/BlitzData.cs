namespace LiveOps.Data;

/// <summary>What is saved of the blitz.</summary>
public sealed class BlitzData : LeagueData
{
    public EventLeaderboardData<State_> blitz = new();
    /// <summary>The class of the round's bots, from 1 to 4.</summary>
    public int pool;
    public int poolStrategy;
    /// <summary>Wins in a row within the round.</summary>
    public int streak;
    /// <summary>The multiplier of the next win, in <see cref="BlitzModel.MULTIPLIERS"/>.</summary>
    public int multiplierIndex;
    /// <summary>The index of the next milestone to pay.</summary>
    public int milestoneStep;
    /// <summary>Points towards that milestone; they may cover several.</summary>
    public int milestoneProgress;
    /// <summary>How far the panel has shown the milestones.</summary>
    public int displayedStep;
    public int displayedProgress;
    /// <summary>Counts from Friday, or from Monday while the blitz runs all week.</summary>
    public int dayIndex;

    public override EventLeaderboardData<State_> Round { get => blitz; set => blitz = value; }

    /// <summary>Numbers that serve as indices are brought back into range, should the text have been damaged.</summary>
    public override bool Load(string json)
    {
        if (!base.Load(json)) return false;
        multiplierIndex = Math.Clamp(multiplierIndex, 0, BlitzModel.MULTIPLIERS.Length - 1);
        milestoneStep = Math.Max(milestoneStep, 0);
        displayedStep = Math.Clamp(displayedStep, 0, milestoneStep);
        return true;
    }
}
