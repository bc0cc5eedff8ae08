namespace Pexa;

/// <summary>Values that can be tuned from outside, as the game knows them.</summary>
public interface IRemoteConfig
{
    /// <summary>Whether this run's values have come.</summary>
    bool IsDataFetched { get; }
    string GetRemoteConfigData(string key, string defaultValue);
}

/// <summary>The SDK's way to the game's remote values.</summary>
internal static class RemoteConfigUtility
{
    private const float LongestWait = 20;

    public static string GetRemoteConfigData(string key, string defaultValue) =>
        Find()?.GetRemoteConfigData(key, defaultValue) ?? defaultValue;

    /// <summary>Ends when the values have come or nobody expects them any more; asks once a second.</summary>
    public static async Task WaitForRemoteConfig()
    {
        if (Find() is not { } config) return;
        for (var end = Time.RealNow + LongestWait; !config.IsDataFetched; await Frames.RealSeconds(1))
        {
            if (Time.RealNow <= end) continue;
            Debugger.LogError("RemoteConfig data fetch timeout.");
            return;
        }
    }

    private static IRemoteConfig? Find()
    {
        if (ServiceLocator.Global.TryGet<IRemoteConfig>(out var config)) return config;
        Debugger.LogError("RemoteConfig is not exist, please check if you have implemented IRemoteConfig.");
        return null;
    }
}
