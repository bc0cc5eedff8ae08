using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>Counts by colour, and the boxes that follow from them.</summary>
public sealed partial class GameDifficultyManager
{
    private const int LargestBox = 3;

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
    public int GetHoleNeedForBox(int color)
    {
        // An item that waits in the tray may have come from a shelf that is out of reach by now.
        if (!ItemColorDicts.TryGetValue(color, out var items)) items = _activeGoodsItems.Count(item => item.ID == color);
        var holes = ActiveBoxes.Where(box => box.ID == color).Sum(static box => box.HolesOfFoodInPlay);
        return Math.Clamp(items - holes, 0, LargestBox);
    }

    /// <summary>Items that have no hole in any box yet.</summary>
    public int GetHoleNeed() => _activeGoodsItems.Count + ScrewRemaining - ActiveBoxes.Sum(static box => box.HolesOfFoodInPlay);

    /// <summary>The colour of which most items wait in the tray without a box; −1 without any.</summary>
    public int GetMostWaitingColor() => Cache.GetMostColor(ActiveBoxColors.FindAll(color => GetHoleNeedForBox(color) == 0));

    /// <summary>A further box would come now: the player can reach food that has none.</summary>
    public bool HasFoodForABox => GetMostWaitingColor() != -1 || ItemColorDicts.Keys.Any(color => GetHoleNeedForBox(color) > 0);

    /// <summary>How far the farthest item of a colour is from being tapped.</summary>
    public int GetColorMaxPoint(int colorType) =>
        _activeGoodsItems.Where(item => item.ID == colorType).Select(static item => item.DirariPoint).DefaultIfEmpty().Max();

    public List<GoodsItem> GetActiveItemsInShelfWithColor(int color) =>
        _activeGoodsItems.FindAll(item => item.ID == color && item.State == eScrewState.InShelf);
}
