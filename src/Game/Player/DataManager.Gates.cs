using Runtime;

namespace LiveOps.Data;

// Which timed features the player meets. Enabled: shown. Unlocked: open for this player.
public sealed partial class DataManager
{
    private LiveOpsOperationConfigCollection Operations => RemoteConfig.live_ops_operation.value;

    public bool DailyRewardsEnabled => Operations.dailyRewards.enabled;
    public int DailyRewardsUnlockLevel => DailyRewardsEnabled ? Operations.dailyRewards.unlockLevel : QuestsModel.Never;
    public bool IsDailyRewardsActivated => PlayerData.level >= DailyRewardsUnlockLevel;

    public bool OnlineRewardsEnabled => Operations.onlineRewards.enabled;
    public int OnlineRewardsLevelUnlock => OnlineRewardsEnabled ? Operations.onlineRewards.unlockLevel : QuestsModel.Never;
    public bool IsOnlineRewardsEventActive => PlayerData.level >= OnlineRewardsLevelUnlock;

    public bool IsLevelChestEnabled => IsShown(Operations.levelChests, IDs.Feature.f_LevelChest);
    public bool IsLevelChestUnlocked => IsLevelChestEnabled && IsOpen(Operations.levelChests);

    /// <summary>The star chest.</summary>
    public bool IsStartChestEnabled => IsShown(Operations.starChests, IDs.Feature.f_StarChest);
    public bool IsStarChestUnlocked => IsStartChestEnabled && IsOpen(Operations.starChests);

    public bool IsCollectionEnabled => IsShown(Operations.collection, IDs.Feature.f_Collection);
    public bool IsCollectionUnlocked => IsCollectionEnabled && IsOpen(Operations.collection);

    public bool IsWinStreakActive => m_dataCollection.IsFeatureActivated(LiveOpsFeature.WinStreak);

    public bool IsRaceEnabled => IsShown(Operations.race, IDs.Feature.f_Race);
    public bool IsRaceUnlocked => IsRaceEnabled && IsOpen(Operations.race);
    public bool IsRaceInProgress => IsRaceUnlocked && CompetitionModel.IsRaceInProgress;

    public bool IsWinStreakRaceEnabled => IsShown(Operations.lavaQuest, IDs.Feature.f_WinStreakRace);
    public bool IsWinStreakRaceUnlocked => IsWinStreakRaceEnabled && IsOpen(Operations.lavaQuest);

    public bool IsBlitzEnabled => IsShown(Operations.blitz);
    public bool IsBlitzUnlocked => IsBlitzEnabled && IsOpen(Operations.blitz);
    public bool IsBlitzInProgress => IsBlitzUnlocked && BlitzModel.IsInProgress;

    public bool IsDeliveryChampEnabled => IsShown(Operations.deliveryChamp);
    public bool IsDeliveryChampUnlocked => IsDeliveryChampEnabled && IsOpen(Operations.deliveryChamp);
    public bool IsDeliveryChampInProgress => IsDeliveryChampUnlocked && DeliveryChampModel.IsInProgress;

    public bool IsEndlessSaleEnabled => EndlessSaleModel.Enabled;
    public bool IsEndlessSaleUnlocked => EndlessSaleModel.IsUnlocked;
    public bool IsEndlessSaleActivated => EndlessSaleModel.IsActivated;

    /// <param name="operation">The feature's switch.</param>
    /// <param name="feature">Given for features that only some players are shown.</param>
    private bool IsShown(LiveOpsOperationConfig operation, IDs.Feature? feature = null) =>
        operation.enabled && PlayerData.level >= operation.teaseLevel && (feature is not { } asked || UserSegmentConfig.HasFeature(asked));

    private bool IsOpen(LiveOpsOperationConfig operation) => PlayerData.level >= operation.unlockLevel;
}
