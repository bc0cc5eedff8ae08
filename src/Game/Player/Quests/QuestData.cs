using Vantle.Data.JObject;

namespace LiveOps.Data;

/// <summary>What is saved of the quests.</summary>
public sealed class QuestData : JObjectData
{
    public CollectionQuestData collection = new();
    public DailyQuestData dailyQuest = new();

    public void AddCollectionItem(int pValue) => SetCollectionItem(collection.itemCount + pValue);

    public void SetCollectionItem(int pValue)
    {
        collection.itemCount = pValue;
        EventDispatcher.Raise(new CollectionUpdatedEvent(0));
    }
}

/// <summary>A day's tasks. The game sets none, but keeps those of a saved game.</summary>
public sealed class DailyQuestData
{
    public List<TaskData> tasks = [];
    public List<int> claimedRewards = [], finishedTasks = [];
}

/// <summary>Something to do so many times, and the points that it earns.</summary>
public sealed class TaskData
{
    public int id;
    public IDs.TaskType taskType;
    public int targetId, targetNumber, point, progress;

    public bool IsCompleted() => progress >= targetNumber;
}
