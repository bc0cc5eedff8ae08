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
