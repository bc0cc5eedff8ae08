namespace LiveOps.Data;

/// <summary>Something to do so many times, and the points that it earns.</summary>
public sealed class TaskData
{
    public int id;
    public IDs.TaskType taskType;
    public int targetId, targetNumber, point, progress;

    public bool IsCompleted() => progress >= targetNumber;
}
