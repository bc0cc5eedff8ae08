using static LiveOps.Data.LiveOpsFeature;
using static LiveOps.IDs;

namespace LiveOps.Data;

/// <summary>More short ways to ask the features of home, and a player's segment by his ads.</summary>
public static class DataManagerExtras
{
    private const float BuyersAdRevenue = .55f; // single like the revenues, or .55 itself would exceed it

    extension(DataManager game)
    {
        // Enabled: the player is shown it.

        public bool DailyRewardsEnabled => Ask(DailyRewards).IsEnabled;
        public int DailyRewardsUnlockLevel => UnlockLevelOf(DailyRewards);
        public bool OnlineRewardsEnabled => Ask(OnlineRewards).IsEnabled;
        public int OnlineRewardsLevelUnlock => UnlockLevelOf(OnlineRewards);
        public bool IsOnlineRewardsEventActive => Ask(OnlineRewards).IsActivated;
        public bool IsLevelChestEnabled => Ask(LevelChest).IsEnabled;
        /// <summary>The star chest.</summary>
        public bool IsStartChestEnabled => Ask(StarChest).IsEnabled;
        public bool IsCollectionEnabled => Ask(Collection).IsEnabled;
        public bool IsRaceEnabled => Ask(Race).IsEnabled;
        public bool IsWinStreakRaceEnabled => Ask(LavaQuest).IsEnabled;
        public bool IsBlitzEnabled => Ask(Blitz).IsEnabled;
        public bool IsBlitzInProgress => game.IsBlitzUnlocked && game.BlitzModel.IsInProgress;
        public bool IsDeliveryChampEnabled => Ask(DeliveryChamp).IsEnabled;
        public bool IsDeliveryChampInProgress => game.IsDeliveryChampUnlocked && game.DeliveryChampModel.IsInProgress;
        public bool IsEndlessSaleEnabled => Ask(EndlessSale).IsEnabled;
        public bool IsEndlessSaleUnlocked => Ask(EndlessSale).IsUnlocked;
        public bool IsEndlessSaleActivated => Ask(EndlessSale).IsActivated;

        /// <summary>The segment that the revenue of the player's first ads suggests; 0 when it suggests no other.</summary>
        public UserSegment DetermineUserSegmentByAdValues()
        {
            var values = game.MiscModel.data;
            var isValuable = Math.Max(values.firstInterValue, values.firstRewardValue) > BuyersAdRevenue;
            return isValuable && game.PlayerModel.UserSegmentation == UserSegment.us_Blended ? UserSegment.us_IAP : 0;
        }
    }

    private static HomeFeature Ask(LiveOpsFeature feature) => HomeFeatures.Get(feature);

    private static int UnlockLevelOf(LiveOpsFeature feature) => Ask(feature).IsEnabled ? Ask(feature).UnlockLevel : QuestsModel.Never;
}
