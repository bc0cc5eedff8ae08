namespace LiveOps.Data;

/// <summary>This week's golden items.</summary>
public sealed class CollectionQuestData
{
    /// <summary>Over all milestones.</summary>
    public int itemCount;
    /// <summary>Which item it is this week.</summary>
    public int itemIdx;
    /// <summary>The one being filled.</summary>
    public int milestone = 1;
    /// <summary>Next Monday, local time.</summary>
    public int endTime;
    /// <summary>Every milestone is claimed.</summary>
    public bool end;

    public int CountCurItem() => itemCount;
}
