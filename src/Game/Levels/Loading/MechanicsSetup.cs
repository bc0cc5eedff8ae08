using Runtime.Manager;

namespace Runtime.Gameplay.Manager;

/// <summary>
/// Chooses which shelves are locked and which items are covered. The level record says whether a mechanic appears; the
/// level's difficulty template says how often. It runs once in a load, when every item has its colour.
/// </summary>
public sealed partial class MechanicsSetup
{
    private const int MostChainLocks = 4;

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
}
