using LiveOps.Config;
using LiveOps.Data;
using Runtime.Definition;

namespace Runtime.Manager;

/// <summary>Answers how hard each level is meant to be, and how much ice, foil and ordered shelves the running one gets.</summary>
public sealed class LevelManager : LastingManager<LevelManager>
{
    private const float LongestWait = 5;

    public RemoteConfigCollection RemoteConfigCollection => DataManager.Instance.RemoteConfig;

    /// <summary>Gives remote values a moment to arrive before the first level is chosen.</summary>
    public async Task InitializeAsync()
    {
        var waited = 0f;
        await Frames.Until(() => Analytics.FirebaseManager.IsDataFetched || (waited += Time.Delta) > LongestWait, Owner.DestroyToken);
    }

    /// <summary>A curve for a level, one of those that its difficulty type has.</summary>
    public Task<ILevelDifficultConfigProvider> GetLevelDifficultAsync(int level) => Task.FromResult(
        RemoteConfigCollection.levelDifficultTemplatesV2.value.GetDifficultConfig(RemoteConfigCollection.levelDifficultAssignmentV2.value.GetDifficultType(level)));

    public string GetLevelDifficultType(int dataLevel) => GetLevelDifficultType2(dataLevel).ToString();

    public LevelDifficultTypeV1 GetLevelDifficultType2(int dataLevel) => IsNewAlgorithm
        ? RemoteConfigCollection.levelDifficultAssignmentV2.value.GetDifficultType(dataLevel)
        : RemoteConfigCollection.levelDifficultAssignmentV1.value.GetDifficultType(dataLevel);

    // What the running level contains. The older algorithm knows no mechanics.
    public float GetTotalIcedItemsRatio() => Template?.totalIcedItemsRatio ?? 0;
    public float GetTotalFoilItemsRatio() => Template?.totalFoilItemsRatio ?? 0;
    public float GetVisibleIcedItemsRatio() => Template?.visibleIcedItemsRatio ?? 0;
    public float GetVisibleFoilItemsRatio() => Template?.visibleFoilItemsRatio ?? 0;
    public float GetTotalOrderedDirariShelvesRatio() => Template?.totalOrderedDirariShelvesRatio ?? 0;
    public int GetNonIcedBottomLayersAmountPerShelf() =>
        Template?.nonIcedBottomLayersAmountPerShelf ?? Constant.NON_ICED_BOTTOM_LAYERS_AMOUNT_PER_SHELF;
    public float GetLevelProgressThresholdAllowingPullingUpIcedItems() =>
        Template?.levelProgressThresholdAllowingPullingUpIcedItems ?? Constant.LEVEL_PROGRESS_THRESHOLD_ALLOWING_PULLING_UP_ICED_ITEMS;
    public float GetLevelProgressThresholdAllowingSpawningOrderedDirari() =>
        Template?.levelProgressThresholdAllowingSpawningOrderedDirari ?? Constant.LEVEL_PROGRESS_THRESHOLD_ALLOWING_SPAWNING_ORDERED_DIRARI;

    private bool IsNewAlgorithm => RemoteConfigCollection.difficultAlgorithm.value.enableNewAlgorithm;

    private LevelDifficultTemplate<UnencryptedLevelDifficultConfigV2>? Template => !IsNewAlgorithm
        ? null
        : RemoteConfigCollection.levelDifficultTemplatesV2.value.GetTemplate(
            RemoteConfigCollection.levelDifficultAssignmentV2.value.GetDifficultType(DataManager.Instance.DataCurrentLevel));
}
