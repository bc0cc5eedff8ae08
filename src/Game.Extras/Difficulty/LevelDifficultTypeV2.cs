namespace Runtime;

/// <summary>
/// The difficulty types of the second generation of sheets. They equal <see cref="LevelDifficultTypeV1"/>, which all records use.
/// </summary>
public enum LevelDifficultTypeV2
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
