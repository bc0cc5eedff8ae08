namespace Orlexia.Shared;

/// <summary>Base of the interfaces that provide a module's operation settings.</summary>
public interface ILiveOpsOperationConfigProvider;
