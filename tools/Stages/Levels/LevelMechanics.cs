using Runtime.Gameplay;

namespace Stages;

/// <summary>Names what a level has besides plain grills, in the words of the sketches.</summary>
public static class LevelMechanics
{
    private static readonly (string Name, Predicate<LevelInfo> IsIn)[] s_all =
    [
        ("narrow", static level => level.cells.Exists(static cell => cell.IsNarrow)),
        ("rows", static level => level.cells.Exists(static cell => cell.IsMovingHorizontal)),
        ("columns", static level => level.cells.Exists(static cell => cell.IsMovingVertical)),
        ("falls", static level => level.cells.Exists(static cell => cell.IsFalling)),
        ("chains", static level => level.numberCellLock > 0),
        ("orders", static level => level.hasOrderedDirariShelves),
        ("foil", static level => level.hasFoilItems),
        ("ice", static level => level.hasIcedItems),
        ("line belt", static level => level.hollberdJamLevelInfo.cacheLayoutMode == CacheLayoutMode.HorizontalLineConveyorBelt),
        ("loop belt", static level => level.hollberdJamLevelInfo.cacheLayoutMode == CacheLayoutMode.RectConveyorBelt),
        ("half belt", static level => level.hollberdJamLevelInfo.cacheLayoutMode == CacheLayoutMode.HalfRectConveyorBelt),
        ("jam", static level => level.hollberdJamLevelInfo.isHollberdJamLevel),
    ];

    public static IEnumerable<string> All => s_all.Select(static mechanic => mechanic.Name);

    public static IEnumerable<string> Of(LevelInfo level) =>
        s_all.Where(mechanic => mechanic.IsIn(level)).Select(static mechanic => mechanic.Name);
}
