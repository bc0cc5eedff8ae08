namespace Orlexia.MagicCauldron;

/// <summary>Everything that shapes a run: stages, try limits, rewards, and the elixir of a won level.</summary>
public sealed class MagicCauldronConfig : LiveOpsConfig
{
    public const string CONFIG_NAME = "MagicCauldronConfig";

    public List<MagicCauldronSpritesConfig> spritesConfig = [];
    /// <summary>The colour of each bottle, as "#RRGGBB".</summary>
    public string[] colors = [];
    public List<SerializableKeyValue<LevelDifficultType, int>> _difficultyPoints = [];
    public List<MagicCauldronPoolConfigCollection> poolConfigCollections = [];
    public List<MagicCauldronStagePoolingTemplate> stagePoolingTemplates = [];
    public List<MagicCauldronDifficultyTemplate> difficultyTemplates = [];
    public List<MagicCauldronRewardConfigTemplate> rewardConfigTemplates = [];
    public EndRewardConvert endReward = new();

    private static IMagicCauldronDifficultConfigService? Host => IOptionalService<IMagicCauldronDifficultConfigService>.Service;

    /// <summary>An unknown id gives the first configured collection.</summary>
    public MagicCauldronPoolConfigCollection GetUserSegmentConfig(int collectionID)
    {
        var collections = Host is { } host ? host.PoolConfigCollections : poolConfigCollections;
        return collections?.Find(collection => collection.configID == collectionID) ?? poolConfigCollections[0];
    }

    public MagicCauldronStagePoolingTemplate? GetStagePoolingTemplate(int pId) => stagePoolingTemplates.Find(pool => pool.id == pId);
    public MagicCauldronRewardConfigTemplate? GetRewardConfigTemplate(int pId) => rewardConfigTemplates.Find(rewards => rewards.id == pId);

    public int MaxStage(int collectionID, int poolIdx) => Pool(collectionID, poolIdx).MaxStage;

    public MagicCauldronStageConfig GetStageConfig(int collectionID, int poolIdx, int stageIdx) =>
        Pool(collectionID, poolIdx).stageConfigs[stageIdx];

    public IGameRewardData GetStageReward(int userSegment, int stageIdx) => Rewards(userSegment).rewards[stageIdx];
    public IGameRewardData[] GetChestReward(int collectionID) => [.. Rewards(collectionID).completeRewards];
    public Color[] GetColorUse(int count) => [.. colors.Take(count).Select(static hex => (Color)hex)];
    public string? GetPotSkinName(int color) => spritesConfig.Find(skin => skin.color == color)?.potSkinName;

    /// <summary>
    /// Without a row for these colours, the recipe never keeps away and gives in after as many guesses as there are colours.
    /// </summary>
    public MagicCauldronDifficulty GetDifficulty(int color, EMagicCauldronDifficulty difficulty)
    {
        var templates = Host?.DifficultyTemplates ?? difficultyTemplates;
        var rows = templates.Find(template => template.difficulty == difficulty)?.difficultyList ?? [];
        return rows.FirstOrDefault(row => row.color == color, new() { color = color, maxCombination = color });
    }

    /// <summary>Elixir for a won level. A type without an entry takes the next easier one, or else the easiest.</summary>
    public int GetDifficultyPoint(LevelDifficultType pDifficultType)
    {
        var entry = _difficultyPoints.Find(e => e.Key == pDifficultType)
            ?? _difficultyPoints.Where(e => e.Key >= 0 && e.Key < pDifficultType).MaxBy(static e => e.Key)
            ?? _difficultyPoints.MinBy(static e => e.Key);
        return entry?.Value ?? 0;
    }

    public IGameRewardData EndReward(int remainElixirs)
    {
        var unit = endReward.rewardData;
        if (endReward.elixir < 1)
        {
            Log.Error("[MagicCauldron] endReward.elixir must be > 0");
            return unit;
        }
        var (units, rest) = Math.DivRem(remainElixirs, endReward.elixir);
        return new GameRewardData(unit.RewardType, unit.RewardID, (rest == 0 ? units : units + 1) * unit.RewardValue);
    }

