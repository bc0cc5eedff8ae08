using LiveOps.Config;

namespace Runtime.Manager;

/// <summary>The arithmetic of the Glicko-2 rating system, for one game at a time.</summary>
public static class Glicko2Helper
{
    public const double GLICKO_2_CONVERSION_CONSTANT = 173.7178;
    /// <summary>Limits how fast the volatility may change.</summary>
    private const double VOLATILITY_DELTA_CONSTRAINT = .5;
    private const double CONVERGENT_TOLERANCE = .000001;
    private const int MAX_ITERATIONS = 1000, MaxBrackets = 10000;

    /// <summary>The less sure an opponent's rating is, the less a game against it says.</summary>
    public static double g(double convertedRatingDeviation) =>
        1 / Math.Sqrt(1 + 3 * convertedRatingDeviation * convertedRatingDeviation / (Math.PI * Math.PI));

    /// <summary>The expected score.</summary>
    public static double E(double playerRating, double levelRating, double levelRatingDeviation) =>
        1 / (1 + Math.Exp(-g(levelRatingDeviation) * (playerRating - levelRating)));

    /// <summary>Infinite when the outcome was certain.</summary>
    public static double EstimatedVariance(DynamicDifficultyRatingConfig player, DynamicDifficultyRatingConfig level)
    {
        var (weight, expected) = Expect(player, level);
        return 1 / (weight * weight * expected * (1 - expected));
    }

    public static double EstimatedImprovementDelta(double variance, DynamicDifficultyRatingConfig player, DynamicDifficultyRatingConfig level, LevelPlayResultRating result)
    {
        var (weight, expected) = Expect(player, level);
        return variance * weight * (result.Score - expected);
    }

    private static (double Weight, double Expected) Expect(DynamicDifficultyRatingConfig player, DynamicDifficultyRatingConfig level)
    {
        var deviation = level.RatingDeviationConvertedToGlicko2Scale;
        return (g(deviation), E(player.RatingConvertedToGlicko2Scale, level.RatingConvertedToGlicko2Scale, deviation));
    }

    /// <summary>Finds the volatility that explains the result best, by the published iteration.</summary>
    public static double CalculateNewVolatility(DynamicDifficultyRatingConfig player, double variance, double delta)
    {
        var phi2 = Square(player.RatingDeviationConvertedToGlicko2Scale);
        var start = Math.Log(Square(player.ratingVolatility));
        var (low, high) = (start, Math.Log(Square(delta) - phi2 - variance));
        if (Square(delta) <= phi2 + variance)
        {
            var k = 1;
            while (Slope(start - k * VOLATILITY_DELTA_CONSTRAINT) < 0)
                if (++k > MaxBrackets) return player.ratingVolatility;
            high = start - k * VOLATILITY_DELTA_CONSTRAINT;
        }

        var (atLow, atHigh) = (Slope(low), Slope(high));
        for (var i = 0; i < MAX_ITERATIONS && Math.Abs(high - low) > CONVERGENT_TOLERANCE; i++)
        {
            if (Math.Abs(atHigh - atLow) < CONVERGENT_TOLERANCE) break;
            var next = low + (low - high) * atLow / (atHigh - atLow);
            var atNext = Slope(next);
            if (atNext * atHigh > 0) atLow /= 2;
            else (low, atLow) = (high, atHigh);
            (high, atHigh) = (next, atNext);
        }
        return Math.Exp(low / 2);

        double Slope(double x)
        {
            var ex = Math.Exp(x);
            return ex * (Square(delta) - phi2 - variance - ex) / (2 * Square(phi2 + variance + ex))
                - (x - start) / Square(VOLATILITY_DELTA_CONSTRAINT);
        }
    }

    /// <summary>In rating points. The volatility must be the new one already; time is in rating periods.</summary>
    public static (double Rating, double Deviation) CalculateNewRatingAndDeviation(DynamicDifficultyRatingConfig player, double variance, double delta, double elaspedPeriod)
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
