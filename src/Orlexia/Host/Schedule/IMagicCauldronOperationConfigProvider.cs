namespace Orlexia.Shared;

/// <summary>Provides the Magic Cauldron's operation settings.</summary>
public interface IMagicCauldronOperationConfigProvider : ILiveOpsOperationConfigProvider
{
    IMagicCauldronOperationConfig MagicCauldronOperationConfig { get; }
}
