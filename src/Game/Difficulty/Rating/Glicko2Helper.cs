namespace Runtime.Manager;

/// <summary>The arithmetic of the Glicko-2 rating system.</summary>
public static partial class Glicko2Helper
{
    public const double GLICKO_2_CONVERSION_CONSTANT = 173.7178;

    /// <summary>The less sure an opponent's rating is, the less a game against it says.</summary>
    public static double g(double convertedRatingDeviation) =>
        1 / Math.Sqrt(1 + 3 * convertedRatingDeviation * convertedRatingDeviation / (Math.PI * Math.PI));

    /// <summary>The expected score.</summary>
    public static double E(double playerRating, double levelRating, double levelRatingDeviation) =>
        1 / (1 + Math.Exp(-g(levelRatingDeviation) * (playerRating - levelRating)));

    /// <summary>Infinite when no game was played, or the outcome of all was certain.</summary>
    public static double EstimatedVariance(DynamicDifficultyRatingConfig playerRating,
        params IEnumerable<DynamicDifficultyRatingConfig> levelRatings)
    {
        var sum = levelRatings.Select(level => Expect(playerRating, level))
            .Sum(static game => Square(game.Weight) * game.Expected * (1 - game.Expected));
        if (sum == 0) Log.Warning("Warning: Estimated variance sum is zero. This may indicate no games played or an issue.");
        return 1 / sum;
    }

    public static double EstimatedImprovementDelta(
        double v, DynamicDifficultyRatingConfig playerRating, DynamicDifficultyRatingConfig levelRating,
        LevelPlayResultRating levelPlayResult)
    {
        var (weight, expected) = Expect(playerRating, levelRating);
        return v * weight * (levelPlayResult.Score - expected);
    }

    public static double EstimatedImprovementDelta(
        DynamicDifficultyRatingConfig playerRating, DynamicDifficultyRatingConfig levelRating, LevelPlayResultRating levelPlayResult)
    {
        var variance = EstimatedVariance(playerRating, levelRating);
        if (!double.IsInfinity(variance)) return EstimatedImprovementDelta(variance, playerRating, levelRating, levelPlayResult);
        Log.Warning("Warning: Estimated variance is infinite in single delta calculation.");
        return 0;
    }

    private static (double Weight, double Expected) Expect(DynamicDifficultyRatingConfig player, DynamicDifficultyRatingConfig level)
    {
        var deviation = level.RatingDeviationConvertedToGlicko2Scale;
        return (g(deviation), E(player.RatingConvertedToGlicko2Scale, level.RatingConvertedToGlicko2Scale, deviation));
    }

    /// <summary>In rating points. The volatility must be the new one already; time is in rating periods.</summary>
    public static (double Rating, double Deviation) CalculateNewRatingAndDeviation(DynamicDifficultyRatingConfig player,
        double variance, double delta, double elaspedPeriod)
    {
        var widened = WidenDeviation(player, elaspedPeriod) / GLICKO_2_CONVERSION_CONSTANT;
        var deviation = 1 / Math.Sqrt(1 / Square(widened) + 1 / variance);
        var rating = player.RatingConvertedToGlicko2Scale + Square(deviation) * delta / variance;
        return (GLICKO_2_CONVERSION_CONSTANT * rating + DynamicDifficultyRatingConfig.NewRating, GLICKO_2_CONVERSION_CONSTANT * deviation);
    }

    /// <summary>The deviation in rating points after so many periods without a game.</summary>
    public static double WidenDeviation(DynamicDifficultyRatingConfig player, double periods) => GLICKO_2_CONVERSION_CONSTANT
        * Math.Sqrt(Square(player.RatingDeviationConvertedToGlicko2Scale) + Square(player.ratingVolatility) * periods);

    private static double Square(double x) => x * x;
}
