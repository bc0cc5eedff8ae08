namespace LiveOps.Data;

/// <summary>The timed features, by the numbers under which saves know them.</summary>
public enum LiveOpsFeature
{
    None = -1,
    DailyRewards = 0, OnlineRewards = 1, StarChest = 2, LevelChest = 3, Collection = 4, Race = 5, WinStreak = 6,
    /// <summary>The win-streak race.</summary>
    LavaQuest = 7,
    BattlePass = 8, Jetpack = 9, Leaderboard = 10, Tournament = 11, Blitz = 12, MagicCauldron = 13, EndlessSale = 14, DeliveryChamp = 15,
}
