namespace LiveOps.Data;

// One chest opens after so many won levels, the other for stars. Their buttons ask first whether a chest is there.
public sealed partial class RewardModel
{
    private int LastWonLevel => m_playerProgress.Level - 1;

    /// <summary>The milestones before and after the last claimed level.</summary>
    public (int Last, int Next) GetCurrentLevelChests() =>
        Remote.live_ops_operation.value.levelChests.GetNextLevelChestMilestone(data.levelChestsClaimed.DefaultIfEmpty().Max());

    /// <summary>Levels won since the last milestone, and how many lie between it and the next; 0 when there is no next one.</summary>
    public (int Won, int Needed) GetLevelChestProgress()
    {
        var (last, next) = GetCurrentLevelChests();
        return (Math.Max(0, LastWonLevel - last), Math.Max(0, next - last));
    }

    public bool CheckLevelChestAvailable() =>
        Manager.IsLevelChestUnlocked && !data.levelChestsClaimed.Contains(LastWonLevel) && LastWonLevel >= GetCurrentLevelChests().Next;

    /// <summary>Null while the feature is closed, or when this level's chest was taken.</summary>
    public RewardConfig[]? ClaimLevelChest()
    {
        if (!Manager.IsLevelChestUnlocked || data.levelChestsClaimed.Contains(LastWonLevel)) return null;
        data.levelChestsClaimed.Add(LastWonLevel);
        var levels = $"{m_playerProgress.Level}-{m_playerProgress.Level + 4}";
        Analytics.Tracker.LogScreen("Level Chest " + levels);
        var drawn = Remote.level_chests_config.value.GetRandomReward().GetRewards();
        var given = ClaimRewards("level_chest", Constant.PLACEMENT_GROUP_GIFT, drawn);
        Analytics.Tracker.LogEventLiveOpsRewards(given, "LevelChest", "_milestone", levels, 0, 0, 0);
        DispatchEvent(new LevelChestChangedEvent());
        return given;
    }

    /// <summary>What the next star chest costs.</summary>
    public int GetCurrentStarChestGoal() =>
        Remote.live_ops_operation.value.starChests.GetNextStarChestMilestone(data.starChestsClaimed.DefaultIfEmpty().Max());

    public bool CheckStarChestAvailable() => Manager.IsStarChestUnlocked && m_playerProgress.CurrentStars >= GetCurrentStarChestGoal();

    /// <summary>Null while the feature is closed.</summary>
    public RewardConfig[]? ClaimStarChest()
    {
        if (!Manager.IsStarChestUnlocked) return null;
        var goal = GetCurrentStarChestGoal();
        m_playerProgress.CurrentStars -= goal;
        data.starChestsClaimed.Add(goal);
        var drawn = Remote.star_chests_config.value.GetRandomReward().GetRewards();
        var given = ClaimRewards("star_chest", Constant.PLACEMENT_GROUP_GIFT, drawn);
        Analytics.Tracker.LogScreen($"Star Chest {data.starChestsClaimed.Count}");
        DispatchEvent(new StarChestChangedEvent());
        return given;
    }
}
