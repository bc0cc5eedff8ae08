using Orlexia.Shared;

namespace Orlex;

/// <summary>Says the game's difficulty types in the words of the live-ops modules.</summary>
public static class OrlexExtensions
{
    /// <param name="type">The name of a difficulty type, in small letters.</param>
    public static LevelDifficultType ToOrlexDiff(this string type) =>
        type.Contains("super") ? LevelDifficultType.SuperHard : type.Contains("hard") ? LevelDifficultType.Hard : LevelDifficultType.Easy;
}
