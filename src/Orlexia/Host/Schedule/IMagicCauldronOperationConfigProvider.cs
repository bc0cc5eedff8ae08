namespace Orlexia.Shared;

/// <summary>Knows whether and when the Magic Cauldron runs.</summary>
public interface IMagicCauldronOperationConfigProvider : ILiveOpsOperationConfigProvider
{
    IMagicCauldronOperationConfig MagicCauldronOperationConfig { get; }
}
