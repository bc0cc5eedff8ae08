namespace Runtime;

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
    public LevelDifficultTypeV1 Type
    {
        get => DifficultTypes.Parse(difficultType, "TDifficultTypeEnum");
        set => difficultType = $"{value}";
    }
}
