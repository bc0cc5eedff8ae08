namespace Runtime;

/// <summary>What each difficulty type means: its share of ice, foil and ordered shelves, and its curves.</summary>
public abstract class LevelDifficultTemplateCollection<TLevelDifficultConfig>
    where TLevelDifficultConfig : class, ILevelDifficultConfigProvider, new()
{
    public List<LevelDifficultTemplate<TLevelDifficultConfig>>? templates = [];

    /// <summary>A random curve of this type; without one, the easiest type's first.</summary>
    public ILevelDifficultConfigProvider GetDifficultConfig(LevelDifficultTypeV1 type)
    {
        if (Find(type) is { configs: { Count: > 0 } curves }) return curves[Dice.Range(0, curves.Count)];
        Log.Error($"No template found for difficult type {type}");
        return Find(LevelDifficultTypeV1.NoBrain) is { configs: [var first, ..] } ? first : new TLevelDifficultConfig();
    }

    protected LevelDifficultTemplate<TLevelDifficultConfig>? Find(LevelDifficultTypeV1 type) => templates?.Find(t => t.Type == type);
}

/// <summary>The templates of the older generation, whose curves give a least and a most.</summary>
public sealed class LevelDifficultTemplateCollectionV1 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV1>;
