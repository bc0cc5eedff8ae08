using Runtime.Extensions;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

// Ice and foil. No shelf has a front layer during a load: layer 1 becomes the front row, and layer 2 the back row.
public sealed partial class MechanicsSetup
{
    private const int FrontRow = 1, BackRow = 2;

    /// <summary>On a board of few grills, items of a lower layer number than this are never iced.</summary>
    public int topLayerAmountToSkipInLevelHavingFewStoves { get; init; } = 3;
    /// <summary>Up to so many grills for three count as few.</summary>
    public int stoveAmountThresholdToSkipIceInTopLayer { get; init; } = 9;

    /// <summary>Ice first, then foil: no item gets both, and no layer of a shelf gets two covers.</summary>
    public void SetupItemMechanics(LevelInfo data)
    {
        var levels = LevelManager.Instance;
        var candidates = Entities.GoodsItems.ToList();
        var total = candidates.Count;
        var layersWithIcedItems = new Dictionary<Shelf, List<int>>();

        var iced = data.hasIcedItems ? Math.Min(ShareOf(total, levels.GetTotalIcedItemsRatio()), candidates.Count) : 0;
        var normalShelfCount = Entities.Shelves.Count(static shelf => shelf is NormalShelf or NormalMovingShelf);
        if (iced > 0) SetupIcedItems(candidates, layersWithIcedItems, iced, normalShelfCount);

        var foiled = data.hasFoilItems ? Math.Min(ShareOf(total, levels.GetTotalFoilItemsRatio()), candidates.Count) : 0;
        if (foiled > 0) SetupFoilItems(candidates, layersWithIcedItems, foiled);
    }

    /// <summary>
    /// Iced items leave the list. The last layers of a shelf stay free: late in a level too few boxes close to break ice.
    /// </summary>
    public void SetupIcedItems(
        List<GoodsItem> totalGoodsItemsToHandle, Dictionary<Shelf, List<int>> layersWithIcedItems, int icedItemAmount, int normalShelfCount)
    {
        var spared = LevelManager.Instance.GetNonIcedBottomLayersAmountPerShelf();
        var firstLayer = normalShelfCount <= stoveAmountThresholdToSkipIceInTopLayer ? topLayerAmountToSkipInLevelHavingFewStoves : 0;
        var eligible = totalGoodsItemsToHandle.FindAll(item =>
            CanWearCover(item) && item.LayerNumber >= firstLayer && item.LayerNumber < item.Shelf!.LayerAmount - spared);
        var visible = ShareOf(icedItemAmount, LevelManager.Instance.GetVisibleIcedItemsRatio());
        foreach (var item in Choose(eligible, layersWithIcedItems, FrontRow, visible, icedItemAmount).Where(static item => !item.IsIced))
        {
            item.SetupIceMechanic();
            totalGoodsItemsToHandle.Remove(item);
        }
    }

    /// <summary>Wrapped items leave the list.</summary>
    public static void SetupFoilItems(
        List<GoodsItem> totalGoodsItemsToHandle, Dictionary<Shelf, List<int>> layersWithIcedItems, int foilItemAmount)
    {
        var eligible = totalGoodsItemsToHandle.FindAll(CanWearCover);
        var visible = ShareOf(foilItemAmount, LevelManager.Instance.GetVisibleFoilItemsRatio());
        foreach (var item in Choose(eligible, layersWithIcedItems, BackRow, visible, foilItemAmount).Where(static item => !item.IsFoiled))
        {
            item.SetupFoilMechanic();
            totalGoodsItemsToHandle.Remove(item);
        }
    }

    private static bool CanWearCover(GoodsItem item) => item.Shelf is not (null or SingleShelf);

    /// <summary>
    /// Some items of the layer that players see, at least one, and the rest spread evenly over the layers behind it. Each
    /// colour and each layer of a shelf is considered once; a layer stays taken even if its item is not chosen.
    /// </summary>
    private static List<GoodsItem> Choose(
        List<GoodsItem> eligible, Dictionary<Shelf, List<int>> takenLayers, int visibleLayer, int visibleAmount, int amount)
    {
        var colors = new HashSet<int>();
        var visible = eligible.Where(item => item.LayerNumber == visibleLayer && Reserve(item)).Take(Math.Max(1, visibleAmount)).ToList();
        var hidden = eligible.Where(item => item.LayerNumber > visibleLayer && Reserve(item))
            .OrderBy(static item => item.LayerNumber).ToList();
        return [.. visible, .. hidden.GetEvenlyDistributedRandomElements(Math.Max(0, amount - visible.Count))];

        bool Reserve(GoodsItem item)
        {
            if (!takenLayers.TryGetValue(item.Shelf!, out var layers)) takenLayers[item.Shelf!] = layers = [];
            if (layers.Contains(item.LayerNumber) || !colors.Add(item.ID)) return false;
            layers.Add(item.LayerNumber);
            return true;
        }
    }
}
