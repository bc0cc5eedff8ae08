using LiveOps.Config;

namespace Runtime.Config;

/// <summary>Plain curves by skill rating.</summary>
public sealed class LevelDifficultTypeCurveDefinition
{
    public LevelDifficultTypeCurvePair[] items = [];

    /// <summary>The curve of the first band that holds the rating, both ends included.</summary>
    public List<DifficultConfig>? GetDifficultCurve(DynamicDifficultyRatingConfig playerRating) =>
        Array.Find(items, band => band.ratingMin <= playerRating.rating && playerRating.rating <= band.ratingMax).curve;
}

/// <summary>A band of ratings and its curve.</summary>
public struct LevelDifficultTypeCurvePair
{
    public int ratingMin, ratingMax;
    public List<DifficultConfig>? curve;
}

/// <summary>One stretch of a plain curve: from which progress on, and the least and most points of a box.</summary>
public sealed class DifficultConfig(int lppValue, int mnbpValue, int mxbpValue)
{
    public int lppValue = lppValue, mnbpValue = mnbpValue, mxbpValue = mxbpValue;

    public DifficultConfig() : this(0, 0, 0) { }
}
