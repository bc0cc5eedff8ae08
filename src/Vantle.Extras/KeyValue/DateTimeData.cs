/*
 * Converts between DateTime and Unix seconds held as an int, so fractions of a second are not
 * kept.
 */
namespace Vantle.Data.KeyValue;

/// <summary>A date stored as Unix seconds; 0 means none.</summary>
public sealed class DateTimeData(int pId, DateTime? pDefaultValue = null) : ValueData<int>(pId, pDefaultValue?.ToUnixTimestampInt() ?? 0,
    "")
{
    /// <summary>
    /// The Add methods start from this and not from Get, so with nothing stored they count from
    /// timestamp 0 and not from default(DateTime).
    /// </summary>
    private DateTime Date => TimeHelper.UnixTimestampToDateTime(Value);

    public DateTime Get() => Value < 1 ? default : Date;
    public void Set(DateTime time) => Value = time.ToUnixTimestampInt();
    public void Set(int timestamp) => Value = timestamp;
    public bool IsNullOrEmpty() => Value == 0;
    public void AddYears(int pYears) => Set(Date.AddYears(pYears));
    public void AddMonths(int pMonths) => Set(Date.AddMonths(pMonths));
    public void AddDays(double pDays) => Set(Date.AddDays(pDays));
    public void AddHours(double pHours) => Set(Date.AddHours(pHours));
    public void AddMinutes(double pMinutes) => Set(Date.AddMinutes(pMinutes));
    public void AddSeconds(double pSeconds) => Set(Date.AddSeconds(pSeconds));
}
