/*
 * Runs a shelf whose layers hold one item each. InitFrontLayer brings the first layer forward and
 * fills the bar; after that, ReCheckFrontLayersData loads the next layer whenever the front one is
 * empty, until none is left and the shelf clears. A booster's re-check takes the same path after
 * dropping emptied layers.
 */
namespace Runtime.Gameplay;

/// <summary>A narrow grill that shows one item at a time. A bar counts what is left; the next item pops up when one leaves.</summary>
public sealed partial class SingleShelf : Shelf<SingleShelfLayer>
{
    private const float AppearTime = .5f;

    /// <summary>Where the shown item stands.</summary>
    public required FoodSlot ItemHolder { get; init; }
    public required SingleShelfAmountBar AmountDisplay { get; init; }

    /// <summary>
    /// Counts layers, not items, behind the front: with three layers behind and one item shown it
    /// gives 4. An emptied layer still counts until it is removed.
    /// </summary>
    private int ItemsLeft => LayerAmount + FrontLayerItems.Count;

    public override void InitFrontLayer()
    {
        if (_itemLayers.Count == 0) return;
        Motion.Rise(Transform.LocalPosition, Fire);
        foreach (var item in TakeNextLayer().Items)
        {
            Hold(item);
            item.SetFrontRowItem();
        }
        Fire?.Burn();
        AmountDisplay.InitBarCount(ItemsLeft);
    }

    private void LoadNextlayer()
    {
        if (_itemLayers.Count == 0)
        {
            AmountDisplay.UpdateCurrentAmount(0);
            Clear();
            return;
        }
        foreach (var item in TakeNextLayer().Items)
        {
            Hold(item);
            item.AppearFromNowhere(AppearTime);
        }
        Fire?.Flare();
        AmountDisplay.UpdateCurrentAmount(ItemsLeft);
        GenerateItemColorOnNextLayer();
    }

    public override void ReCheckFrontLayersData()
    {
        if (_frontLayer is { IsEmpty: true }) LoadNextlayer();
    }

    protected override Task ReCheckItemLayersData()
    {
        // Comes first because ItemsLeft would otherwise count the emptied layers.
        CleanEmptyItemLayers();
        AmountDisplay.UpdateCurrentAmount(ItemsLeft);
        ReCheckFrontLayersData();
        return Task.CompletedTask;
    }

    public override void PrepareItemForDeparture(GoodsItem item)
    {
        item.SortingOrderItemFlying = GoodsItem.FlyingOrder;
        // An item from a layer behind is first put on the visible spot and activated, so that it
        // departs from there.
        if (FindItemLayerNumber(item) > 0) Hold(item);
    }

    private void Hold(GoodsItem item)
    {
        ItemHolder.Hold(item);
        item.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        item.Owner.SetActive(true);
    }

    public override void Dispose()
    {
        ItemHolder.Clear();
        base.Dispose();
    }
}
