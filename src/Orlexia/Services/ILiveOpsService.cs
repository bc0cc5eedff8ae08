namespace Orlexia.Shared;

/// <summary>What a data handler needs to know of its module's service.</summary>
public interface ILiveOpsService
{
    ILiveOpsOperationConfig OperationConfig { get; }
}
