using Newtonsoft.Json;
using Runtime.Manager;

namespace LiveOps.Config;

/// <summary>How a player did at one level: the first attempt, and the last one that was won.</summary>
public sealed class LevelPlayResultConfig
{
    public LevelPlayResultRating firstAttemptRating = new();
    public LevelPlayResultRating? lastAttemptRating;
}

/// <summary>One attempt at a level.</summary>
public sealed class LevelPlayResultRating
{
    public const float MAX_STRESS_LEVEL = .4f;

    public bool isWonLevel;
    public int amountBoosterUsed;
    public int amountReviveOrBoxUsed;
    /// <summary>Seconds.</summary>
    public float duration;

    /// <summary>1 for a clean win, a half when one continue helped.</summary>
    [JsonIgnore]
    public double Score => amountReviveOrBoxUsed switch
    {
        1 => .5,
        > 1 => 0,
        _ => isWonLevel ? 1 : 0,
    };

    [JsonIgnore] public float StressLevel => Math.Clamp(.1f * amountBoosterUsed + .2f * amountReviveOrBoxUsed, 0, MAX_STRESS_LEVEL);
    [JsonIgnore] public double ElaspedRatingPeriod => duration / DynamicDifficultyManager.RATING_PERIOD_IN_SECONDS;
}
