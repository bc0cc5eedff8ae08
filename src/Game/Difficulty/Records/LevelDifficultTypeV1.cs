namespace Runtime;

/// <summary>How hard a level is meant to be. Records name the members.</summary>
public enum LevelDifficultTypeV1
{
    None = -1,
    NoBrain = 0,
    Easy = 5,
    EasyPlus = 10,
    Medium = 15,
    MediumPlus = 20,
    MediumPlus2 = 25,
    Hard = 30,
    HardPlus = 35,
    HardPlus2 = 40,
    SuperHardPlus = 45,
    SuperHardPlus2 = 50,
    SuperHardPlus3 = 55,
}

internal static class DifficultTypes
{
    /// <summary>The member of this name. An unknown name is logged as an error and counts as no type.</summary>
    public static LevelDifficultTypeV1 Parse(string? name, string record)
    {
        if (Enum.TryParse<LevelDifficultTypeV1>(name, out var type)) return type;
        Log.Error($"Failed to get LevelDifficultType {record} : {name}");
        return LevelDifficultTypeV1.None;
    }
}
