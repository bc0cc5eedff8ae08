namespace Vantle;

/// <summary>Values that only the operating system knows.</summary>
public static class RNative
{
    /// <summary>Seconds since the machine started. It measures time between two runs, whatever the player does to the clock.</summary>
    public static long getSecondsSinceBoot() => (long)Time.SinceBoot;

    public static long getMillisSinceBoot() => (long)(Time.SinceBoot * 1000);
    public static int getVersionCode() => Application.VersionCode;
    public static bool isOnline() => Http.Reachability != Reachability.NotReachable;

    /// <summary>A desktop has no list of packages, so only the game itself is known.</summary>
    public static bool isAppInstalled(string pAppPackage) => pAppPackage == Application.PackageId;

    /// <summary>The configuration's MARKET_LINK followed by the package; empty without that setting.</summary>
    public static string getMarketLink(string pAppPackage) =>
        Configuration.KeyValues.TryGetValue("MARKET_LINK", out var start) ? start + Uri.EscapeDataString(pAppPackage) : "";

    /// <summary>A desktop has no system toast, so the message goes to the log.</summary>
    public static void showToast(string pMessage) => Log.Info(pMessage);
}
