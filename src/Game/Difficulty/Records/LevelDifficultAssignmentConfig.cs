/*
 * Pairs a level number with a difficulty type kept as text, which Type parses anew at each read.
 */
namespace Runtime;

/// <summary>One level's difficulty type, by name.</summary>
public sealed class LevelDifficultAssignmentConfig
{
    public int levelNumber;
    public string difficultType = nameof(LevelDifficultTypeV1.None);

    [Newtonsoft.Json.JsonIgnore]
    public LevelDifficultTypeV1 Type { get => DifficultTypes.Parse(difficultType, "T"); set => difficultType = $"{value}"; }
}
