using System.Globalization;
using Runtime.Encryption;

namespace Runtime.Config;

/// <summary>Scrambled curves by skill rating.</summary>
public sealed class LevelDifficultConfigDynamicCollection
{
    public LevelDifficultConfigDynamic[] items = [];

    /// <summary>The first band that holds the rating; its upper end belongs to the next.</summary>
    public LevelDifficultConfigDynamic? GetDifficultConfig(double rating) =>
        Array.Find(items, band => band.minRating <= rating && rating < band.maxRating);
}

/// <summary>A scrambled curve for the players of one band of skill ratings.</summary>
public sealed class LevelDifficultConfigDynamic : LevelDifficultConfigSO
{
    private const int RatingDivisor = 100;

    public int minRating, maxRating;

    public override string DifficultTypeString => $"{minRating} - {maxRating}";
    public override int DecryptionKey => (minRating + maxRating) / RatingDivisor;
}

/// <summary>A curve of the older kind whose numbers are stored scrambled, under a key that its name ends in: "Hard 12".</summary>
public class LevelDifficultConfigSO : ILevelDifficultConfigProvider
{
    public LevelDifficultTypeV1 difficultType = LevelDifficultTypeV1.None;
    public DifficultConfigV1[] items = [];

    public string Name { get; init; } = "";
    public virtual string DifficultTypeString => $"{difficultType}";
    public virtual int DecryptionKey => int.Parse(Name[(Name.LastIndexOf(' ') + 1)..], CultureInfo.InvariantCulture);

    public (int Min, int Max) GetCurrentConfigV1(float levelProgress) =>
        Current(levelProgress) is { } entry ? (Decode(entry.mnbpValue), Decode(entry.mxbpValue)) : DifficultConfigV1.Neutral;

    public float GetCurrentConfigV2(float levelProgress) => 0;

    /// <summary>The entry as it is stored, still scrambled.</summary>
    public BaseDifficultConfig GetCurrentConfigBase(float levelProgress) => Current(levelProgress) ?? new BaseDifficultConfig();

    private DifficultConfigV1? Current(float progress) => BaseDifficultConfig.Current(items, progress, entry => Decode(entry.lppValue));
    private int Decode(int stored) => IntegerEncryptor.Decode(stored, DecryptionKey);
}
