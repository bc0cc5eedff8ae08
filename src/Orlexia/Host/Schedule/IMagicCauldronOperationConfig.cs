namespace Orlexia.Shared;

/// <summary>The Magic Cauldron's operation settings.</summary>
public interface IMagicCauldronOperationConfig : ILiveOpsOperationConfig;
