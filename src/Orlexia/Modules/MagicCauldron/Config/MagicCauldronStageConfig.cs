namespace Orlexia.MagicCauldron;

/// <summary>One stage: its number of colours and its difficulty.</summary>
public sealed class MagicCauldronStageConfig
{
    public int color;
    public EMagicCauldronDifficulty difficulty;
}

/// <summary>What one segment of players is offered: the ids of its reward template and of its stage pools.</summary>
public sealed class MagicCauldronPoolConfigCollection
{
    public int configID;
    public int rewardConfigId;
    public List<int> stageConfigPool = [];
}
