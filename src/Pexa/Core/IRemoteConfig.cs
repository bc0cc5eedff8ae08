namespace Pexa;

/// <summary>Values that can be tuned from outside, as the game knows them.</summary>
public interface IRemoteConfig
{
    /// <summary>Whether this run's values have come.</summary>
    bool IsDataFetched { get; }
    string GetRemoteConfigData(string key, string defaultValue);

    /// <summary>Answers at once with the value as it is now, unless the game implements a wait.</summary>
    Task<string> GetRemoteConfigDataAsync(string key, string defaultValue, float timeoutSeconds) =>
        Task.FromResult(GetRemoteConfigData(key, defaultValue));
}
