using LiveOps.Config;
using Runtime.Definition;
using Runtime.Manager.Data;

namespace LiveOps.Data;

/// <summary>Where screens and the level flow read and change the player's state.</summary>
public sealed class DataManager
{
    private static DataManager? s_instance;

    static DataManager() => App.Stopped += static () => (s_instance, Transitioned) = (null, new());

    private DataManager() => PlayerModel = new(PlayerData);

    public static DataManager Instance => s_instance ??= new();
    public static TransitionedData Transitioned { get; private set; } = new();

    public PlayerData PlayerData { get; } = new();
    public PlayerModel PlayerModel { get; }
    public RemoteConfigCollection RemoteConfig => DataConfigCollection.Instance.remote;
    public UserSegmentConfig? UserSegmentConfig => null;

    // Developers' switches: items land at once, boxes close without praise.
    public bool FastPlayMode { get; set; }
    public bool NoJumpAnimation { get; set; }
    public bool NoCompliment { get; set; }

    public bool IsStarChestUnlocked => false;
    public bool IsWinStreakActive => false;
    public bool IsCollectionUnlocked => false;

    /// <summary>The level of the order that the player's level plays: after the last one its later part starts over.</summary>
    public int DataCurrentLevel
    {
        get
        {
            var (level, amount) = (PlayerData.level, RemoteConfig.leveling_config.LevelsAmount);
            if (level <= amount) return level;
            var start = Math.Min(amount, Constant.LOOP_START_LEVEL);
            return start + (level - start) % (amount - start + 1);
        }
    }

    public double NextLevelRating => PlayerData.skillRating.rating + PlayerData.levelRatingDeficit;

    public void SendCrashlyticsLog() { }

    public void RecordLevelPlayResult(bool isWin, float duration)
    {
        var attempt = new LevelPlayResultRating
        {
            isWonLevel = isWin,
            amountBoosterUsed = Transitioned.AmountBoosterUsedInLevel,
            amountReviveOrBoxUsed = Transitioned.AmountAddBoxOrRetryUsedInLevel,
            duration = duration,
        };
        if (!PlayerData.levelPlayResults.TryGetValue(PlayerData.level, out var result))
            PlayerData.levelPlayResults[PlayerData.level] = result = new() { firstAttemptRating = attempt };
        if (isWin) result.lastAttemptRating = attempt;
    }

    public void UpdatePlayerRating(DynamicDifficultyRatingConfig newRating) => PlayerData.skillRating = newRating;

    public void UpdateLevelRatingDeficit(LevelPlayResultRating lastAttemptOfLevel)
    {
        var easy = lastAttemptOfLevel.StressLevel < LevelPlayResultRating.MAX_STRESS_LEVEL;
        PlayerData.levelRatingDeficit = easy && PlayerData.levelRatingDeficit < Runtime.Manager.DynamicDifficultyManager.MAX_DEFICIT_LEVEL
            ? PlayerData.levelRatingDeficit + Runtime.Manager.DynamicDifficultyManager.DEFICIT_GAIN_EACH_WIN
            : Runtime.Manager.DynamicDifficultyManager.DEFAULT_DEFICIT_LEVEL;
    }

    public void AddStars(int amount)
    {
        if (amount <= 0) return;
        PlayerData.currentStars += amount;
        Transitioned.StarsEarnedInLastPlaySession += amount;
    }

    public void AddReviveCount() => PlayerData.reviveCount++;
    public void AddCollectionPoints(int amount) { }

    public void AddWinStreakPoint()
    {
        if (IsWinStreakActive) PlayerData.winStreak++;
    }
}
