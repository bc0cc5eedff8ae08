/*
 * Answers questions about the features of home by forwarding each one to the HomeFeature that Ask
 * looks up. Nothing is kept here, so an answer holds for the moment it is read and may differ at
 * the next read. The InProgress properties join two sources: the feature must be unlocked, and the
 * model that runs the event must say that it is going on.
 */
using static LiveOps.Data.LiveOpsFeature;

namespace LiveOps.Data;

// Short ways to ask the features of home. Enabled: the player is shown it. Unlocked: open for this player.
public sealed partial class DataManager
{
    public bool DailyRewardsEnabled => Ask(DailyRewards).IsEnabled;
    /// <summary>
    /// A feature that is switched off gives QuestsModel.Never instead of its configured level, so
    /// callers must be ready for that value.
    /// </summary>
    public int DailyRewardsUnlockLevel => DailyRewardsEnabled ? Ask(DailyRewards).UnlockLevel : QuestsModel.Never;
    public bool IsDailyRewardsActivated => Ask(DailyRewards).IsActivated;

    public bool OnlineRewardsEnabled => Ask(OnlineRewards).IsEnabled;
    public int OnlineRewardsLevelUnlock => OnlineRewardsEnabled ? Ask(OnlineRewards).UnlockLevel : QuestsModel.Never;
    public bool IsOnlineRewardsEventActive => Ask(OnlineRewards).IsActivated;

    public bool IsLevelChestEnabled => Ask(LevelChest).IsEnabled;
    public bool IsLevelChestUnlocked => Ask(LevelChest).IsUnlocked;

    /// <summary>The star chest.</summary>
    public bool IsStartChestEnabled => Ask(StarChest).IsEnabled;
    public bool IsStarChestUnlocked => Ask(StarChest).IsUnlocked;

    public bool IsCollectionEnabled => Ask(Collection).IsEnabled;
    public bool IsCollectionUnlocked => Ask(Collection).IsUnlocked;

    public bool IsWinStreakActive => Ask(WinStreak).IsActivated;

    public bool IsRaceEnabled => Ask(Race).IsEnabled;
    public bool IsRaceUnlocked => Ask(Race).IsUnlocked;
    /// <summary>
    /// The unlock is asked first, and for a player without it the model is not asked at all. A race
    /// that the model still holds as running therefore counts as not in progress while the feature
    /// is locked.
    /// </summary>
    public bool IsRaceInProgress => IsRaceUnlocked && CompetitionModel.IsRaceInProgress;

    /// <summary>
    /// The win streak race goes by the name LavaQuest among the features; WinStreak is a separate
    /// one.
    /// </summary>
    public bool IsWinStreakRaceEnabled => Ask(LavaQuest).IsEnabled;
    public bool IsWinStreakRaceUnlocked => Ask(LavaQuest).IsUnlocked;

    public bool IsBlitzEnabled => Ask(Blitz).IsEnabled;
    public bool IsBlitzUnlocked => Ask(Blitz).IsUnlocked;
    public bool IsBlitzInProgress => IsBlitzUnlocked && BlitzModel.IsInProgress;

    public bool IsDeliveryChampEnabled => Ask(DeliveryChamp).IsEnabled;
    public bool IsDeliveryChampUnlocked => Ask(DeliveryChamp).IsUnlocked;
    public bool IsDeliveryChampInProgress => IsDeliveryChampUnlocked && DeliveryChampModel.IsInProgress;

    public bool IsEndlessSaleEnabled => Ask(EndlessSale).IsEnabled;
    public bool IsEndlessSaleUnlocked => Ask(EndlessSale).IsUnlocked;
    public bool IsEndlessSaleActivated => Ask(EndlessSale).IsActivated;

    /// <summary>
    /// The single way from these properties to the features, so a change to the lookup belongs
    /// here.
    /// </summary>
    private static HomeFeature Ask(LiveOpsFeature feature) => HomeFeatures.Get(feature);
}
