using Runtime.Definition;

namespace Runtime.Gameplay;

/// <summary>
/// The common grill: three items in front, the next three dimmed behind them, and dishes that tell of the rest.
/// </summary>
public sealed partial class NormalShelf : Shelf<NormalShelfLayer>
{
    /// <summary>Items come forward one after the other.</summary>
    private const float Follow = .04f;
    private const float AppearTime = 1;

    public required GrillRows Rows { get; init; }
    public required GrillFire Fire { get; init; }
    public required GrillMotion Motion { get; init; }
    /// <summary>Holds the grill of each theme.</summary>
    public required ABTestComponent KoreanBodyCheck { get; init; }
    public required SceneObject FallingBody { get; init; }

    /// <summary>The colour whose box opens its cover; −1 without a cover.</summary>
    public int OrderedDirariID { get; private set; } = -1;

    public override bool IsLocked => ShelfMechanicType != eShelfMechanicType.None;
    public override IReadOnlyList<GoodsItem> BackLayerItems => _itemLayers.FirstOrDefault()?.Items ?? [];

    /// <summary>A locked shelf keeps its first layer behind the front until it opens; a falling one never does.</summary>
    public override void InitFrontLayer()
    {
        if (_itemLayers.Count == 0) return;
        var falls = MoveType == CellMoveType.Falling;
        FallingBody.SetActive(falls);
        if (falls) KoreanBodyCheck.HideVariants();
        else KoreanBodyCheck.TriggerCheck();
        Motion.Rise(Transform.LocalPosition);
        if (!IsLocked || falls)
        {
            var layer = TakeNextLayer();
            foreach (var item in layer.Items)
            {
                Rows.PutInFront(item, layer.SpotOf(item));
                item.SetFrontRowItem();
            }
            Fire.Burn();
        }
        LoadBackLayer().Forget(ToString());
    }

    private async Task LoadBackLayer()
    {
        Rows.RefreshDishes(LayerAmount);
        if (_itemLayers.FirstOrDefault() is not { } layer) return;
        var appearing = new List<Task>();
        foreach (var item in layer.Items)
        {
            Rows.PutBehind(item, layer.SpotOf(item));
            appearing.Add(item.AppearInBackRow(AppearTime).Wait(Life));
        }
        await Task.WhenAll(appearing);
        if (!IsEmpty) Fire.Burn(); // quick hands have cleared it meanwhile
    }

    /// <summary>The row behind comes forward. Without one the shelf is cleared.</summary>
    private void LoadNextLayer()
    {
        Rows.RefreshDishes(LayerAmount);
        if (_itemLayers.Count == 0)
        {
            if (_frontLayer is null or { IsEmpty: true }) InvokeOnShelfClearedEvent();
            return;
        }
        var layer = TakeNextLayer();
        foreach (var item in layer.Items)
        {
            Rows.PutInFront(item, layer.SpotOf(item));
            item.MoveToFrontAndLightUp(Constant.ITEM_MOVE_TO_FRONT_DURATION, delay: layer.SpotOf(item) * Follow);
        }
        Fire.Flare();
        LoadBackLayer().Forget(ToString());
        GenerateItemColorOnNextLayer();
    }

    public override void ReCheckFrontLayersData()
    {
        if (_frontLayer is { IsEmpty: true }) LoadNextLayer();
    }

    public override void OnPostMagnetBoosterUse() => ReCheckItemLayersData().Forget(ToString());

    private async Task ReCheckItemLayersData()
    {
        if (CleanEmptyItemLayers()) await LoadBackLayer();
        ReCheckFrontLayersData();
    }

    public override void PrepareItemForDeparture(GoodsItem item)
    {
        item.Renderer.SortingLayer = Constant.SORTING_LAYER_UI;
        // Only items of hidden layers must be brought out first.
        var layer = _itemLayers.FindIndex(l => l.Contains(item));
        if (layer < 1) return;
        Rows.PutBehind(item, _itemLayers[layer].SpotOf(item));
        item.Owner.SetActive(true);
    }

    protected override void InvokeOnShelfClearedEvent()
    {
        base.InvokeOnShelfClearedEvent();
        Motion.Close();
        Fire.GoOut();
    }

    public override void Celebrate()
    {
        if (Owner.ActiveInHierarchy) Motion.Celebrate(Transform.LocalPosition, Fire);
    }

    public override void Dispose()
    {
        Motion.Reset();
        base.Dispose();
    }
}
