/*
 * Sorts and filters items by their RPG fields: the sorts go through SortBy and reorder the
 * inventory itself, while the rarity queries leave it as it is and return item ids, not items.
 */
namespace Vantle.Data.KeyValue;

/// <summary>An inventory of items with quantity, level and rarity.</summary>
public class InventoryRPGData(int pId) : InventoryData<InvRPGItemData>(pId)
{
    public void SortByRarity(bool des = false) => SortBy(static item => item.rarity, des);
    public void SortByLevel(bool des = false) => SortBy(static item => item.level, des);
    public void SortByQuantity(bool des = false) => SortBy(static item => item.quantity, des);
    public List<int> GetItemsByRarity(int pRarity) => [.. m_items.GetValues().Where(i => i.rarity == pRarity).Select(i => i.id)];
    public List<int> GetItemsByMinRarity(int pRarity) => [.. m_items.GetValues().Where(i => i.rarity >= pRarity).Select(i => i.id)];
}
