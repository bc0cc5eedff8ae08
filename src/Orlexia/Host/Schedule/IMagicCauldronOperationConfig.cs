namespace Orlexia.Shared;

/// <summary>Whether and when the Magic Cauldron runs.</summary>
public interface IMagicCauldronOperationConfig : ILiveOpsOperationConfig;
