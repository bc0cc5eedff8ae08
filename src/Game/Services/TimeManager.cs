namespace Runtime;

/// <summary>The device's UTC clock in seconds since the game's origin date. That is a Monday: never mix these with Unix seconds.</summary>
public static class TimeManager
{
    public static DateTime Now => Time.UtcNow;
    public static long NowInSeconds => (long)(Now - Constant.JAN1St1970).TotalSeconds;

    public static DateTime ConverToDateTime(long secondsFromOriginTime) => Constant.JAN1St1970.AddSeconds(secondsFromOriginTime);
}
