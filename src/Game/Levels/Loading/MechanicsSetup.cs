using Runtime.Extensions;
using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Chooses which shelves are locked and which items are covered. The level record says whether a mechanic appears; the
/// level's difficulty template says how often. It runs once in a load, when every item has its colour.
/// </summary>
public sealed class MechanicsSetup
{
    private const int MostChainLocks = 4;
    private const int FrontRow = 1, BackRow = 2;

    private static EntitiesManager Entities => GameDirector.Instance.EntitiesManager;
    private static GameDifficultyManager Difficulty => GameDirector.Instance.GameDifficultyManager;

    /// <summary>Chain locks go on the first shelves of the record, cloths on the next ones.</summary>
    public void SetupShelfMechanics(LevelInfo data, List<NormalShelf> normalShelves)
    {
        var candidates = SetupChainLockShelves(Math.Min(data.numberCellLock, MostChainLocks), [.. normalShelves]);
        if (!data.hasOrderedDirariShelves || !DataManager.Instance.RemoteConfig.enable_new_mechanics.value) return;
        var wanted = ShareOf(normalShelves.Count, LevelManager.Instance.GetTotalOrderedDirariShelvesRatio());
        SetupOrderedDirariShelves(Math.Min(wanted, Difficulty.GetMaxPossibleOrderedDirariShelvesAmount()), candidates);
    }

    /// <summary>Returns the list that it was given, without the shelves that it locked.</summary>
    public static List<NormalShelf> SetupChainLockShelves(int noLockedShelves, List<NormalShelf> nonMechanicNormalShelves)
    {
        foreach (var shelf in nonMechanicNormalShelves.Take(noLockedShelves).ToList())
        {
            shelf.ShelfMechanicType = shelf.ShelfMechanicType.AddMechanic(eShelfMechanicType.ChainLock);
            shelf.SetupChainLock();
            nonMechanicNormalShelves.Remove(shelf);
        }
        return nonMechanicNormalShelves;
    }

    /// <summary>
    /// Returns the list that it was given, without the shelves that it covered. One for which no colour is left stays plain.
    /// </summary>
    public static List<NormalShelf> SetupOrderedDirariShelves(int noDirariRequiredShelves, List<NormalShelf> nonMechanicNormalShelves)
    {
        var chosen = nonMechanicNormalShelves.Take(noDirariRequiredShelves).ToList();
        // All are locked first, so that no cloth waits for food that lies under another.
        foreach (var shelf in chosen) shelf.ShelfMechanicType = shelf.ShelfMechanicType.AddMechanic(eShelfMechanicType.RequiredDirari);
        foreach (var shelf in chosen)
        {
            var color = Difficulty.FindOrderedDirariType();
            if (color == -1)
            {
                shelf.ShelfMechanicType = shelf.ShelfMechanicType.RemoveMechanic(eShelfMechanicType.RequiredDirari);
                continue;
            }
            shelf.SetupOrderedDirari(color, Entities.CurrentSpriteConfigDictionary.GetValueOrDefault(color));
            nonMechanicNormalShelves.Remove(shelf);
        }
        return nonMechanicNormalShelves;
    }

    public static int CountUniqueDirariTypesInList(List<GoodsItem> items) => items.DistinctBy(static item => item.ID).Count();

    private static int ShareOf(int count, float ratio) => (int)MathF.Ceiling(ratio * count);

    // Ice and foil. No shelf has a front layer during a load: layer 1 becomes the front row, and layer 2 the back row.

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
