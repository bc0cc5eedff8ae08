/*
 * Checks the Glicko-2 rating that follows the player's results and sets how strong an opponent a
 * level counts as. The arithmetic is tested on Glicko2Helper directly, the rest through Finish,
 * which plays one result into the session's data and then starts the calculation. That calculation
 * takes just the level number, so what Finish has stored before is its input.
 */
using LiveOps.Config;
using Runtime.Manager;

namespace GameTests;

public sealed class SkillRatingTests : PlayerSession
{
    private void Finish(int level, bool first, bool won = true, int boosters = 0, int continues = 0)
    {
        // Dropping the level's earlier results makes the one recorded below the first attempt.
        // Without this, a later call for the same level counts as a repeat.
        if (first) Data.PlayerData.levelPlayResults.RemoveAll(r => r.k == level);
        Data.PlayerData.level = level;
        LiveOps.Data.DataManager.Transitioned.AmountBoosterUsedInLevel = boosters;
        LiveOps.Data.DataManager.Transitioned.AmountAddBoxOrRetryUsedInLevel = continues;
        Data.RecordLevelPlayResult(won, 60);
        // A loss is recorded but not calculated. It shows in the rating when the level is won
        // later.
        if (won) DynamicDifficultyManager.PerformDynamicDifficultyCalculations(level);
    }

    /// <summary>The worked example of the published system: a player of 1500 ± 200 against one opponent of 1400 ± 30.</summary>
    [Fact]
    public void TheArithmeticIsThePublishedOne()
    {
        // The rating is left at its default of 1500, which is 0 on the Glicko-2 scale, hence the 0
        // handed to E. The opponent is at (1400 - 1500) / 173.7178 = -.5756, which gives an
        // expected score of .639.
        var player = new DynamicDifficultyRatingConfig { ratingDeviation = 200 };
        var opponent = new DynamicDifficultyRatingConfig { rating = 1400, ratingDeviation = 30 };
        Assert.Equal(.9955, Glicko2Helper.g(opponent.RatingDeviationConvertedToGlicko2Scale), 4);
        Assert.Equal(.639, Glicko2Helper.E(0, opponent.RatingConvertedToGlicko2Scale, opponent.RatingDeviationConvertedToGlicko2Scale), 3);
        var variance = Glicko2Helper.EstimatedVariance(player, opponent);
        var delta = Glicko2Helper.EstimatedImprovementDelta(variance, player, opponent, new() { isWonLevel = true });
        // The steps build on each other: variance, then delta, then volatility, which is stored in
        // the player before the new rating is worked out from him.
        player.ratingVolatility = Glicko2Helper.CalculateNewVolatility(player, variance, delta);
        Assert.Equal(.06, player.ratingVolatility, 4);
        var (rating, deviation) = Glicko2Helper.CalculateNewRatingAndDeviation(player, variance, delta, 1);
        Assert.InRange(rating, 1560, 1568);
        Assert.InRange(deviation, 170, 180);

        // With its other two opponents.
        variance = Glicko2Helper.EstimatedVariance(player, opponent, new() { rating = 1550, ratingDeviation = 100 },
            new() { rating = 1700, ratingDeviation = 300 });
        Assert.Equal(1.779, variance, 3);
        // The first part has overwritten the volatility, so it is put back to the example's
        // starting value.
        player.ratingVolatility = .06;
        Assert.Equal(.059996, Glicko2Helper.CalculateNewVolatility(player, variance, -.4834), 6);
    }

    [Fact]
    public void AGameWhoseOutcomeWasCertainChangesNothing()
    {
        var rating = Data.PlayerData.skillRating;
        // So far above the opponent, the expected score rounds to exactly 1 and the variance
        // becomes infinite. The rating, its deviation and the volatility must then stay as they
        // are instead of turning into NaN.
        rating.rating = 20000;
        Finish(1, first: true);
        Assert.Equal((20000, 350, .06), (rating.rating, rating.ratingDeviation, rating.ratingVolatility));
        Assert.Equal(0, Glicko2Helper.EstimatedImprovementDelta(rating, new() { ratingDeviation = 1 }, new()));
        Assert.Equal(.06, Glicko2Helper.CalculateNewVolatility(rating, double.PositiveInfinity, 1));
    }

    [Fact]
    public void TheFirstAttemptCounts()
    {
        var rating = Data.PlayerData.skillRating;
        Finish(1, first: true);
        Assert.InRange(rating.rating, 1500.01, 1502); // expected, so worth little
        var before = rating.rating;
        // The loss changes nothing yet. The win that follows is calculated from the first attempt,
        // so the rating goes down although the level was won.
        Finish(8, first: true, won: false);
        Assert.Equal(before, rating.rating);
        Finish(8, first: false);
        Assert.True(rating.rating < before);
    }

    [Fact]
    public void EasyWinsMeetStrongerOpponentsUntilOneWasHard()
    {
        // Wins without help move the deficit from 300 to 400, then round to -400, and on to -300.
        // The win with two boosters and a continue sends it back to -400 instead of on to -200.
        Data.PlayerData.levelRatingDeficit = 300;
        Finish(10, first: true);
        Assert.Equal(400, Data.PlayerData.levelRatingDeficit);
        Finish(11, first: true);
        Assert.Equal(-400, Data.PlayerData.levelRatingDeficit);
        Finish(12, first: true);
        Assert.Equal(-300, Data.PlayerData.levelRatingDeficit);
        Finish(13, first: true, boosters: 2, continues: 1);
        Assert.Equal(-400, Data.PlayerData.levelRatingDeficit);
    }

    [Fact]
    public void AbsenceMakesTheRatingLessSure()
    {
        var rating = Data.PlayerData.skillRating;
        rating.ratingDeviation = 50;
        // The decay counts whole steps of 10800: one less does nothing, and 21600 makes two. Each
        // step adds (.06 * 173.7178)² to the squared deviation, so 50 becomes about 52.13.
        DynamicDifficultyManager.ApplyPlayerRatingDeviationDecay(10799);
        Assert.Equal(50, rating.ratingDeviation, 9);
        DynamicDifficultyManager.ApplyPlayerRatingDeviationDecay(21600);
        Assert.Equal(Math.Sqrt(50 * 50 + 2 * Math.Pow(.06 * 173.7178, 2)), rating.ratingDeviation, 6);
    }
}
