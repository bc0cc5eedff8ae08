namespace Orlexia.Shared;

/// <summary>Calls back when the host has fetched its remote configuration.</summary>
public interface IRemoteConfigService
{
    /// <summary>Called after every fetch.</summary>
    Action? OnRemoteConfigFetched { get; set; }
}
