namespace Runtime;

/// <summary>Says which difficulty type each level has.</summary>
public abstract class LevelDifficultAssignmentConfigCollection
{
    public List<LevelDifficultAssignmentConfig>? configs = [];

    /// <summary>The type of a data level, counted from 1; none when the level is not listed.</summary>
    public LevelDifficultTypeV1 GetDifficultType(int levelNumber) =>
        configs?.Find(c => c.levelNumber == levelNumber)?.Type ?? LevelDifficultTypeV1.None;
}

/// <summary>Names the levels while the older algorithm is on.</summary>
public sealed class LevelDifficultAssignmentConfigCollectionV1 : LevelDifficultAssignmentConfigCollection;

/// <summary>Chooses the curves, and names the levels while the newer algorithm is on.</summary>
public sealed class LevelDifficultAssignmentConfigCollectionV2 : LevelDifficultAssignmentConfigCollection;

/// <summary>One level's difficulty type, by name.</summary>
public sealed class LevelDifficultAssignmentConfig
{
    public int levelNumber;
    public string difficultType = nameof(LevelDifficultTypeV1.None);

    [Newtonsoft.Json.JsonIgnore]
    public LevelDifficultTypeV1 Type { get => DifficultTypes.Parse(difficultType, "T"); set => difficultType = $"{value}"; }
}
