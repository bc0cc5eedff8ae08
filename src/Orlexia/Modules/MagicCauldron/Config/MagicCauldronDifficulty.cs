namespace Orlexia.MagicCauldron;

/// <summary>The try limits for stages of so many colours.</summary>
public record struct MagicCauldronDifficulty
{
    public int color;
    /// <summary>For so many guesses the recipe keeps away from the player.</summary>
    public int minCombination;
    /// <summary>From this guess on, one that fits all hints wins.</summary>
    public int maxCombination;
}

/// <summary>The try limits of one difficulty, for each number of colours.</summary>
public sealed class MagicCauldronDifficultyTemplate
{
    public EMagicCauldronDifficulty difficulty;
    public List<MagicCauldronDifficulty> difficultyList = [];
}

/// <summary>How long a stage's recipe keeps away from the player.</summary>
public enum EMagicCauldronDifficulty { SuperEasy, Easy, Normal, Hard, SuperHard }
