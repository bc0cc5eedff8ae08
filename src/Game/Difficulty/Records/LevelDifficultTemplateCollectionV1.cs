namespace Runtime;

/// <summary>The templates of the older generation, whose curves give a least and a most.</summary>
public sealed class LevelDifficultTemplateCollectionV1 : LevelDifficultTemplateCollection<UnencryptedLevelDifficultConfigV1>;
