using System.Text;
using Runtime.Gameplay;

namespace Runtime.Manager;

// Counts by colour, the boxes that follow from them, and what covers the food.
public sealed partial class GameDifficultyManager
{
    private const int LargestBox = 3;
    private const int LeastItemsForOrder = 3;

    private readonly List<int> orderedDirariIds = [];

    /// <summary>Every box in the row, closing ones included.</summary>
    public List<Box> ActiveBoxes => Boxes.ActiveBoxes;
    /// <summary>Colours of the boxes that still take items, in slot order.</summary>
    public List<int> ActiveBoxColors => [.. ActiveBoxColorsAndAmount.Keys];

    /// <summary>The same with their free holes.</summary>
    public OrderedDictionary<int, int> ActiveBoxColorsAndAmount
    {
        get
        {
            var holes = new OrderedDictionary<int, int>();
            foreach (var box in Boxes.ActualPlayingBoxes) holes[box.ID] = holes.GetValueOrDefault(box.ID) + box.AvailableSlotCount;
            return holes;
        }
    }

    /// <summary>
    /// Items in play by colour, those on locked shelves or out of reach left out. Waiting ones keep their shelf and count.
    /// </summary>
    public OrderedDictionary<int, int> ItemColorDicts
    {
        get
        {
            var counts = new OrderedDictionary<int, int>();
            var highest = LevelFallingThreshold;
            foreach (var item in _activeGoodsItems)
                if (item.Shelf is not { } shelf || !shelf.IsLocked && shelf.CurrentFloor <= highest)
                    counts[item.ID] = counts.GetValueOrDefault(item.ID) + 1;
            return counts;
        }
    }

    /// <summary>Whether a box in the row has this colour, a closing one included.</summary>
    public bool IsActiveBoxesContainColor(int colorType) => ActiveBoxes.Exists(box => box.ID == colorType);

    /// <summary>Whether some box could be filled from the front row alone.</summary>
    public bool HasAnyImmediatelyCompletedBox()
    {
        var front = _activeGoodsItems.FindAll(static item =>
            item is { ID: >= 1, State: eScrewState.InShelf, LayerNumber: 0, Shelf.IsLocked: false, IsIced: false });
        return ActiveBoxes.Exists(box => front.Count(item => item.ID == box.ID) >= box.AvailableSlotCount);
    }

    /// <summary>Holes for a new box of this colour, 0 when its items have boxes already.</summary>
    public int GetHoleNeedForBox(int color) => Math.Clamp(CountWithoutBox(color), 0, LargestBox);

    private int CountWithoutBox(int color)
    {
        // An item that waits in the tray may have come from a shelf that is out of reach by now.
        if (!ItemColorDicts.TryGetValue(color, out var items)) items = _activeGoodsItems.Count(item => item.ID == color);
        return items - ActiveBoxes.Where(box => box.ID == color).Sum(static box => box.HolesOfFoodInPlay);
    }

    /// <summary>Items that have no hole in any box yet.</summary>
    public int GetHoleNeed() => _activeGoodsItems.Count + ScrewRemaining - ActiveBoxes.Sum(static box => box.HolesOfFoodInPlay);

    /// <summary>The colour of which most items wait in the tray without a box; −1 without any.</summary>
    public int GetMostWaitingColor() => Cache.GetMostColor(ActiveBoxColors.FindAll(color => GetHoleNeedForBox(color) == 0));

    /// <summary>So many further boxes would come now: the player can reach food that has none.</summary>
    public int BoxesToCome => ItemColorDicts.Keys.Append(GetMostWaitingColor()).Distinct()
        .Sum(color => color == -1 ? 0 : (Math.Max(0, CountWithoutBox(color)) + LargestBox - 1) / LargestBox);

    /// <summary>So many boxes have yet to close, with those to come, until all food that the player can reach is served.</summary>
    public int BoxesToClose => ActiveBoxes.Count(static box => box.HolesOfFoodInPlay > 0) + BoxesToCome;

    /// <summary>How far the farthest item of a colour is from being tapped.</summary>
    public int GetColorMaxPoint(int colorType) =>
        _activeGoodsItems.Where(item => item.ID == colorType).Select(static item => item.DirariPoint).DefaultIfEmpty().Max();

    public List<GoodsItem> GetActiveItemsInShelfWithColor(int color) =>
        _activeGoodsItems.FindAll(item => item.ID == color && item.State == eScrewState.InShelf);

