/*
 * Sorts levels by difficulty into four bands of wins per hundred and tells whether a measured
 * share lies in one.
 */
using Runtime;
using static Runtime.LevelDifficultTypeV1;

namespace Stages;

/// <summary>How many games in a hundred the casual player should win at a difficulty.</summary>
public sealed record WinBand(string Name, int Least, int Most)
{
    public static readonly WinBand EasyLevels = new("easy", 85, 100);
    public static readonly WinBand MediumLevels = new("medium", 60, 85);
    public static readonly WinBand HardLevels = new("hard", 35, 60);
    public static readonly WinBand SuperHardLevels = new("super hard", 15, 35);
    public static readonly WinBand[] All = [EasyLevels, MediumLevels, HardLevels, SuperHardLevels];

    /// <summary>
    /// Arms are tried from the top, so this relies on the enum's values rising with difficulty.
    /// </summary>
    public static WinBand Of(LevelDifficultTypeV1 difficulty) => difficulty switch
    {
        < Medium => EasyLevels,
        < Hard => MediumLevels,
        < SuperHardPlus => HardLevels,
        _ => SuperHardLevels,
    };

    /// <summary>
    /// Both ends count, so 85 lies in easy and in medium.
    /// </summary>
    public bool Holds(float won) => won >= Least && won <= Most;
}
