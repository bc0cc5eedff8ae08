namespace Pexa;

/// <summary>The SDK's access to the game's remote values.</summary>
public static class RemoteConfigUtility
{
    private const float LongestWait = 20, PollSeconds = .1f;

    public static bool Exist => IGlobalService<IRemoteConfig>.Exist;

    public static string GetRemoteConfigData(string key, string defaultValue) =>
        Find()?.GetRemoteConfigData(key, defaultValue) ?? defaultValue;

    /// <summary>Ends when the values have come or nobody expects them any more; asks once a second.</summary>
    public static IEnumerator WaitForRemoteConfig()
    {
        if (Find() is not { } config) yield break;
        var deadline = Time.RealNow + LongestWait;
        while (!config.IsDataFetched && Time.RealNow <= deadline) yield return Pause.RealSeconds(1);
        if (!config.IsDataFetched) Debugger.LogError("RemoteConfig data fetch timeout.");
    }

    /// <summary>The value once remote values have come; the default, with an error in the log, when they take too long.</summary>
    public static async Task<string> GetRemoteConfigDataAsync(string key, string defaultValue, float timeoutSeconds)
    {
        if (Find() is not { } config) return defaultValue;
        var start = Time.RealNow;
        while (!config.IsDataFetched)
        {
            if (Time.RealNow - start > timeoutSeconds)
            {
                Debugger.LogError($"RemoteConfig data fetch timeout after {timeoutSeconds} seconds.");
                return defaultValue;
            }
            await Frames.RealSeconds(PollSeconds);
        }
        return config.GetRemoteConfigData(key, defaultValue);
    }

    private static IRemoteConfig? Find()
    {
        if (ServiceLocator.Global.TryGet<IRemoteConfig>(out var config)) return config;
        Debugger.LogError("RemoteConfig is not exist, please check if you have implemented IRemoteConfig.");
        return null;
    }
}
