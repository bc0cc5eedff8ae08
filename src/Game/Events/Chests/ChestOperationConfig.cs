namespace Runtime;

/// <summary>Chests that open at milestones, and then at even steps.</summary>
public sealed class ChestOperationConfig : LiveOpsOperationConfig
{
    /// <summary>Ascending: levels, or stars.</summary>
    public int[] pointMilestones = [];
    public int pointsInterval;

    /// <summary>The milestones before and after the last claimed level.</summary>
    public (int Last, int Next) GetNextLevelChestMilestone(int lastClaimed) => Array.FindIndex(pointMilestones, m => m > lastClaimed) switch
    {
        < 0 => (lastClaimed, lastClaimed + pointsInterval),
        0 => (0, pointMilestones[0]),
        var next => (pointMilestones[next - 1], pointMilestones[next]),
    };

    /// <summary>What the next star chest costs.</summary>
    public int GetNextStarChestMilestone(int lastClaimed) =>
        Array.Find(pointMilestones, m => m > lastClaimed) is var next and > 0 ? next : pointsInterval;
}
