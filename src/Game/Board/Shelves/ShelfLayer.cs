namespace Runtime.Gameplay;

/// <summary>The items that stand side by side on a shelf. An item that leaves its shelf leaves its layer too.</summary>
public abstract class ShelfLayer
{
    /// <summary>True once the layer's items have their colours and are in play.</summary>
    public bool HasGeneratedColor { get; private set; }

    /// <summary>From left to right.</summary>
    public abstract IReadOnlyList<GoodsItem> Items { get; }
    public bool IsEmpty => Items.Count == 0;
    public bool Contains(GoodsItem item) => Items.Contains(item);
    /// <summary>The spot that an item of this layer stands on, from the left.</summary>
    public abstract int SpotOf(GoodsItem item);

    /// <summary>Adds an item; false when the layer is full.</summary>
    public bool AddItemToLayer(GoodsItem item, int itemIndex)
    {
        if (!Put(item, itemIndex)) return false;
        item.OnItemLeaveShelf += OnItemLeaveLayer;
        return true;
    }

    protected abstract bool Put(GoodsItem item, int itemIndex);
    protected abstract void Take(GoodsItem item);

    private void OnItemLeaveLayer(GoodsItem item)
    {
        item.OnItemLeaveShelf -= OnItemLeaveLayer;
        Take(item);
    }

    /// <summary>Brings the items into play; the list names all that stand before them.</summary>
    public void GenerateItemColorsAndBlockList(IReadOnlyList<GoodsItem> blockList)
    {
        if (HasGeneratedColor) return;
        HasGeneratedColor = true;
        foreach (var item in Items)
        {
            if (item.HasGeneratedColor) continue;
            item.InitItem();
            item.SetBlockingItems(blockList);
        }
    }

    public void Dispose()
    {
        HasGeneratedColor = false;
        foreach (var item in Items.ToArray())
        {
            Take(item);
            if (item.Shelf != null) item.Dispose(); // else it went back before its shelf
        }
    }
}
