using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>What ice, foil and ordered shelves mean for the choice of colours.</summary>
public sealed partial class GameDifficultyManager
{
    private const int LeastItemsForOrder = 3;

    private readonly List<int> orderedDirariIds = [];

    /// <summary>Whether ice lies on or before one of the next items of a colour.</summary>
    public bool IsDirariTypeBlockedByIce(int dirariType)
    {
        var items = GetMatchingItemsByReach(dirariType);
        return AreAnyMatchingItemsBlockedByIce(items, LargestBox) || AreAnyItemsBlockingMatchingItemsBlockedByIce(items, LargestBox);
    }

    private static bool AreAnyMatchingItemsBlockedByIce(List<GoodsItem> matchingItems, int consideredAmount) =>
        matchingItems.Take(consideredAmount).Any(static item => item.IsIced);

    private static bool AreAnyItemsBlockingMatchingItemsBlockedByIce(List<GoodsItem> matchingItems, int consideredAmount) =>
        matchingItems.Take(consideredAmount).SelectMany(static item => item.BlockingItems)
            .Any(static blocker => blocker.IsAlive() && blocker.IsIced);

    public int CountActiveBoxesHavingItemBlockedByIce() => ActiveBoxes.Count(box => IsDirariTypeBlockedByIce(box.ID));

    /// <summary>Boxes for which an iced item can be seen.</summary>
    public int ActiveBoxesHavingVisibleIcedItemAmount =>
        ActiveBoxes.Count(box => IcedItems.Exists(item => item.ID == box.ID && item.LayerNumber is 0 or 1));

    /// <summary>Colours whose boxes would clear the way to iced items of the second row.</summary>
    public List<int> NonMechanicsDirariTypesBlockingIcedItems
    {
        get
        {
            var colors = new List<int>();
            foreach (var blocker in IcedItems.Where(static item => item.LayerNumber == 1).SelectMany(static item => item.BlockingItems))
            {
                if (blocker.HasMechanic) colors.Remove(blocker.ID);
                else if (!colors.Contains(blocker.ID)) colors.Add(blocker.ID);
            }
            return colors;
        }
    }

    /// <summary>Without layers, all of them count.</summary>
    public bool IsDirariTypeHasAnyFoilItemsOnLayers(int dirariType, params int[] layers) =>
        FoilItems.Exists(item => item.ID == dirariType && (layers.Length == 0 || layers.Contains(item.LayerNumber)));

    /// <summary>When ice blocks every box in the row, nothing could ever break it: so it breaks by itself.</summary>
    public void TerminateIcedItemDeadlockAfterGenBox()
    {
        if (IcedItems.Count == 0 || CountActiveBoxesHavingItemBlockedByIce() != ActiveBoxes.Count) return;
        Log.Info("[Ice Deadlock] TRIGGERED! Breaking ice for all boxes with iced items");
        foreach (var item in ActiveBoxes.SelectMany(box => GetMatchingItemsByReach(box.ID)))
        {
            item.BreakIceImmediately();
            foreach (var blocker in item.BlockingItems)
                if (blocker.IsAlive()) blocker.BreakIceImmediately();
        }
    }

    /// <summary>Items of the second row that an ordered shelf may ask for.</summary>
    private static IEnumerable<GoodsItem> OrderCandidates => GameDirector.Instance.EntitiesManager.GoodsItems
        .Where(static item => item is { ID: >= 1, State: eScrewState.InShelf, LayerNumber: 1, Shelf.IsLocked: false });

    /// <summary>The number of colours of which the second row holds enough for a box.</summary>
    public int GetMaxPossibleOrderedDirariShelvesAmount() => OrderCandidates
        .GroupBy(static item => item.ID, static (id, items) => new GoodsItemGroupCount(id, items.Count()))
        .Count(static group => group.Count >= LeastItemsForOrder);

    /// <summary>A colour for the next ordered shelf, the nearest first and each only once a level; −1 when none is left.</summary>
    public int FindOrderedDirariType()
    {
        var free = OrderCandidates.Where(static item => !item.IsIced)
            .GroupBy(static item => item.ID, SumUp)
            .Where(group => group.Count >= LeastItemsForOrder && !orderedDirariIds.Contains(group.ID))
            .MinBy(static group => group.Sum);
        if (free == null) return -1;
        orderedDirariIds.Add(free.ID);
        return free.ID;

        static GoodsItemGroupCountSum SumUp(int id, IEnumerable<GoodsItem> items) =>
            new(id, items.Count(), items.Sum(static item => item.DirariPoint));
    }

    private sealed record GoodsItemGroupCount(int ID, int Count);

    /// <summary>The sum tells how far the items of a colour are from being tapped.</summary>
    private sealed record GoodsItemGroupCountSum(int ID, int Count, int Sum);
}
