namespace Runtime.Config;

/// <summary>A scrambled curve for the players of one band of skill ratings.</summary>
public sealed class LevelDifficultConfigDynamic : LevelDifficultConfigSO
{
    private const int RatingDivisor = 100;

    public int minRating, maxRating;

    public override string DifficultTypeString => $"{minRating} - {maxRating}";
    public override int DecryptionKey => (minRating + maxRating) / RatingDivisor;
}
