/*
 * Turns a game's result into a new skill rating in steps that feed each other: EstimatedVariance,
 * EstimatedImprovementDelta, CalculateNewVolatility, then CalculateNewRatingAndDeviation. The
 * methods keep no state and leave the player config unchanged, so the caller passes each value on
 * and writes the new volatility into the config before the last step. The sums run on the Glicko-2
 * scale, while the last step and WidenDeviation answer in rating points.
 */
namespace Runtime.Manager;

/// <summary>The arithmetic of the Glicko-2 rating system.</summary>
public static class Glicko2Helper
{
    /// <summary>
    /// Rating points per unit of the Glicko-2 scale, 400 / ln 10; a deviation of 200 points is
    /// about 1.151 there.
    /// </summary>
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

    /// <summary>Infinite when no game was played, or the outcome of all was certain.</summary>
    public static double EstimatedVariance(DynamicDifficultyRatingConfig playerRating,
        params IEnumerable<DynamicDifficultyRatingConfig> levelRatings)
    {
        // A game counts most when its outcome is open: at an expected score of 0.5 and a weight
        // near 1 it adds about 0.25, which alone gives a variance near 4. No games sum to 0, and 1
        // / 0.0 is infinity, not an exception.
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
        // Positive when the score beats the expected one: 4 * 1 * (1 - 0.5) = 2.
        return v * weight * (levelPlayResult.Score - expected);
    }

    public static double EstimatedImprovementDelta(
        DynamicDifficultyRatingConfig playerRating, DynamicDifficultyRatingConfig levelRating, LevelPlayResultRating levelPlayResult)
    {
        var variance = EstimatedVariance(playerRating, levelRating);
        // An infinite variance would make the product infinite or NaN, so such a game counts as no
        // improvement.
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
        // Inverse squares add up, so a game with a finite variance always narrows the widened
        // deviation: 1 and a variance of 4 give 1 / sqrt(1.25), about 0.894.
        var deviation = 1 / Math.Sqrt(1 / Square(widened) + 1 / variance);
        // With those numbers and a delta of 2 the rating rises by 0.8 * 2 / 4 = 0.4, about 69.5
        // points.
        var rating = player.RatingConvertedToGlicko2Scale + Square(deviation) * delta / variance;
        // Only the rating gets the offset; a deviation is a width and is just scaled.
        return (GLICKO_2_CONVERSION_CONSTANT * rating + DynamicDifficultyRatingConfig.NewRating, GLICKO_2_CONVERSION_CONSTANT * deviation);
    }

    /// <summary>The deviation in rating points after so many periods without a game.</summary>
    public static double WidenDeviation(DynamicDifficultyRatingConfig player, double periods) => GLICKO_2_CONVERSION_CONSTANT
        * Math.Sqrt(Square(player.RatingDeviationConvertedToGlicko2Scale) + Square(player.ratingVolatility) * periods);

    private static double Square(double x) => x * x;

    /// <summary>
    /// Finds the volatility that explains the result best, by the published iteration. Where none does, the old one stays.
    /// </summary>
    public static double CalculateNewVolatility(DynamicDifficultyRatingConfig player, double variance, double delta)
    {
        // IsFinite also turns away NaN, which the first comparison lets through.
        if (variance <= 0 || !double.IsFinite(variance)) return Keep($"Invalid estimated variance (v={variance}).");
        var phi = player.RatingDeviationConvertedToGlicko2Scale;
        // The search runs over ln(volatility²), so each result is halved before Exp: 0.06 gives
        // about -5.627, and exp(-2.813) is 0.06 again.
        var start = Math.Log(Square(player.ratingVolatility));
        var spread = Square(phi) + variance;
        if (Square(delta) > spread) return Math.Exp(FindRoot(Slope, start, Math.Log(Square(delta) - spread)) / 2);

        for (var k = 1; k <= MaxBrackets; k++)
        {
            var end = start - k * VOLATILITY_DELTA_CONSTRAINT;
            if (Slope(end) >= 0) return Math.Exp(FindRoot(Slope, start, end) / 2);
        }
        // A NaN slope, as a volatility of 0 gives here, fails each test above and ends up at this
        // fallback.
        return Keep(
            $"Failed to find B bracket in {MaxBrackets} iterations. "
            + $"Check inputs (phi={phi}, v={variance}, delta={delta}, sigma={player.ratingVolatility}).");

        double Slope(double x)
        {
            var ex = Math.Exp(x);
            // The first term weighs the surprise in the result; the second pulls x back to start,
            // harder the smaller the constraint is.
            return ex * (Square(delta) - spread - ex) / (2 * Square(spread + ex)) - (x - start) / Square(VOLATILITY_DELTA_CONSTRAINT);
        }

        double Keep(string reason)
        {
            Log.Warning($"Warning: {reason} Returning current volatility.");
            return player.ratingVolatility;
        }
    }

    /// <summary>Where a function is zero, between two places at which its signs differ.</summary>
    private static double FindRoot(Func<double, double> f, double a, double b)
    {
        var atA = f(a);
        var atB = f(b);
        for (var i = 0; i < MAX_ITERATIONS; i++)
        {
            // The second test also keeps the division below away from a divisor near zero.
            if (Math.Abs(b - a) <= CONVERGENT_TOLERANCE || Math.Abs(atB - atA) < CONVERGENT_TOLERANCE) return a;
            // Where the straight line through both ends crosses zero: ends 0 and 1 with values 2
            // and -2 give 0.5.
            var next = a + (a - b) * atA / (atB - atA);
            var atNext = f(next);
            if (atNext * atB > 0) atA /= 2;
            else
            {
                // The sign changed between b and next, so the old b becomes the other end. This
                // must happen before b is overwritten.
                a = b;
                atA = atB;
            }
            b = next;
            atB = atNext;
        }
        Log.Warning($"Warning: Volatility calculation reached max iterations ({MAX_ITERATIONS}). Result might be inaccurate.");
        return a;
    }
}
