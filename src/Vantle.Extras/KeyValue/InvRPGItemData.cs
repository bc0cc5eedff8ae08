namespace Vantle.Data.KeyValue;

/// <summary>An item with a quantity, a level and a rarity.</summary>
[Serializable]
public class InvRPGItemData : InvItemData
{
    public int quantity, level, rarity;
}
