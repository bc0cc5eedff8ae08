namespace Orlexia.MagicCauldron;

/// <summary>Lets a host replace the configured collections and try limits.</summary>
public interface IMagicCauldronDifficultConfigService
{
    List<MagicCauldronPoolConfigCollection>? PoolConfigCollections { get; }
    List<MagicCauldronDifficultyTemplate>? DifficultyTemplates { get; }
}
