using Runtime.Gameplay;
using Runtime.Gameplay.Manager;

namespace Stages;

/// <summary>Names what a level has besides plain grills, in the words of the sketches.</summary>
public static class LevelMechanics
{
    private static readonly Mechanic[] s_all =
    [
        new("narrow", static level => level.cells.Exists(static cell => cell.IsNarrow),
            static item => item.Shelf is SingleShelf, PaperKept.Narrow),
        new("rows", static level => level.cells.Exists(static cell => cell.IsMovingHorizontal),
            static item => item.Shelf!.MoveType is CellMoveType.LeftToRight or CellMoveType.RightToLeft, PaperKept.Row),
        new("columns", static level => level.cells.Exists(static cell => cell.IsMovingVertical),
            static item => item.Shelf!.MoveType is CellMoveType.Up or CellMoveType.Down, PaperKept.Column),
        new("falls", static level => level.cells.Exists(static cell => cell.IsFalling),
            static item => item.Shelf!.MoveType == CellMoveType.Falling, PaperKept.Falls),
        new("chains", static level => level.numberCellLock > 0,
            static item => item.Shelf!.IsLocked && item.Shelf.ShelfMechanicType.HasFlag(eShelfMechanicType.ChainLock), PaperKept.Chain),
        new("orders", static level => level.hasOrderedDirariShelves,
            static item => item.Shelf is NormalShelf { IsRequiredDirariMarked: true }, PaperKept.Order),
        new("foil", static level => level.hasFoilItems, static item => item.IsFoiled, PaperKept.Foil),
        new("ice", static level => level.hasIcedItems,
            static item => item.Shelf!.FrontLayerItems.Any(static front => front.IsIced), PaperKept.Ice),
        // A belt is there for all that cannot go to a box yet.
        Tray("line belt", static tray => tray.cacheLayoutMode == CacheLayoutMode.HorizontalLineConveyorBelt),
        Tray("loop belt", static tray => tray.cacheLayoutMode == CacheLayoutMode.RectConveyorBelt),
        Tray("half belt", static tray => tray.cacheLayoutMode == CacheLayoutMode.HalfRectConveyorBelt),
        Tray("jam", static tray => tray.isHollberdJamLevel),
    ];

    /// <summary>Those that keep food back. They should have a say in most games of a level that has them.</summary>
    public static readonly string[] Covers = ["chains", "orders", "foil", "ice"];

    public static IEnumerable<string> All => s_all.Select(static mechanic => mechanic.Name);

    public static IEnumerable<string> Of(LevelInfo level) =>
        s_all.Where(mechanic => mechanic.IsIn(level)).Select(static mechanic => mechanic.Name);

    /// <summary>The mechanics that keep back what a box waits for, while no such food can be tapped.</summary>
    public static IEnumerable<string> KeepingBack(GameDirector director)
    {
        var boxes = director.BoxesContainer.ActualPlayingBoxes;
        var kept = director.EntitiesManager.ActiveItems.FindAll(item => item.Shelf != null && boxes.Exists(box => box.ID == item.ID))
            .GroupBy(static item => item.ID).Where(static food => !food.Any(static item => item.CanBeTapped))
            .SelectMany(static food => food).ToList();
        return s_all.Where(mechanic => mechanic.IsIn(director.LevelLoader.CurrentLevelInfo) && kept.Exists(mechanic.Keeps))
            .Select(static mechanic => mechanic.Name);
    }

    /// <summary>The mechanics that keep food back in a game on paper.</summary>
    internal static HashSet<string> Of(PaperKept kept) =>
        [.. s_all.Where(mechanic => (mechanic.OnPaper & kept) != 0).Select(static mechanic => mechanic.Name)];

    private static Mechanic Tray(string name, Predicate<HollberdJamLevelInfo> isIn) =>
        new(name, level => isIn(level.hollberdJamLevelInfo), static _ => true, PaperKept.Anything);

    /// <param name="Keeps">Whether it is what keeps an item back that cannot be tapped.</param>
    /// <param name="OnPaper">The same on paper.</param>
    private sealed record Mechanic(string Name, Predicate<LevelInfo> IsIn, Predicate<GoodsItem> Keeps, PaperKept OnPaper);
}
