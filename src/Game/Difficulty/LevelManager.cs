using Runtime.Config;

namespace Runtime.Manager;

/// <summary>Answers how hard each level is meant to be, and how much ice, foil and ordered shelves the running one gets.</summary>
public sealed class LevelManager : LastingManager<LevelManager>
{
    private const float LongestWait = 5;
    private const string UsualOrder = "LevelOrderDefinitionSarvenne";
    private static readonly LevelDifficultTemplateCollectionV2 s_noMechanics = new();

    /// <summary>The designers' order that remote values name; null until it is loaded. Play follows <c>leveling_config</c>.</summary>
    public LevelOrderDefinition? LevelOrderConfig { get; private set; }
    public RemoteConfigCollection RemoteConfigCollection => DataManager.Instance.RemoteConfig;

    private bool IsNewAlgorithm => RemoteConfigCollection.difficultAlgorithm.value.enableNewAlgorithm;
    /// <summary>The older algorithm knows no mechanics.</summary>
    private LevelDifficultTemplateCollectionV2 Mechanics =>
        IsNewAlgorithm ? RemoteConfigCollection.levelDifficultTemplatesV2.value : s_noMechanics;
    private LevelDifficultTypeV1 CurrentType => TemplateType(DataManager.Instance.DataCurrentLevel);

    /// <summary>Gives remote values a moment to arrive before the first level is chosen.</summary>
    public async Task InitializeAsync()
    {
        var waited = 0f;
        await Frames.Until(() => !Analytics.FirebaseManager.IsFetching || (waited += Time.Delta) > LongestWait, Owner.DestroyToken);
        await LoadLevelOrderConfigAsync();
    }

    public async Task LoadLevelOrderConfigAsync()
    {
        await Frames.Next(Owner.DestroyToken);
        var key = RemoteConfigCollection.level_order_config.value;
        LevelOrderConfig = (key.Length > 0 ? LevelOrderDefinition.Load(key) : null) ?? LevelOrderDefinition.Load(UsualOrder) ?? new();
    }

    /// <summary>A curve for a level, one of those that its difficulty type has.</summary>
    public Task<ILevelDifficultConfigProvider> GetLevelDifficultAsync(int level) =>
        Task.FromResult(RemoteConfigCollection.levelDifficultTemplatesV2.value.GetDifficultConfig(TemplateType(level)));

    public string GetLevelDifficultType(int dataLevel) => GetLevelDifficultType2(dataLevel).ToString();

    public LevelDifficultTypeV1 GetLevelDifficultType2(int dataLevel) =>
        IsNewAlgorithm ? TemplateType(dataLevel) : RemoteConfigCollection.levelDifficultAssignmentV1.value.GetDifficultType(dataLevel);

    // What the running level contains.
    public float GetTotalOrderedDirariShelvesRatio() => Mechanics.GetTotalOrderedDirariShelvesRatio(CurrentType);
    public float GetTotalFoilItemsRatio() => Mechanics.GetTotalFoilItemsRatio(CurrentType);
    public float GetVisibleFoilItemsRatio() => Mechanics.GetVisibleFoilItemsRatio(CurrentType);
    public float GetTotalIcedItemsRatio() => Mechanics.GetTotalIcedItemsRatio(CurrentType);
    public float GetVisibleIcedItemsRatio() => Mechanics.GetVisibleIcedItemsRatio(CurrentType);
    public int GetNonIcedBottomLayersAmountPerShelf() => Mechanics.GetNonIcedBottomLayersAmountPerShelf(CurrentType);
    public float GetLevelProgressThresholdAllowingSpawningOrderedDirari() =>
        Mechanics.GetLevelProgressThresholdAllowingSpawningOrderedDirari(CurrentType);
    public float GetLevelProgressThresholdAllowingPullingUpIcedItems() =>
        Mechanics.GetLevelProgressThresholdAllowingPullingUpIcedItems(CurrentType);

    private LevelDifficultTypeV1 TemplateType(int level) => RemoteConfigCollection.levelDifficultAssignmentV2.value.GetDifficultType(level);
}
