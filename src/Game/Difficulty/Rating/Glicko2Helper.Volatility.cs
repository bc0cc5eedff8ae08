/*
 * Solves for a new volatility as the root of Slope over x, the logarithm of the squared
 * volatility. CalculateNewVolatility picks two ends around the root, FindRoot narrows them, and
 * exp(x / 2) turns the answer back into a volatility. The player is not written to, so the caller
 * stores the result before it computes the new rating and deviation.
 */
namespace Runtime.Manager;

public static partial class Glicko2Helper
{
    /// <summary>Limits how fast the volatility may change.</summary>
    private const double VOLATILITY_DELTA_CONSTRAINT = .5;
    private const double CONVERGENT_TOLERANCE = .000001;
    private const int MAX_ITERATIONS = 1000, MaxBrackets = 10000;

    /// <summary>
    /// Finds the volatility that explains the result best, by the published iteration. Where none does, the old one stays.
    /// </summary>
    public static double CalculateNewVolatility(DynamicDifficultyRatingConfig player, double variance, double delta)
    {
        if (variance <= 0 || !double.IsFinite(variance)) return Keep($"Invalid estimated variance (v={variance}).");
        var phi = player.RatingDeviationConvertedToGlicko2Scale;
        var start = Math.Log(Square(player.ratingVolatility));
        var spread = Square(phi) + variance;
        // This end makes the first term of Slope zero, so only the pull towards start is left and
        // the signs at the two ends differ. The strict test keeps the logarithm's argument above
        // zero.
        if (Square(delta) > spread) return Math.Exp(FindRoot(Slope, start, Math.Log(Square(delta) - spread)) / 2);

        for (var k = 1; k <= MaxBrackets; k++)
        {
            var end = start - k * VOLATILITY_DELTA_CONSTRAINT;
            // The slope at start is below zero here; one step down already adds 0.5 / 0.25 = 2 to
            // it.
            if (Slope(end) >= 0) return Math.Exp(FindRoot(Slope, start, end) / 2);
        }
        return Keep(
            $"Failed to find B bracket in {MaxBrackets} iterations. "
            + $"Check inputs (phi={phi}, v={variance}, delta={delta}, sigma={player.ratingVolatility}).");

        double Slope(double x)
        {
            var ex = Math.Exp(x);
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
            if (Math.Abs(b - a) <= CONVERGENT_TOLERANCE || Math.Abs(atB - atA) < CONVERGENT_TOLERANCE) return a;
            var next = a + (a - b) * atA / (atB - atA);
            var atNext = f(next);
            // The root lies between a and next, so a stays; halving its value draws the following
            // guess towards it.
            if (atNext * atB > 0) atA /= 2;
            else
            {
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
