using Newtonsoft.Json;
using Runtime.Manager;

namespace LiveOps.Config;

/// <summary>A skill rating: how good, how sure, how steady.</summary>
public sealed class DynamicDifficultyRatingConfig
{
    public const double NewRating = 1500;

    public double rating = NewRating;
    public double ratingDeviation = 350;
    public double ratingVolatility = .06;

    // The arithmetic works on a scale of its own, with new players at 0.
    [JsonIgnore] public double RatingConvertedToGlicko2Scale => (rating - NewRating) / Glicko2Helper.GLICKO_2_CONVERSION_CONSTANT;
    [JsonIgnore] public double RatingDeviationConvertedToGlicko2Scale => ratingDeviation / Glicko2Helper.GLICKO_2_CONVERSION_CONSTANT;

    public override string ToString() => $"Rating: {rating}, \n Rating Deviation: {ratingDeviation}, \n Volatility: {ratingVolatility}";
}
