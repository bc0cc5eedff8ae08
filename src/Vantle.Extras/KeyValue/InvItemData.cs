namespace Vantle.Data.KeyValue;

/// <summary>An item of an inventory: its own id (0 until it is inserted) and that of its kind.</summary>
[Serializable]
public class InvItemData
{
    public int id, fk;
}
