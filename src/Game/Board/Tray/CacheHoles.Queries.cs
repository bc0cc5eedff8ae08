namespace Runtime.Gameplay;

public sealed partial class CacheHoles
{
    /// <summary>The waiting items from left to right.</summary>
    public List<GoodsItem> ItemsInCache =>
        [.. _holes.Where(static h => h.Owner.ActiveInHierarchy).Select(static h => h.LinkingItem).OfType<GoodsItem>()];

    /// <summary>Holes that hold an item or await one.</summary>
    public int OccupiedHolesCount => _holes.Count(static h => h.LinkingItem != null || h.MovingItem != null);
    public int LinkedHolesCount => _holes.Count(static h => h.IsLinked);
    /// <summary>Open holes without an item; one on its way does not count against them.</summary>
    public int FreeHolesCount => _holes.Count(static h => !h.IsLocked && !h.IsLinked);

    /// <summary>Open holes that neither hold an item nor await one.</summary>
    public int PlacesLeft
    {
        get
        {
            var places = 0;
            foreach (var hole in _holes)
                if (!hole.IsLocked && hole.IsFree) places++;
            return places;
        }
    }

    /// <summary>No hole is left to open.</summary>
    public bool IsFullHoleActive => Array.TrueForAll(_holes, static h => !h.IsLocked);
    /// <summary>No open hole is left, those that await an item included: taps are refused.</summary>
    public bool IsFullHoleOccupied => GetFreeHole() == null;
    public bool IsHoleAnimating => Array.Exists(_holes, static h => !h.IsLocked && h.MovingItem != null);
    public CacheHole? NextLockedHole => Array.Find(_holes, static h => h.IsLocked);

    public CacheHole? GetFreeHole() => Array.Find(_holes, static h => !h.IsLocked && h.IsFree);

    /// <summary>Where an item flies to that is tapped here: in a row the first free hole, on a belt the nearest.</summary>
    public CacheHole? GetFreeHole(Vector2 itemPosition) => CurrentLayoutMode == CacheLayoutMode.DirariDefault
        ? GetFreeHole()
        : _holes.Where(static h => !h.IsLocked && h.IsFree).MinBy(h => Vector2.Distance(h.Transform.Position.XY(), itemPosition));

    /// <summary>Whether no item waits but those of the given colours.</summary>
    public bool IsCacheEmpty(ICollection<int>? excludeColors = null) => GetMostColor(excludeColors) == -1;

    /// <summary>The colour of which most items wait, the leftmost on a tie; −1 without any.</summary>
    public int GetMostColor(ICollection<int>? excludeColors = null)
    {
        var colours = _holes.Select(static h => h.LinkingItem).OfType<GoodsItem>().Select(static i => i.ID);
        var most = colours.Where(id => excludeColors?.Contains(id) != true).GroupBy(static id => id).MaxBy(static g => g.Count());
        return most?.Key ?? -1;
    }
}
