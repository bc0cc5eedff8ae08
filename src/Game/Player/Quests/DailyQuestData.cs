namespace LiveOps.Data;

/// <summary>A day's tasks. The game sets none, but keeps those of a saved game.</summary>
public sealed class DailyQuestData
{
    public List<TaskData> tasks = [];
    public List<int> claimedRewards = [], finishedTasks = [];
}
