namespace Orlexia.Shared;

/// <summary>Marks whoever knows whether and when a module runs.</summary>
public interface ILiveOpsOperationConfigProvider;
