namespace Orlexia.MagicCauldron;

/// <summary>The reward of each stage, and the chest after the last.</summary>
public sealed class MagicCauldronRewardConfigTemplate
{
    public int id;
    public GameRewardData[] rewards = [];
    public GameRewardData[] completeRewards = [];
}
