namespace Vantle;

public static class TimeExtension
{
    /// <summary>Whole seconds from 1970 to what this date's clock shows, in whatever zone.</summary>
    public static int ToUnixTimestampInt(this DateTime value) => (int)((value.Ticks - TimeHelper.Epoch.Ticks) / TimeSpan.TicksPerSecond);
}
