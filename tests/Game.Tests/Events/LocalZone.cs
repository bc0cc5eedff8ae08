using System.Reflection;

namespace GameTests;

/// <summary>Moves the device to another time zone until it is disposed.</summary>
internal sealed class LocalZone : IDisposable
{
    private readonly string? _usualZone = Environment.GetEnvironmentVariable("TZ");

    public LocalZone(string zone)
    {
        Set(zone);
        if (OperatingSystem.IsWindows()) Pretend(TimeZoneInfo.FindSystemTimeZoneById(WindowsNameOf(zone)));
    }

    public void Dispose() => Set(_usualZone);

    private static string WindowsNameOf(string zone) => zone switch
    {
        "America/Los_Angeles" => "Pacific Standard Time",
        "Asia/Tokyo" => "Tokyo Standard Time",
        _ => zone,
    };

    private static void Set(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>Windows knows no such variable, and its own setting would move the whole machine.</summary>
    private static void Pretend(TimeZoneInfo zone)
    {
        var known = typeof(TimeZoneInfo).GetField("s_cachedData", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
        known.GetType().GetField("_localTimeZone", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(known, zone);
    }
}
