using Runtime.Gameplay;

namespace Runtime.Manager;

// The columns of a falling level.
public sealed partial class EntitiesManager
{
    /// <summary>The shelves of each column that are not cleared yet, highest first, by the column's local x.</summary>
    public Dictionary<float, List<NormalShelf>> FallingNormalShelfColumns { get; } = [];

    public void RegisterFallingShelves(Dictionary<float, List<NormalShelf>> fallingColumnsDictionary)
    {
        FallingNormalShelfColumns.Clear();
        foreach (var (x, shelves) in fallingColumnsDictionary)
        {
            var column = shelves.OrderByDescending(static shelf => shelf.Transform.LocalPosition.Y).ToList();
            for (var i = 0; i < column.Count; i++) column[i].RegisterFallingShelf(column.Count - 1 - i, HandleShelvesFalling);
            FallingNormalShelfColumns[x] = column;
        }
    }

    /// <summary>Every shelf above a cleared one drops by one place.</summary>
    public void HandleShelvesFalling(NormalShelf clearedShelf)
    {
        clearedShelf.OnShelfClearInFallingLevel -= HandleShelvesFalling;
        if (FallingNormalShelfColumns.Values.FirstOrDefault(shelves => shelves.Contains(clearedShelf)) is not { } column) return;
        var cleared = column.IndexOf(clearedShelf);
        for (var i = 0; i < cleared; i++) column[i].FallDown(column[i + 1]);
        column.RemoveAt(cleared);
    }
}
