using System.Reflection;

namespace Testing;

/// <summary>Moves the device to another time zone until it is disposed.</summary>
internal sealed class LocalZone : IDisposable
{
    private readonly string? _usualZone = Environment.GetEnvironmentVariable("TZ");

    public LocalZone(string zone)
    {
        Set(zone);
        if (OperatingSystem.IsWindows()) Pretend(TimeZoneInfo.FindSystemTimeZoneById(WindowsNameOf(zone)));
    }

    /// <summary>Lets the system change its zone, of which it tells no running program. Windows has no such way.</summary>
    public static void Travel(string? zone) => Environment.SetEnvironmentVariable("TZ", zone);

    public void Dispose() => Set(_usualZone);

    private static string WindowsNameOf(string zone) => zone switch
    {
        "America/Los_Angeles" => "Pacific Standard Time",
        "Asia/Tokyo" => "Tokyo Standard Time",
        _ => zone,
    };

    private static void Set(string? zone)
    {
        Travel(zone);
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>Windows knows no such variable, and its own setting would move the whole machine.</summary>
    private static void Pretend(TimeZoneInfo zone)
    {
        var known = typeof(TimeZoneInfo).GetField("s_cachedData", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
        known.GetType().GetField("_localTimeZone", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(known, zone);
    }
}
