using System.Reflection;

namespace Testing;

/// <summary>Moves the device to another time zone until it is disposed.</summary>
internal sealed class LocalZone : IDisposable
{
    public const string Variable = "TZ";
    private readonly string? _usualZone = Environment.GetEnvironmentVariable(Variable);

    public LocalZone(string zone)
    {
        if (OperatingSystem.IsWindows()) Time.ForgetZone = Pretend;
        Set(zone);
    }

    /// <summary>Lets the system change its zone, of which it tells no running program.</summary>
    public static void Travel(string? zone) => Environment.SetEnvironmentVariable(Variable, zone);

    public void Dispose() => Set(_usualZone);

    private static void Set(string? zone)
    {
        Travel(zone);
        Time.ForgetZone();
    }

    /// <summary>Windows does not know the variable, and its own setting would move the whole machine.</summary>
    private static void Pretend()
    {
        TimeZoneInfo.ClearCachedData();
        if (!TimeZoneInfo.TryFindSystemTimeZoneById(WindowsNameOf(Environment.GetEnvironmentVariable(Variable)), out var zone)) return;
        var known = typeof(TimeZoneInfo).GetField("s_cachedData", BindingFlags.NonPublic | BindingFlags.Static)!.GetValue(null)!;
        known.GetType().GetField("_localTimeZone", BindingFlags.NonPublic | BindingFlags.Instance)!.SetValue(known, zone);
    }

    private static string WindowsNameOf(string? zone) => zone switch
    {
        "Africa/Cairo" => "Egypt Standard Time",
        "America/Los_Angeles" => "Pacific Standard Time",
        "America/Santiago" => "Pacific SA Standard Time",
        "Asia/Tokyo" => "Tokyo Standard Time",
        "Australia/Darwin" => "AUS Central Standard Time",
        "Europe/Berlin" => "W. Europe Standard Time",
        _ => zone ?? "", // which is none, and leaves the machine's own
    };
}
