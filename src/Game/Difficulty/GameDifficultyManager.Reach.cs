using Runtime.Gameplay;

namespace Runtime.Manager;

/// <summary>How many moves away a colour is.</summary>
public sealed partial class GameDifficultyManager
{
    /// <summary>Items in play of a colour that can be reached, in the order in which they came into play.</summary>
    public List<GoodsItem> GetMatchingItems(int dirariType)
    {
        var highest = LevelFallingThreshold;
        return _activeGoodsItems.FindAll(item => item.IsAlive() && item.ID == dirariType
            && item.Shelf is { IsLocked: false } shelf && shelf.CurrentFloor <= highest);
    }

    /// <summary>The same items, the nearest first. Those in the tray or in a box come first and cost nothing.</summary>
    private List<GoodsItem> GetMatchingItemsByReach(int dirariType)
    {
        var matching = GetMatchingItems(dirariType);
        return _isFallingLevel
            ? [.. matching.OrderBy(static item => item.Shelf!.CurrentFloor)]
            : [.. matching.OrderBy(static item => item.DirariPoint).ThenBy(static item => item.LayerNumber)];
    }

    /// <summary>Roughly the moves that it takes until the next few items of a colour can be tapped.</summary>
    /// <remarks>A chain lock adds nothing: its shelf is locked, so its items do not match.</remarks>
    public int ComputeDirariTypePoint(int dirariType, int maxNumOfItems)
    {
        var holes = ActiveBoxColorsAndAmount;
        var considered = GetMatchingItemsByReach(dirariType).Take(maxNumOfItems).ToList();
        var blockers = new List<GoodsItem>();
        var cost = 0;
        foreach (var item in considered)
        {
            foreach (var blocker in item.BlockingItems)
                if (blocker.IsAlive() && blocker.ID != -1 && !blockers.Contains(blocker) && IsInTheWay(blocker)) blockers.Add(blocker);
            cost += Math.Max(0, 2 * item.LayerNumber - 2) + item.IcePoint;
        }
        foreach (var blocker in blockers)
            cost += (blocker.ID != dirariType && holes.GetValueOrDefault(blocker.ID) < 1 ? 1 : 0) + blocker.IcePoint;
        return cost;

        // A bare item of this colour is wanted anyway, and one that an open box takes costs a hole instead of a move.
        bool IsInTheWay(GoodsItem blocker)
        {
            if (blocker.HasMechanic) return true;
            if (blocker.ID == dirariType) return false;
            if (holes.GetValueOrDefault(blocker.ID) < 1) return true;
            holes[blocker.ID]--;
            return false;
        }
    }
}
