namespace Runtime;

/// <summary>What each difficulty type means: its share of ice, foil and ordered shelves, and its curves.</summary>
public abstract class LevelDifficultTemplateCollection<TLevelDifficultConfig>
    where TLevelDifficultConfig : class, ILevelDifficultConfigProvider, new()
{
    public List<LevelDifficultTemplate<TLevelDifficultConfig>>? templates = [];

    /// <summary>A random curve of this type; without one, the easiest type's first.</summary>
    public ILevelDifficultConfigProvider GetDifficultConfig(LevelDifficultTypeV1 type)
    {
        if (Find(type) is { configs: { Count: > 0 } curves }) return curves[Dice.Range(0, curves.Count)];
        Log.Error($"No template found for difficult type {type}");
        return Find(LevelDifficultTypeV1.NoBrain) is { configs: [var first, ..] } ? first : new TLevelDifficultConfig();
    }

    protected LevelDifficultTemplate<TLevelDifficultConfig>? Find(LevelDifficultTypeV1 type) => templates?.Find(t => t.Type == type);
}

/// <summary>The templates of the older generation, whose curves give a least and a most.</summary>
public sealed class LevelDifficultTemplateCollectionV1 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV1>;

/// <summary>The templates that levels are played by. A type without one has no ice, foil or ordered shelves.</summary>
public sealed class LevelDifficultTemplateCollectionV2 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV2>
{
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

    private LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2> Template(LevelDifficultTypeV1 type) => Find(type) ?? s_plain;
}

/// <summary>One difficulty type. Ratios and thresholds are shares, 0 to 1.</summary>
public sealed class LevelDifficultTemplate<TLevelDifficultConfig>
{
    public string difficultType = nameof(LevelDifficultTypeV1.None);

    public float totalOrderedDirariShelvesRatio;
    public float levelProgressThresholdAllowingSpawningOrderedDirari = Constant.LEVEL_PROGRESS_THRESHOLD_ALLOWING_SPAWNING_ORDERED_DIRARI;
    public float totalFoilItemsRatio;
    /// <summary>Share of the wrapped items that lie where players see them.</summary>
    public float visibleFoilItemsRatio;
    public float totalIcedItemsRatio;
    public float visibleIcedItemsRatio;
    /// <summary>The deepest layer of each shelf never gets ice, nor do so many before it.</summary>
    public int nonIcedBottomLayersAmountPerShelf = Constant.NON_ICED_BOTTOM_LAYERS_AMOUNT_PER_SHELF;
    public float levelProgressThresholdAllowingPullingUpIcedItems = Constant.LEVEL_PROGRESS_THRESHOLD_ALLOWING_PULLING_UP_ICED_ITEMS;

    public List<TLevelDifficultConfig> configs = [];

    [Newtonsoft.Json.JsonIgnore]
    public LevelDifficultTypeV1 Type
    {
        get => DifficultTypes.Parse(difficultType, "TDifficultTypeEnum");
        set => difficultType = $"{value}";
    }
}
