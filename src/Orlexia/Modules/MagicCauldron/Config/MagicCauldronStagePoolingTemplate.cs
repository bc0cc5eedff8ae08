namespace Orlexia.MagicCauldron;

/// <summary>A pool: the stages of one run, in their order.</summary>
public sealed class MagicCauldronStagePoolingTemplate
{
    public int id;
    public MagicCauldronStageConfig[] stageConfigs = [];

    public int MaxStage => stageConfigs.Length;

    public bool IsHaveSuperEasy() => stageConfigs.Any(static stage => stage.difficulty == EMagicCauldronDifficulty.SuperEasy);
    public bool IsHaveSuperHard() => stageConfigs.Any(static stage => stage.difficulty == EMagicCauldronDifficulty.SuperHard);
}
