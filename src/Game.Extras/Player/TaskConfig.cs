namespace LiveOps.Config;

/// <summary>The row of a quest's task. No sheet holds such rows yet.</summary>
public class TaskConfig
{
    public int id;
    public string desc = "";
    public string descLocalizedIdString = "";
    public IDs.TaskType taskType;
    public int targetId;
    public int targetNumber;
    public int targetNumberCap;

    /// <summary>The number of the description's text; -1 until it has been looked up.</summary>
    public int LocalizedDescriptionId { get; set; } = -1;
}

/// <summary>A task that pays points.</summary>
public sealed class PointBasedTaskConfig : TaskConfig
{
    public int point;
}

/// <summary>What so many points from tasks are worth.</summary>
public sealed class PointBasedTaskRewardConfig : RewardsConfig
{
    public int pointRequired;
}
