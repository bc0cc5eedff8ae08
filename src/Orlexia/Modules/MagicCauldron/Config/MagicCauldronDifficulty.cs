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
