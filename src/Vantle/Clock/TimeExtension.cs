/*
 * Extension forms of TimeHelper's conversions, which count a date's ticks as they stand, whatever
 * its Kind.
 */
namespace Vantle;

/// <summary>Dates as Unix seconds.</summary>
public static class TimeExtension
{
    /// <inheritdoc cref="TimeHelper.DateTimeToUnixTimestampInt"/>
    public static int ToUnixTimestampInt(this DateTime value) => TimeHelper.DateTimeToUnixTimestampInt(value);

    /// <summary>
    /// Not clamped to the int range.
    /// </summary>
    public static long ToUnixTimestamp(this DateTime value) => TimeHelper.DateTimeToUnixTimestamp(value);
}