    /// <summary>Another pool than the last, and not two in a row with a super-easy stage or with a super-hard one.</summary>
    public int GetRandomPoolIdx(int collectionID, int lastPoolIdx) => DrawPool(collectionID, lastPoolIdx, static (last, next) =>
        !(last.IsHaveSuperEasy() && next.IsHaveSuperEasy()) && !(last.IsHaveSuperHard() && next.IsHaveSuperHard()));

    /// <summary>Another pool of collection 0 that has a super-easy stage.</summary>
    public int GetRandomPoolSuperEasyInitConfig(int lastPoolIdx) => DrawPool(0, lastPoolIdx, static (_, next) => next.IsHaveSuperEasy());

    /// <summary>
    /// Whether a saved run can go on with this configuration. The number of stages itself means that the run is complete.
    /// </summary>
    internal bool HasStage(int collectionID, int poolIdx, int stageIdx) =>
        poolIdx >= 0 && poolIdx < GetUserSegmentConfig(collectionID).stageConfigPool.Count
        && stageIdx >= 0 && stageIdx <= MaxStage(collectionID, poolIdx);

    /// <summary>The last pool again when no other may follow it.</summary>
    private int DrawPool(int collectionID, int lastPoolIdx,
        Func<MagicCauldronStagePoolingTemplate, MagicCauldronStagePoolingTemplate, bool> mayFollow)
    {
        List<int> positions = [.. Enumerable.Range(0, GetUserSegmentConfig(collectionID).stageConfigPool.Count)];
        if (positions.Count > 1 && positions.Remove(lastPoolIdx))
            positions.RemoveAll(next => !mayFollow(Pool(collectionID, lastPoolIdx), Pool(collectionID, next)));
        return positions.Count > 0 ? positions[Dice.Range(0, positions.Count)] : lastPoolIdx;
    }

    private MagicCauldronStagePoolingTemplate Pool(int collectionID, int poolIdx)
    {
        var id = GetUserSegmentConfig(collectionID).stageConfigPool[poolIdx];
        return GetStagePoolingTemplate(id) ?? throw new KeyNotFoundException($"{CONFIG_NAME} has no stage pool {id}");
    }

    private MagicCauldronRewardConfigTemplate Rewards(int collectionID)
    {
        var id = GetUserSegmentConfig(collectionID).rewardConfigId;
        return GetRewardConfigTemplate(id) ?? throw new KeyNotFoundException($"{CONFIG_NAME} has no reward template {id}");
    }
}

/// <summary>Every started block of so much leftover elixir pays the reward once.</summary>
public sealed class EndRewardConvert
{
    public int elixir;
    public GameRewardData rewardData = new();
}

/// <summary>Lets a host replace the configured collections and try limits.</summary>
public interface IMagicCauldronDifficultConfigService
{
    List<MagicCauldronPoolConfigCollection>? PoolConfigCollections { get; }
    List<MagicCauldronDifficultyTemplate>? DifficultyTemplates { get; }
}

/// <summary>The reward of each stage, and the chest after the last.</summary>
public sealed class MagicCauldronRewardConfigTemplate
{
    public int id;
    public GameRewardData[] rewards = [];
    public GameRewardData[] completeRewards = [];
}

/// <summary>The pot's skin for stages of so many colours.</summary>
public sealed class MagicCauldronSpritesConfig
{
    public int color;
    public string potSkinName = "";
}

/// <summary>A pool: the stages of one run, in their order.</summary>
public sealed class MagicCauldronStagePoolingTemplate
{
    public int id;
    public MagicCauldronStageConfig[] stageConfigs = [];

    public int MaxStage => stageConfigs.Length;

    public bool IsHaveSuperEasy() => stageConfigs.Any(static stage => stage.difficulty == EMagicCauldronDifficulty.SuperEasy);
    public bool IsHaveSuperHard() => stageConfigs.Any(static stage => stage.difficulty == EMagicCauldronDifficulty.SuperHard);
}
