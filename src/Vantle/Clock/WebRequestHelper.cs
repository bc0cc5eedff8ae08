namespace Vantle;

/// <summary>
/// Knows whether the game is online, asks a server for the time once, and looks up the player's country once. Nobody waits
/// for it: until the answers come, the device's clock and an empty country serve.
/// </summary>
public static class WebRequestHelper
{
    /// <summary>Answers with the Unix seconds as plain digits. Nobody runs such a server: <see cref="Http.StandIn"/> may answer instead.</summary>
    public static string TimeAddress { get; set; } = "http://time.invalid/gettime.php";
    /// <summary>Answers with a JSON object of <see cref="IPInfo"/>'s members.</summary>
    public static string IpInfoAddress { get; set; } = "http://ip.invalid/json";

    public static IPInfo ipInfo { get; private set; } = new();
    private static DateTime s_serverTime;
    private static double s_answeredAt = -1;
    private static bool s_online;

    static WebRequestHelper() => App.Stopped += static () => (ipInfo, s_answeredAt, s_online) = (new(), -1, false);

    /// <summary>Some request has succeeded, and the device has a network now.</summary>
    public static bool IsOnline => s_online && Http.Reachability != Reachability.NotReachable;

    public static DateTime? GetServerTimeUtc() => s_answeredAt < 0 ? null : s_serverTime.AddSeconds(Time.RealNow - s_answeredAt);

    /// <summary>Asks both services every three seconds until each has answered. Called once, when the first scene has loaded.</summary>
    public static void Initialize()
    {
        AskUntilAnswered(RequestTime).Forget(nameof(RequestTime));
        AskUntilAnswered(RequestIpInfo).Forget(nameof(RequestIpInfo));
    }

    private static async Task AskUntilAnswered(Func<Task<bool>> request)
    {
        while (true)
        {
            if (Http.Reachability == Reachability.NotReachable) s_online = false;
            else if (await request()) return;
            await Frames.Seconds(3);
        }
    }

    private static async Task<bool> RequestTime()
    {
        var result = await Http.SendAsync(new("GET", TimeAddress));
        if (result is not { IsSuccess: true, Status: 200 }) return false;
        s_online = true;
        // An answer that is no time must not send the calendar back to 1970.
        if (!int.TryParse(result.Body, out var seconds) || seconds <= 0) return false;
        (s_serverTime, s_answeredAt) = (TimeHelper.UnixTimestampToDateTime(seconds), Time.RealNow);
        return true;
    }

    private static async Task<bool> RequestIpInfo()
    {
        var result = await Http.SendAsync(new("GET", IpInfoAddress));
        if (!result.IsSuccess) return false;
        s_online = true;
        if (GeneralJson.TryRead<IPInfo>(result.Body, out var info)) ipInfo = info;
        return true;
    }
}
