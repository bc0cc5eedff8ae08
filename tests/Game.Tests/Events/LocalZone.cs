namespace GameTests;

/// <summary>Moves the device to another time zone until it is disposed.</summary>
internal sealed class LocalZone : IDisposable
{
    private readonly string? _usualZone = Environment.GetEnvironmentVariable("TZ");

    public LocalZone(string zone) => Set(zone);

    public void Dispose() => Set(_usualZone);

    private static void Set(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        TimeZoneInfo.ClearCachedData();
    }
}
