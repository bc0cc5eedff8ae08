namespace Orlexia.Shared.Extensions;

/// <summary>The modules' clock, and its conversions to and from Unix time.</summary>
public static class DateTimeExtension
{
    /// <summary>
    /// The local wall-clock time of the host, or else of the device. It is marked as UTC so that it converts without a shift.
    /// </summary>
    public static DateTime Now =>
        IOptionalService<IExternalTimeProvider>.Service?.LocalNowDateTime
        ?? DateTime.SpecifyKind(Time.UtcNow.ToLocalTime(), DateTimeKind.Utc);

    /// <summary>0 for a date that cannot be converted.</summary>
    public static long ToUnixTimeSeconds(this DateTime pDate)
    {
        try
        {
            return new DateTimeOffset(pDate).ToUnixTimeSeconds();
        }
        catch (ArgumentOutOfRangeException)
        {
            return 0;
        }
    }

    public static DateTime TimeStampToDateTime(this int pTimeStamp) => TimeStampToDateTime((long)pTimeStamp);
    public static DateTime TimeStampToDateTime(this long pTimeStamp) => DateTimeOffset.FromUnixTimeSeconds(pTimeStamp).DateTime;
    public static DateTime TimeStampToDateTimeUTC(this int pTimeStamp) => TimeStampToDateTimeUTC((long)pTimeStamp);
    public static DateTime TimeStampToDateTimeUTC(this long pTimeStamp) => DateTime.UnixEpoch.AddSeconds(pTimeStamp);
    public static DateTime MillisecondsTimeStampToDateTimeUTC(this long pTimeStamp) => DateTime.UnixEpoch.AddMilliseconds(pTimeStamp);
}