    // What ice, foil and ordered shelves mean for the choice of colours.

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

    /// <summary>Items that an ordered shelf may ask for: while a level loads, those of the layer that becomes the front row.</summary>
    private static IEnumerable<GoodsItem> OrderCandidates => GameDirector.Instance.EntitiesManager.GoodsItems
        .Where(static item => item is { ID: >= 1, State: eScrewState.InShelf, LayerNumber: 1, Shelf.IsLocked: false });

    /// <summary>The number of colours of which that layer holds enough for a box.</summary>
    public int GetMaxPossibleOrderedDirariShelvesAmount() => OrderCandidates
        .GroupBy(static item => item.ID, static (id, items) => new GoodsItemGroupCount(id, items.Count()))
        .Count(static group => group.Count >= LeastItemsForOrder);

    /// <summary>
    /// A colour for the next ordered shelf, each only once a level; −1 when none is left. While a level loads all are equally near, and the
    /// first one on the board is taken.
    /// </summary>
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

    /// <summary>The difficulty figures that developers see over the running game.</summary>
    public string StatsString
    {
        get
        {
            var text = new StringBuilder();
            foreach (var color in AnalyzeColorDifficulties(_lastBoxPoint).OrderBy(static c => c.ColorID))
                text.Append($"{color.ColorID} : {color.ActiveCount} - Point :{color.ColorPoint}\n");
            text.Append($"\nActive Boxes Having Items Blocked By Ice: {CountActiveBoxesHavingItemBlockedByIce()}\n")
                .Append($"Active Boxes Amount : {ActiveBoxes.Count}\n")
                .Append($"Active Boxes IDs : {{{string.Join(", ", ActiveBoxColors)}}}\n\n")
                .Append($"Difficult Type: {CurrentDifficultyName}\nTarget Point: {_targetPoint}\nLast Box Point: {_lastBoxPoint}\n\n")
                .Append($"Last Chosen Color: {_lastChosenColor}\nLast Chosen Color Point: {_lastChosenColorPoint}\n\n")
                .Append($"Blocking Iced Items: {{{string.Join(", ", NonMechanicsDirariTypesBlockingIcedItems)}}}\n")
                .Append($"Iced Items: {{{string.Join(", ", IcedItems.Select(static i => i.ID))}}}\n")
                .Append($"Foil Items: {{{string.Join(", ", FoilItems.Select(static i => i.ID))}}}\n")
                .Append($"{_currentProgressConfigInfo.DebugString}\nPlay: {LevelProgress}%");
            if (_nearMissCheckPoints.TryPeek(out var checkpoint)) text.Append($"\nNext Near Miss Checkpoint: {checkpoint}");
            text.Append($"\nNear Miss Count: {_nearMissCount}\n");
            if (_isFallingLevel) text.Append($"Falling Level Threshold: {LevelFallingThreshold + 1}\n");
            if (DataManager.Instance.RemoteConfig.enable_new_mechanics.value) AppendMechanics(text);
            return text.ToString();
        }
    }

    private void AppendMechanics(StringBuilder text)
    {
        var levels = LevelManager.Instance;
        text.Append($"\nTotal Ordered Dirari Shelves Ratio: {levels.GetTotalOrderedDirariShelvesRatio()}\n")
            .Append($"Level Progress Allowing Spawning Ordered Dirari: {_levelProgressThresholdAllowingSpawningOrderedDirari}\n")
            .Append($"Total Foil Items Ratio: {levels.GetTotalFoilItemsRatio()}\n")
            .Append($"Get Visible Foil Items Ratio: {levels.GetVisibleFoilItemsRatio()}\n")
            .Append($"Total Iced Items Ratio: {levels.GetTotalIcedItemsRatio()}\n")
            .Append($"Visible Iced Items Ratio: {levels.GetVisibleIcedItemsRatio()}\n")
            .Append($"Non-Iced bottom layers amount per shelf: {levels.GetNonIcedBottomLayersAmountPerShelf()}\n")
            .Append($"Level Progress Allowing Pulling Up Iced Items: {_levelProgressThresholdAllowingPullingUpIcedItems}\n\n");
    }

    private sealed record GoodsItemGroupCount(int ID, int Count);

    /// <summary>The sum tells how far the items of a colour are from being tapped.</summary>
    private sealed record GoodsItemGroupCountSum(int ID, int Count, int Sum);
}
