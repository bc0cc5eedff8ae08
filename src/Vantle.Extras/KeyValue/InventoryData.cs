/*
 * Keeps the items and their bookkeeping in four child nodes: the items, an id counter, the deleted
 * ids, and the ids of new items. Insert checks a whole batch, then gives ids to the items that
 * lack one; Delete puts an id on the list from which Insert takes it again. Ids on the noticed
 * list belong to items still to be noticed, and RemoveNoticedId takes one off. Lookups by id or
 * kind scan the items.
 */
namespace Vantle.Data.KeyValue;

/// <summary>Items with unique ids. Ids of deleted items are used again, and new items are remembered until they are noticed.</summary>
public class InventoryData<T> : DataGroup where T : InvItemData
{
    protected readonly ListData<T> m_items;
    private readonly IntegerData m_lastItemId;
    private readonly ListData<int> m_deletedIds, m_noticedIds;

    public InventoryData(int pId) : base(pId)
    {
        // The ids 0 to 3 become part of the stored keys, so changing one loses touch with data
        // already saved.
        m_items = AddData(new ListData<T>(0));
        m_lastItemId = AddData(new IntegerData(1));
        m_deletedIds = AddData(new ListData<int>(2));
        m_noticedIds = AddData(new ListData<int>(3));
    }

    public int Count => m_items.Count;
    public T this[int index] { get => m_items[index]; set => m_items[index] = value; }

    /// <summary>Inserts all items, or none if an id would be there twice.</summary>
    public bool Insert(params IReadOnlyList<T> pInvItems)
    {
        var ids = pInvItems.Select(static item => item.id).Where(static id => id > 0).ToList();
        var objects = pInvItems.Distinct<object>(ReferenceEqualityComparer.Instance).Count(); // new items have no ids yet
        // Refuses three kinds of clash: the same object twice, the same positive id twice in the
        // batch, and an id already in the inventory.
        if (objects < pInvItems.Count || ids.Distinct().Count() < ids.Count || ids.Exists(id => GetItemById(id) != null))
            return Refuse("Id of inventory item must be unique!");
        // A deleted id that comes back with its item must leave the list, or a new item could be
        // given it too.
        ids.ForEach(m_deletedIds.Remove);
        m_lastItemId.Value = ids.Append(m_lastItemId.Value).Max();
        foreach (var item in pInvItems.Where(static item => item.id <= 0))
        {
            // With the counter at 9 and deleted ids 2 and 4, three new items get 4, 2 and 12: the
            // counter grows for reused ids as well, and supplies the id once the list is empty.
            m_lastItemId.Value++;
            item.id = m_deletedIds.GetValues().LastOrDefault(m_lastItemId.Value);
            m_deletedIds.Remove(item.id);
            m_noticedIds.Add(item.id);
        }
        m_items.AddRange(pInvItems);
        return true;
    }

    public bool Update(T pInvItem)
    {
        if (GetItemById(pInvItem.id) is not { } held) return Refuse("Could not update item, because Id is not found!");
        m_items.Replace(pInvItem, held);
        return true;
    }

    public bool Delete(T pInvItem) => Delete(pInvItem.id);

    public bool Delete(int id)
    {
        if (GetItemById(id) is not { } held) return Refuse("Could not delete item, because Id is not found!");
        m_deletedIds.Add(id);
        m_items.Remove(held);
        return true;
    }

    public T GetItemByIndex(int pIndex) => m_items[pIndex];
    public T? GetItemById(int pId) => m_items.GetValues().Find(item => item.id == pId);
    public void RemoveNoticedId(int pId) => m_noticedIds.Remove(pId);
    public List<T> GetNoticedItems() => m_items.GetValues().FindAll(item => m_noticedIds.Contain(item.id));
    public void SortById(bool des = false) => SortBy(static item => item.id, des);
    public void SortByBaseId(bool des = false) => SortBy(static item => item.fk, des);

    public bool Exist(int pBaseId, out int pId)
    {
        // The first item of that kind is taken; no match gives 0 and so false.
        pId = m_items.GetValues().Find(item => item.fk == pBaseId)?.id ?? 0;
        return pId > 0;
    }

    /// <summary>
    /// Assigns the sorted list back, so item indexes change; items with equal keys keep their
    /// relative order.
    /// </summary>
    protected void SortBy(Func<T, int> key, bool descending) =>
        m_items.Values = [.. descending ? m_items.GetValues().OrderByDescending(key) : m_items.GetValues().OrderBy(key)];

    private static bool Refuse(string reason)
    {
        Debug.LogError(reason);
        return false;
    }
}

/// <summary>An item of an inventory: its own id (0 until it is inserted) and that of its kind.</summary>
[Serializable]
public class InvItemData
{
    public int id, fk;
}

/// <summary>An item with a quantity, a level and a rarity.</summary>
[Serializable]
public class InvRPGItemData : InvItemData
{
    public int quantity, level, rarity;
}

/// <summary>An inventory of items with quantity, level and rarity.</summary>
public class InventoryRPGData(int pId) : InventoryData<InvRPGItemData>(pId)
{
    public void SortByRarity(bool des = false) => SortBy(static item => item.rarity, des);
    public void SortByLevel(bool des = false) => SortBy(static item => item.level, des);
    public void SortByQuantity(bool des = false) => SortBy(static item => item.quantity, des);
    public List<int> GetItemsByRarity(int pRarity) => [.. m_items.GetValues().Where(i => i.rarity == pRarity).Select(i => i.id)];
    /// <summary>
    /// The limit is included: 3 gives the ids of items with rarity 3 and above.
    /// </summary>
    public List<int> GetItemsByMinRarity(int pRarity) => [.. m_items.GetValues().Where(i => i.rarity >= pRarity).Select(i => i.id)];
}
