namespace Runtime.Manager;

/// <summary>
/// Keeps the player's skill rating: each won level counts as a game against an opponent. The rating says how a player
/// does; it does not steer the levels.
/// </summary>
public static class DynamicDifficultyManager
{
    // After easy wins the opponents grow by steps until they are this much stronger, then start over.
    public const int MAX_DEFICIT_LEVEL = 400, DEFAULT_DEFICIT_LEVEL = -400, DEFICIT_GAIN_EACH_WIN = 100;
    public const int RATING_PERIOD_IN_SECONDS = 10800;
    private const int FixedLevels = 5;

    /// <summary>After a won level, whose attempts are already recorded. The first attempt is the one that counts.</summary>
    public static void PerformDynamicDifficultyCalculations(int level)
    {
        var data = DataManager.Instance;
        var attempts = data.PlayerData.levelPlayResults.Entry(level)!.v;
        var player = data.PlayerData.skillRating;
        var opponent = level <= FixedLevels
            ? GetFixedFirst5LevelConfig(level)
            : new DynamicDifficultyRatingConfig { rating = data.NextLevelRating, ratingDeviation = 200 };

        var variance = Glicko2Helper.EstimatedVariance(player, opponent);
        // An opponent far out of reach gives an infinite variance, and changes nothing.
        if (double.IsFinite(variance))
        {
            var delta = Glicko2Helper.EstimatedImprovementDelta(variance, player, opponent, attempts.firstAttemptRating);
            player.ratingVolatility = Glicko2Helper.CalculateNewVolatility(player, variance, delta);
            (player.rating, player.ratingDeviation) =
                Glicko2Helper.CalculateNewRatingAndDeviation(player, variance, delta, attempts.firstAttemptRating.ElaspedRatingPeriod);
            data.UpdatePlayerRating(player);
        }
        if (level > FixedLevels) data.UpdateLevelRatingDeficit(attempts.lastAttemptRating!);
    }

    /// <summary>The longer a player was away, the less sure the rating is.</summary>
    public static void ApplyPlayerRatingDeviationDecay(int offlineSeconds)
    {
        var player = DataManager.Instance.PlayerData.skillRating;
        player.ratingDeviation = Glicko2Helper.WidenDeviation(player, Math.Max(0, offlineSeconds) / RATING_PERIOD_IN_SECONDS);
        DataManager.Instance.UpdatePlayerRating(player);
    }

    public static DynamicDifficultyRatingConfig GetFixedFirst5LevelConfig(int level) => level switch
    {
        1 => new() { rating = 297.33, ratingDeviation = 30.52 },
        2 => new() { rating = 1153.35, ratingDeviation = 18.03 },
        3 => new() { rating = 1500.4, ratingDeviation = 19.91 },
        4 => new() { rating = 1264.98, ratingDeviation = 18.16 },
        5 => new() { rating = 1538.21, ratingDeviation = 17.92 },
        _ => new(),
    };
}
