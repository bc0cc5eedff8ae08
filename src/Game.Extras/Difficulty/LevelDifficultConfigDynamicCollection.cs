namespace Runtime.Config;

/// <summary>Scrambled curves by skill rating.</summary>
public sealed class LevelDifficultConfigDynamicCollection
{
    public LevelDifficultConfigDynamic[] items = [];

    /// <summary>The first band that holds the rating; its upper end belongs to the next.</summary>
    public LevelDifficultConfigDynamic? GetDifficultConfig(double rating) =>
        Array.Find(items, band => band.minRating <= rating && rating < band.maxRating);
}
