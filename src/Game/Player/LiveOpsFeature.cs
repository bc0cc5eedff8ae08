namespace LiveOps.Data;

/// <summary>The timed features, by the numbers under which saves know them.</summary>
public enum LiveOpsFeature
{
    None = -1,
    DailyRewards, OnlineRewards, StarChest, LevelChest, Collection, Race, WinStreak,
    /// <summary>The win-streak race.</summary>
    LavaQuest,
    BattlePass, Jetpack, Leaderboard, Tournament, Blitz, MagicCauldron, EndlessSale, DeliveryChamp,
}
