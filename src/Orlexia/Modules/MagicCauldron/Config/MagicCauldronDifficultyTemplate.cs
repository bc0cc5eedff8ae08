namespace Orlexia.MagicCauldron;

/// <summary>The try limits of one difficulty, for each number of colours.</summary>
public sealed class MagicCauldronDifficultyTemplate
{
    public EMagicCauldronDifficulty difficulty;
    public List<MagicCauldronDifficulty> difficultyList = [];
}
