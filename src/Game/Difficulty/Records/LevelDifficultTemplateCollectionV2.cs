/*
 * Answers questions about ice, foil and ordered shelves for a difficulty type, reading one field
 * of that type's V2 template for each question. Each getter goes through Template, which turns a
 * missing template into a shared plain one, so callers never have to handle null.
 */
namespace Runtime;

/// <summary>The templates that levels are played by. A type without one has no ice, foil or ordered shelves.</summary>
public sealed class LevelDifficultTemplateCollectionV2 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV2>
{
    /// <summary>
    /// A single instance answers for all types without a template, so nothing may write to it.
    /// </summary>
    private static readonly LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2> s_plain = new();

    public float GetTotalOrderedDirariShelvesRatio(LevelDifficultTypeV1 type) => Template(type).totalOrderedDirariShelvesRatio;
    public float GetTotalFoilItemsRatio(LevelDifficultTypeV1 type) => Template(type).totalFoilItemsRatio;
    public float GetVisibleFoilItemsRatio(LevelDifficultTypeV1 type) => Template(type).visibleFoilItemsRatio;
    public float GetTotalIcedItemsRatio(LevelDifficultTypeV1 type) => Template(type).totalIcedItemsRatio;
    public float GetVisibleIcedItemsRatio(LevelDifficultTypeV1 type) => Template(type).visibleIcedItemsRatio;
    public int GetNonIcedBottomLayersAmountPerShelf(LevelDifficultTypeV1 type) => Template(type).nonIcedBottomLayersAmountPerShelf;
    public float GetLevelProgressThresholdAllowingSpawningOrderedDirari(LevelDifficultTypeV1 type) =>
        Template(type).levelProgressThresholdAllowingSpawningOrderedDirari;
    public float GetLevelProgressThresholdAllowingPullingUpIcedItems(LevelDifficultTypeV1 type) =>
        Template(type).levelProgressThresholdAllowingPullingUpIcedItems;

    /// <summary>
    /// Find gives null for a type without a template, and the plain one then supplies its field
    /// defaults.
    /// </summary>
    private LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2> Template(LevelDifficultTypeV1 type) => Find(type) ?? s_plain;
}
