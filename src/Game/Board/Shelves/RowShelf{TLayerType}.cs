namespace Runtime.Gameplay;

/// <summary>Base of the shelves that show their next layer dimmed behind the front one, and a plate for each that still comes.</summary>
public abstract class RowShelf<TLayerType> : Shelf<TLayerType> where TLayerType : ShelfLayer, new()
{
    /// <summary>Seconds between two items that come forward.</summary>
    private const float Follow = .04f;
    private const float AppearTime = 1;

    public required GrillRows Rows { get; set; }

    public override IReadOnlyList<GoodsItem> BackLayerItems => _itemLayers.FirstOrDefault()?.Items ?? [];

    /// <summary>True while the first layer must stay in the back row.</summary>
    protected virtual bool HoldsBackFirstLayer => false;

    public override void InitFrontLayer()
    {
        if (_itemLayers.Count == 0) return;
        Motion.Rise(Transform.LocalPosition, Fire);
        if (!HoldsBackFirstLayer)
        {
            var layer = TakeNextLayer();
            foreach (var item in layer.Items)
            {
                Rows.PutInFront(item, layer.SpotOf(item));
                item.SetFrontRowItem();
            }
            Fire?.Burn();
        }
        LoadBackLayer().Forget(ToString());
    }

    private async Task LoadBackLayer()
    {
        Rows.RefreshPlates(LayerAmount);
        if (_itemLayers.FirstOrDefault() is not { } layer) return;
        var level = GameDirector.Instance.Flow;
        var appearing = new List<Task>();
        foreach (var item in layer.Items)
        {
            Rows.PutBehind(item, layer.SpotOf(item));
            appearing.Add(item.AppearInBackRow(AppearTime).Wait(Life));
        }
        await Task.WhenAll(appearing);
        level.ThrowIfCancellationRequested(); // food goes back to its pool before its shelf, which ends the wait
        if (!IsEmpty) Fire?.Burn(); // quick hands may have cleared it meanwhile
    }

    /// <summary>The row behind comes forward. Without one the shelf is cleared.</summary>
    protected void LoadNextLayer()
    {
        Rows.RefreshPlates(LayerAmount);
        if (_itemLayers.Count == 0)
        {
            if (IsEmpty) Clear();
            return;
        }
        var layer = TakeNextLayer();
        foreach (var item in layer.Items)
        {
            Rows.PutInFront(item, layer.SpotOf(item));
            item.MoveToFrontAndLightUp(Constant.ITEM_MOVE_TO_FRONT_DURATION, delay: layer.SpotOf(item) * Follow);
        }
        Fire?.Flare();
        LoadBackLayer().Forget(ToString());
        GenerateItemColorOnNextLayer();
        ReCheckFrontLayersData(); // a booster may have emptied this layer while the shelf was opening
    }

    /// <summary>A locked shelf has no front layer, and so never moves up by itself.</summary>
    public override void ReCheckFrontLayersData()
    {
        if (_frontLayer is { IsEmpty: true }) LoadNextLayer();
    }

    protected override async Task ReCheckItemLayersData()
    {
        if (CleanEmptyItemLayers().Contains(0)) await LoadBackLayer();
        else Rows.RefreshPlates(LayerAmount);
        ReCheckFrontLayersData();
    }

    public override void PrepareItemForDeparture(GoodsItem item)
    {
        item.SortingOrderItemFlying = GoodsItem.FlyingOrder;
        // Only items of hidden layers must be brought out first.
        var layer = _itemLayers.FindIndex(l => l.Contains(item));
        if (layer < 1) return;
        Rows.PutBehind(item, _itemLayers[layer].SpotOf(item));
        item.Owner.SetActive(true);
    }

    public override void Dispose()
    {
        Rows.Clear();
        base.Dispose();
    }
}
