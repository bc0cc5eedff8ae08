using Orlexia.Shared;

namespace Orlex;

/// <summary>Converts the game's difficulty types to those of the live-ops modules.</summary>
public static class OrlexExtensions
{
    /// <param name="type">The name of a difficulty type, in lower case.</param>
    public static LevelDifficultType ToOrlexDiff(this string type) =>
        type.Contains("super") ? LevelDifficultType.SuperHard : type.Contains("hard") ? LevelDifficultType.Hard : LevelDifficultType.Easy;
}
