namespace Orlexia.Shared;

/// <summary>Tells of new remote values.</summary>
public interface IRemoteConfigService
{
    /// <summary>Called after every fetch.</summary>
    Action? OnRemoteConfigFetched { get; set; }
}
