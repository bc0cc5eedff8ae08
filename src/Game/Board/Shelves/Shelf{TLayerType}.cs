namespace Runtime.Gameplay;

/// <summary>The queue of layers that all kinds of shelves have.</summary>
public abstract class Shelf<TLayerType> : Shelf where TLayerType : ShelfLayer, new()
{
    /// <summary>The layers behind the front, in order.</summary>
    [NotCopied] protected readonly List<TLayerType> _itemLayers = [];
    /// <summary>Null before the level starts, and while the shelf is locked.</summary>
    [NotCopied] protected TLayerType? _frontLayer;

    public override bool IsEmpty => _itemLayers.Count == 0 && _frontLayer is null or { IsEmpty: true };
    public override int LayerAmount => _itemLayers.Count;
    public override IReadOnlyList<GoodsItem> FrontLayerItems => _frontLayer?.Items ?? [];

    public override void Init() => ForgetLayers();

    private void ForgetLayers()
    {
        _itemLayers.Clear();
        _frontLayer = null;
    }

    public override void AddItemToLayer(GoodsItem item, int layerIndex, int itemIndex)
    {
        // The first item of a layer stands anywhere: so the same level looks a little different each time.
        if (layerIndex >= _itemLayers.Count)
        {
            layerIndex = _itemLayers.Count;
            itemIndex = -1;
        }
        if (layerIndex == _itemLayers.Count) _itemLayers.Add(new());
        if (_itemLayers[layerIndex].AddItemToLayer(item, itemIndex)) item.Shelf = this;
    }

    public override int FindItemLayerNumber(GoodsItem item) =>
        _frontLayer?.Contains(item) == true ? 0 : _itemLayers.FindIndex(l => l.Contains(item)) is >= 0 and var index ? index + 1 : -1;

    /// <summary>
    /// Brings one more layer into play, the first behind all that are. Colours are thus chosen late, a fixed number of
    /// layers ahead of the player.
    /// </summary>
    public override void GenerateItemColorOnNextLayer()
    {
        var before = new List<GoodsItem>(FrontLayerItems);
        foreach (var layer in _itemLayers)
        {
            if (!layer.HasGeneratedColor)
            {
                layer.GenerateItemColorsAndBlockList(before);
                return;
            }
            before.AddRange(layer.Items);
        }
    }

    protected TLayerType TakeNextLayer()
    {
        var next = _itemLayers[0];
        _itemLayers.RemoveAt(0);
        return _frontLayer = next;
    }

    /// <summary>Removes the layers that boosters have emptied, and returns their places in the queue, the last one first.</summary>
    protected List<int> CleanEmptyItemLayers()
    {
        var removed = Enumerable.Range(0, _itemLayers.Count).Where(i => _itemLayers[i].IsEmpty).Reverse().ToList();
        foreach (var _ in removed) GenerateItemColorOnNextLayer();
        foreach (var index in removed) _itemLayers.RemoveAt(index);
        return removed;
    }

    public override void Dispose()
    {
        _frontLayer?.Dispose();
        foreach (var layer in _itemLayers) layer.Dispose();
        ForgetLayers();
        base.Dispose();
    }
}
