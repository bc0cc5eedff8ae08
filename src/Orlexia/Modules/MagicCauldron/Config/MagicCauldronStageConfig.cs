namespace Orlexia.MagicCauldron;

/// <summary>One stage: its number of colours and its difficulty.</summary>
public sealed class MagicCauldronStageConfig
{
    public int color;
    public EMagicCauldronDifficulty difficulty;
}
