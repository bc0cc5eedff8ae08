using Runtime.Definition;

namespace Runtime;

/// <summary>What each difficulty type means: its share of ice, foil and ordered shelves, and its curves.</summary>
public abstract class LevelDifficultTemplateCollection<TLevelDifficultConfig> where TLevelDifficultConfig : class, ILevelDifficultConfigProvider, new()
{
    public List<LevelDifficultTemplate<TLevelDifficultConfig>> templates = [];

    /// <summary>One of the type's curves by chance; without one, the easiest type's first.</summary>
    public ILevelDifficultConfigProvider GetDifficultConfig(LevelDifficultTypeV1 type)
    {
        if (Find(type) is { configs: { Count: > 0 } curves }) return curves[Dice.Range(0, curves.Count)];
        Log.Error($"No template found for difficult type {type}");
        return Find(LevelDifficultTypeV1.NoBrain)?.configs.FirstOrDefault() ?? new TLevelDifficultConfig();
    }

    protected LevelDifficultTemplate<TLevelDifficultConfig>? Find(LevelDifficultTypeV1 type) => templates.Find(t => t.Type == type);
}

public sealed class LevelDifficultTemplateCollectionV2 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV2>
{
    private static readonly LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2> s_plain = new();

    /// <summary>The type's template, or one without any mechanics.</summary>
    public LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2> GetTemplate(LevelDifficultTypeV1 type) => Find(type) ?? s_plain;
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
    /// <summary>The deepest layers of each shelf that never get ice.</summary>
    public int nonIcedBottomLayersAmountPerShelf = Constant.NON_ICED_BOTTOM_LAYERS_AMOUNT_PER_SHELF;
    public float levelProgressThresholdAllowingPullingUpIcedItems = Constant.LEVEL_PROGRESS_THRESHOLD_ALLOWING_PULLING_UP_ICED_ITEMS;

    public List<TLevelDifficultConfig> configs = [];

    [Newtonsoft.Json.JsonIgnore]
    public LevelDifficultTypeV1 Type => DifficultTypes.Parse(difficultType, "TDifficultTypeEnum");
}
